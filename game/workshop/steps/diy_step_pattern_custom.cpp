#include "game/workshop/steps/diy_step_pattern_custom.h"

#include <set>

#include "engine/ui/canvas.h"
#include "game/analytics/game_ddna.h"
#include "game/workshop/board/diy_camera_popup.h"
#include "game/workshop/board/photo_patch.h"
#include "game/workshop/diy_scene_manager.h"
#include "shell/control/lumo_main_controller.h"
#include "shell/control/photo_album_control.h"
#include "shell/lists/lumo_shelf_list.h"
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
  Panel().List().Tapped.AddListener(this, &DIYStepPatternCustom::OnItemTapped);
}

void DIYStepPatternCustom::CleanStep() {
  Panel().List().Tapped.RemoveListener(this, &DIYStepPatternCustom::OnItemTapped);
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
  const auto& all = Owner().CustomizedControl().AllCustomizedPatternDatas();
  return {all.rbegin(), all.rend()};
}

void DIYStepPatternCustom::OnItemTapped(RezeZedi::LumoShelfButton& button) {
  // Two fingers may tap two of them at once.
  if (!IsOpen() || LumoMainController::IsPopupShowing()) return;
  photographing.Stop();
  if (button.Id() == drawing) LumoMainController::ShowPopup(DIYConfigData::DRAWING_BOARD_ASSET_PATH);
  if (button.Id() == shoot) photographing = StartRoutine(DIYCameraPopup::Create(PhotoPosition()));
  if (button.Id() == album) PickFromAlbum();
}

glm::vec2 DIYStepPatternCustom::PhotoPosition() const {
  const auto placeOf = [&](const std::string& id) {
    const auto* button = Panel().List().Find(id);
    return button ? button->GetObject().Position() : glm::vec3(0);
  };
  // Beside the album, as the camera lies beside the pencil.
  const glm::vec3 place = placeOf(album) + placeOf(shoot) - placeOf(drawing);
  return Engine::Canvas::Of(Panel().GetObject())->WorldToScreen(place);
}

void DIYStepPatternCustom::PickFromAlbum() {
  DDNA::GameDDNAFlowStepData::LunchDDNA(DDNA::GameDDNAStepType::Shirt_import_tap);
  DDNA::GameDDNAFlowStepData::LunchDDNA(DDNA::GameDDNAStepType::SystemAccess_request);
  RezeZedi::PhotoAlbumControl::PhotoAlbumPickImage([self = Ref(this)](std::shared_ptr<Engine::Texture> picture) {
    if (!self || !picture) return;
    if (auto smaller = RezeZedi::TextureCompress::Size(*picture)) picture = std::move(smaller);
    self->PatternTextureGenerateSignal->Dispatch(PhotoPatch(std::move(picture)), false);
  });
}

void DIYStepPatternCustom::OnPictureMade(std::shared_ptr<Engine::Texture> picture, bool isCloth) {
  if (!picture || !IsOpen()) return;
  const auto newPattern = Owner().CustomizedControl().CommitPatternTexture(picture, isCloth);
  InitUIItems();
  std::set<std::string> used;
  for (auto& element : Putter().Elements()) used.insert(element->ItemId);
  if (used.size() >= PATTERN_COLLAPSE_MAX_COUNT) {
    CollapseCanvas();
    HoldStepItemUsage();
  }
  PutOn(newPattern);
}

void DIYStepPatternCustom::OnItemEdited(const DIYStepElement& element, bool removed, float seconds) {
  DIYStepPatternOwner::OnItemEdited(element, removed, seconds);
  MarkWorn();
}

void DIYStepPatternCustom::CleanContent() {
  DIYStepPatternOwner::CleanContent();
  MarkWorn();
}

void DIYStepPatternCustom::MarkWorn() {
  std::set<std::string> worn;
  for (auto& element : Putter().Elements()) {
    // Cloth covers the cloth below it.
    if (element->tiles > 1) worn.clear();
    worn.insert(element->ItemId);
  }
  Panel().List().Choose(std::move(worn));
}

}  // namespace Game::DIY
