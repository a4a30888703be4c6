/*
 * Offers three ways to make a picture, by drawing, camera or album, and puts the newest one into
 * the list. A tap opens the matching source, and the finished picture comes back through
 * PatternTextureGenerateSignal to OnPictureMade, which stores it and rebuilds the list. Its id is
 * held in newPattern, and while that is set the button with this id is highlighted. Tapping or
 * pulling that button, or leaving the step, clears the id, the highlight and the guide's hint
 * together.
 */
#include "game/workshop/steps/diy_step_pattern_custom.h"

#include <set>

#include "engine/base/find.h"
#include "engine/ui/canvas.h"
#include "engine/world/world.h"
#include "game/analytics/game_ddna.h"
#include "game/workshop/board/diy_camera_popup.h"
#include "game/workshop/diy_scene_manager.h"
#include "shell/control/lumo_main_controller.h"
#include "shell/control/photo_album_control.h"
#include "shell/lists/lumo_shelf_list.h"
#include "shell/load/lumo_load.h"
#include "shell/toolkit/capture/texture_compress.h"

namespace Game::DIY {

LUMO_CLASS(DIYStepPatternCustom);

using RezeZedi::LumoMainController;

namespace {
constexpr const char *drawing = "DIY_PatternDrawing", *shoot = "DIY_PatternShoot", *album = "DIY_PatternAlbum";
}  // namespace

DIYStepPatternCustom::DIYStepPatternCustom()
    : DIYStepPatternOwner({.StepType = DIYStepType::Custom,
                           .CameraPoint = CameraCutscene::CameraPoint::Custom,
                           .TargetItemType = DIYTargetItemType::Final}) {}

void DIYStepPatternCustom::AddListeners() {
  DIYStepPatternOwner::AddListeners();
  PatternTextureGenerateSignal->AddListener(this, &DIYStepPatternCustom::OnPictureMade);
}

void DIYStepPatternCustom::InitStep() {
  DIYStepPatternOwner::InitStep();
  auto& list = Panel().List();
  // Each listener added here has its removal in CleanStep; one added without the other would stay
  // on the list after the step.
  list.Tapped.AddListener(this, &DIYStepPatternCustom::OnItemTapped);
  list.Shown.AddListener(this, &DIYStepPatternCustom::ShowHighlightEffect);
  list.Pulled.AddListener(this, &DIYStepPatternCustom::OnItemPulled);
}

void DIYStepPatternCustom::CleanStep() {
  auto& list = Panel().List();
  list.Tapped.RemoveListener(this, &DIYStepPatternCustom::OnItemTapped);
  list.Shown.RemoveListener(this, &DIYStepPatternCustom::ShowHighlightEffect);
  list.Pulled.RemoveListener(this, &DIYStepPatternCustom::OnItemPulled);
  HideHighlightEffect(newPattern);
  DIYStepPatternOwner::CleanStep();
}

void DIYStepPatternCustom::OnStepWillExit() {
  photographing.Stop();
  DIYStepPatternOwner::OnStepWillExit();
}

std::vector<RezeZedi::LumoShelfItem> DIYStepPatternCustom::SourceItems() const {
  const auto source = [](const char* id, const char* icon, const char* caption) {
    return RezeZedi::LumoShelfItem{.id = id, .icons = {icon}, .itemTemplate = "diy/source", .caption = caption};
  };
  return {source(drawing, "tool-draw", "txt_custom_draw"), source(shoot, "ask-camera", "txt_custom_photo"),
          source(album, "ask-album", "txt_custom_album")};
}

std::vector<DIYPatternData> DIYStepPatternCustom::PatternDatas() const {
  // Just the newest goes into the list, as a copy; before the first picture there is none.
  const auto& all = Owner().CustomizedControl().AllCustomizedPatternDatas();
  return all.empty() ? std::vector<DIYPatternData>() : std::vector{all.back()};
}

const DIYPatternData* DIYStepPatternCustom::Find(const std::string& itemId) const {
  return Engine::Find(Owner().CustomizedControl().AllCustomizedPatternDatas(), itemId, &DIYPatternData::Id);
}

void DIYStepPatternCustom::OnItemTapped(RezeZedi::LumoShelfButton& button) {
  // Two fingers may tap two of them at once.
  if (!IsOpen() || LumoMainController::IsPopupShowing()) return;
  if (button.Id() == drawing) LumoMainController::ShowPopup(DIYConfigData::DRAWING_BOARD_ASSET_PATH);
  // While the routine is still running, another tap doesn't start a second one.
  if (button.Id() == shoot && !photographing) photographing = StartRoutine(DIYCameraPopup::Create(PhotoPosition()));
  if (button.Id() == album) PickFromAlbum();
  HideHighlightEffect(button.Id());
}

glm::vec2 DIYStepPatternCustom::PhotoPosition() const {
  const auto placeOf = [&](const std::string& id) {
    const auto* button = Panel().List().Find(id);
    return button ? button->GetObject().Position() : glm::vec3(0);
  };
  // With the pencil at 100, the camera at 220 and the album at 340, the first picture is expected
  // at 340 + 220 - 100 = 460. Later ones take the place of the last. A button that isn't found
  // counts as lying at zero.
  const auto last = PatternDatas();
  // The first one will lie beside the album, as the camera lies beside the pencil.
  const glm::vec3 place = last.empty() ? placeOf(album) + placeOf(shoot) - placeOf(drawing) : placeOf(last[0].Id);
  return Engine::Canvas::Of(Panel().GetObject())->WorldToScreen(place);
}

void DIYStepPatternCustom::PickFromAlbum() {
  DDNA::GameDDNAFlowStepData::LunchDDNA(DDNA::GameDDNAStepType::Shirt_import_tap);
  DDNA::GameDDNAFlowStepData::LunchDDNA(DDNA::GameDDNAStepType::SystemAccess_request);
  // The step may be gone by the time the album answers, so it is held by a Ref and tested. No
  // picture means there is nothing to do.
  RezeZedi::PhotoAlbumControl::PhotoAlbumPickImage([self = Ref(this)](std::shared_ptr<Engine::Texture> picture) {
    if (!self || !picture) return;
    // If no smaller one can be made, the picture is used as it came.
    if (auto smaller = RezeZedi::TextureCompress::Size(*picture)) picture = std::move(smaller);
    self->PatternTextureGenerateSignal->Dispatch(std::move(picture), false);
  });
  // Takes the hand off the next button, whether or not she picks something in the end.
  ftueGuide->Dispatch(FTUEGuide::Next, false);
}

void DIYStepPatternCustom::OnPictureMade(std::shared_ptr<Engine::Texture> picture, bool isCloth) {
  if (!picture || !IsOpen()) return;
  // Must be set before InitUIItems, as ShowHighlightEffect compares the buttons the list shows
  // with it.
  newPattern = Owner().CustomizedControl().CommitPatternTexture(picture, isCloth);
  InitUIItems();
  std::set<std::string> used;
  // Counts different pictures, not pieces: twelve pieces from nine pictures don't reach the limit
  // of ten, while ten pieces from ten pictures do.
  for (auto& element : Putter().Elements()) used.insert(element->ItemId);
  if (used.size() < PATTERN_COLLAPSE_MAX_COUNT) return;
  CollapseCanvas();
  HoldStepItemUsage();
}

void DIYStepPatternCustom::ShowHighlightEffect(RezeZedi::LumoShelfButton& button) {
  if (newPattern.empty() || button.Id() != newPattern) return;
  highlight = RezeZedi::LumoLoad::Instantiate("diy/highlight", &button.GetObject(), Engine::Keep::Local);
  // Behind the picture.
  highlight->SetSiblingIndex(0);
  // The guide answers by moving its finger from the last button of the list to the garment.
  ftueGuide->Dispatch(FTUEGuide::Gallery, true);
}

void DIYStepPatternCustom::HideHighlightEffect(const std::string& itemId) {
  if (newPattern.empty() || itemId != newPattern) return;
  // When CleanStep calls, itemId is newPattern itself and is empty from here on, so it mustn't be
  // read below.
  newPattern.clear();
  // There is no highlight if the list never got to show the button.
  if (highlight) GetWorld().Destroy(*highlight);
  ftueGuide->Dispatch(FTUEGuide::Gallery, false);
}

}  // namespace Game::DIY
