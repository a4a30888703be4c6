#include "game/workshop/steps/diy_step_pattern_custom.h"

#include "engine/device/phone.h"
#include "engine/draw/picture_file.h"
#include "engine/files/files.h"
#include "engine/ui/canvas.h"
#include "game/analytics/game_ddna.h"
#include "game/workshop/board/diy_camera_popup.h"
#include "game/workshop/diy_scene_manager.h"
#include "shell/control/lumo_main_controller.h"
#include "shell/localization/lumo_localization.h"
#include "shell/toolkit/capture/texture_compress.h"
#include "shell/toolkit/lm_log.h"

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
  picturesMade = 0;
}

void DIYStepPatternCustom::CleanStep() {
  Panel().List().Tapped.RemoveListener(this, &DIYStepPatternCustom::OnItemTapped);
  DIYStepPatternOwner::CleanStep();
}

std::vector<RezeZedi::LumoShelfItem> DIYStepPatternCustom::SourceItems() const {
  return {{.id = drawing, .icons = {"tool-draw"}}, {.id = shoot, .icons = {"ask-camera"}}, {.id = album, .icons = {"ask-album"}}};
}

std::vector<DIYPatternData> DIYStepPatternCustom::PatternDatas() const {
  const auto& all = Owner().CustomizedControl().AllCustomizedPatternDatas();
  return all.empty() ? std::vector<DIYPatternData>() : std::vector{all.back()};
}

void DIYStepPatternCustom::OnItemTapped(RezeZedi::LumoShelfButton& button) {
  // Two fingers may tap two of them at once.
  if (!IsOpen() || LumoMainController::IsPopupShowing()) return;
  if (button.Id() == drawing) LumoMainController::ShowPopup(DIYConfigData::DRAWING_BOARD_ASSET_PATH);
  if (button.Id() == shoot)
    DIYCameraPopup::Create(Engine::Canvas::Of(button.GetObject())->WorldToScreen(button.GetObject().Position()));
  if (button.Id() == album) PickFromAlbum();
}

void DIYStepPatternCustom::PickFromAlbum() {
  DDNA::GameDDNAFlowStepData::LunchDDNA(DDNA::GameDDNAStepType::Shirt_import_tap);
  DDNA::GameDDNAFlowStepData::LunchDDNA(DDNA::GameDDNAStepType::SystemAccess_request);
  // The simulated phone's album hands over its last picture.
  const std::string folder = Engine::Phone::AlbumFolder();
  const auto names = Engine::Files::List(folder);
  if (names.empty()) return LMLog::ShowPopMsg(RezeZedi::Localization::LumoLocalization::Get("txt_custom_album_empty"));
  const std::string path = folder + "/" + names.back();
  const auto bytes = Engine::Files::Read(path);
  auto picture = bytes ? Engine::PictureFile::Read(*bytes, path) : nullptr;
  if (!picture) return;
  if (auto smaller = RezeZedi::TextureCompress::Size(*picture)) picture = std::move(smaller);
  PatternTextureGenerateSignal->Dispatch(std::move(picture), false);
}

void DIYStepPatternCustom::OnPictureMade(std::shared_ptr<Engine::Texture> picture, bool isCloth) {
  if (!picture || !IsOpen()) return;
  const std::string id = Owner().CustomizedControl().CommitPatternTexture(picture, isCloth);
  InitUIItems();
  Panel().List().Choose({id});
  if (++picturesMade % PATTERN_COLLAPSE_MAX_COUNT != 0) return;
  CollapseCanvas();
  HoldStepItemUsage();
}

}  // namespace Game::DIY
