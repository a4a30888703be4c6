/*
 * Shows the live picture of a phone camera, cuts a square photo from it and sends that off as a
 * pattern. Create waits for the permission and opens the popup, Init opens a lens, and OnUpdate
 * keeps the picture's crop fitting. CameraShot freezes the camera, flies the photo to endPosition,
 * dispatches it and closes. Meanwhile isShooting blocks the buttons and the closing, and it has to
 * be cleared on each way out.
 */
#include "game/workshop/board/diy_camera_popup.h"

#include <algorithm>

#include "engine/device/phone.h"
#include "engine/tween/tweens.h"
#include "engine/ui/canvas.h"
#include "shell/control/lumo_main_controller.h"
#include "shell/control/lumo_plugin_manager.h"
#include "shell/localization/lumo_localization.h"
#include "shell/toolkit/capture/texture_compress.h"

namespace Game::DIY {

LUMO_CLASS(DIYCameraPopup);

using Engine::DeviceCamera;
using RezeZedi::LumoMainController;
using RezeZedi::LumoPluginManager;
using RezeZedi::Localization::LumoLocalization;

Routine DIYCameraPopup::Create(glm::vec2 endPosition) {
  constexpr auto right = LumoPluginManager::PERMISSION_CAMERA;
  // The answer itself is dropped; the wait below asks the phone again and again instead.
  LumoPluginManager::RequestPermission(right, LumoLocalization::Get("txt_permission_rationale_camera"), [](bool) {});
  // Refused, she may still allow it in the phone's settings. What she has opened since isn't covered.
  co_yield Engine::Until([] { return Engine::Phone::Get().Agrees(right) && !LumoMainController::IsPopupShowing(); });
  // The target may be set after the popup is made, as only CameraShot reads it.
  if (auto* popup = LumoMainController::ShowPopup<DIYCameraPopup>("diy/DIYCameraPopup"))
    popup->endPosition = endPosition;
}

void DIYCameraPopup::Init() {
  LumoGenericPopupBase::Init();
  buttons.On("camera_shot", [this] {
    // A second tap would start a second routine over the same photo.
    if (!isShooting) StartRoutine(CameraShot());
  });
  buttons.On("camera_switch", [this] {
    if (!isShooting) SwitchCamera();
  });
  OpenCamera(false);
}

void DIYCameraPopup::ShowPopup() {
  // A camera opens at once.
  m_ScaleParent->SetLocalScale(glm::vec3(1));
  // The base class's ShowPopup isn't called, so the end of showing is reported here.
  OnShowFinished();
}

void DIYCameraPopup::OpenCamera(bool front) {
  // The old camera is let go before another one is opened.
  if (camera) camera->Release();
  camera = nullptr;
  const auto& lenses = DeviceCamera::All();
  auto lens = std::ranges::find(lenses, front, &DeviceCamera::Lens::isFront);
  // Without a lens on the wanted side the first one serves. With no lens at all the live image
  // stays transparent and camera stays null, which the other methods check for.
  if (lens == lenses.end()) lens = lenses.begin();
  liveImage->SetAlpha(0);
  if (lens == lenses.end()) return;
  // This is the side that was really opened, not the one asked for, so the next switch asks for
  // the opposite of what is seen.
  isFront = lens->isFront;
  const glm::vec2 screen = LumoMainController::UICamera()->PixelSize();
  const int size = static_cast<int>(std::max(screen.x, screen.y));
  camera = DeviceCamera::Open(lens->name, size, size, 24);
  if (!camera) return;
  camera->Play();
  liveImage->texture = camera;
  liveImage->SetAlpha(1);
  ShowLivePicture();
}

void DIYCameraPopup::SwitchCamera() { OpenCamera(!isFront); }

void DIYCameraPopup::OnUpdate() { ShowLivePicture(); }

void DIYCameraPopup::ShowLivePicture() {
  if (!camera || !liveImage) return;
  // Fills the screen without changing the picture's proportions.
  const glm::vec2 area = liveImage->GetRect().Size();
  if (area.y <= 0) return;
  const float screen = area.x / area.y;
  const float picture = static_cast<float>(camera->Width()) / static_cast<float>(camera->Height());
  // The picture is cropped on the side where it is too long. An area of 2 to 1 and a picture of
  // 1.5 to 1 show 0.75 of its height, starting at 0.125.
  if (screen > picture) liveImage->uv = {0, (1 - picture / screen) / 2, 1, picture / screen};
  else liveImage->uv = {(1 - screen / picture) / 2, 0, screen / picture, 1};
  // She sees herself as in a mirror.
  const bool isUpsideDown = LumoPluginManager::IsCameraUpsideDown(isFront);
  auto& part = liveImage->uv;
  // A negative size reads the picture backwards from its far edge: x 0 and width 1 become x 1 and
  // width -1. An upside-down picture is turned on both axes, which for a front camera cancels the
  // mirroring and leaves only the vertical flip.
  if (isFront != isUpsideDown) part = {part.x + part.z, part.y, -part.z, part.w};
  if (isUpsideDown) part = {part.x, part.y + part.w, part.z, -part.w};
}

std::shared_ptr<Engine::Texture> DIYCameraPopup::TakeSquare() const {
  if (!camera) return nullptr;
  // Only of what she sees.
  const glm::vec2 size(camera->Width(), camera->Height());
  // Flipped parts have negative sizes, hence the absolute values. A camera of 800 by 400 on an
  // area half as wide as high shows 200 by 400; the square then has a side of 200 and begins at
  // 300, 100.
  const glm::vec2 seen = size * glm::abs(glm::vec2(liveImage->uv.z, liveImage->uv.w));
  const int side = static_cast<int>(std::min(seen.x, seen.y));
  const glm::ivec2 from = (glm::ivec2(size) - side) / 2;
  auto pixels = camera->Pixels();
  auto square = std::make_shared<Engine::Texture>(side, side);
  for (int y = 0; y < side; ++y) {
    const auto row = std::span(pixels).subspan((from.y + y) * camera->Width() + from.x, side);
    // The crop was flipped for her eyes only; the pixels have to be turned likewise for the photo
    // to match.
    if (liveImage->uv.z < 0) std::ranges::reverse(row);
    square->SetBlock(0, liveImage->uv.w < 0 ? side - 1 - y : y, side, 1, row);
  }
  // It is as fine as she sees it, whatever the camera can do.
  const auto height = static_cast<int>(LumoMainController::UICamera()->PixelSize().y);
  return RezeZedi::TextureCompress::Size(*square->Scaled(height, height));
}

void DIYCameraPopup::SetIsShooting(bool value) {
  // The flag and the touch lock change together here, so that neither is left behind.
  isShooting = value;
  // The workshop's buttons lie bare while the photo flies.
  LumoMainController::SetTouchEnable(*this, !value);
}

void DIYCameraPopup::OnDisable() {
  if (!isShooting) return;
  // CameraShot can't finish any more, so the touch has to be given back here.
  SetIsShooting(false);
  if (IsGone()) return;
  // Something has covered it, and the photo has stopped on its way: she takes another one.
  shotImage->GetObject().SetActive(false);
  m_ScaleParent->SetActive(true);
  if (camera) camera->Play();
}

Routine DIYCameraPopup::CameraShot() {
  SetIsShooting(true);
  // The picture is held still before its pixels are read.
  if (camera) camera->Pause();
  auto photo = TakeSquare();
  if (!photo) {
    SetIsShooting(false);
    co_return;
  }
  m_ScaleParent->SetActive(false);
  shotImage->texture = photo;
  auto& shot = shotImage->GetObject();
  shot.SetActive(true);
  Tweens::Move(shot, Engine::Canvas::Of(shot)->ScreenToWorld(endPosition), 0.5).Ease(Ease::InOutSine);
  // Only the scaling is waited for; the move takes the same half second.
  co_yield Tweens::Scale(shot, 0.15625f, 0.5);
  PatternTextureGenerateSignal->Dispatch(photo, false);
  // This has to come before the closing, as CloseBtnClick does nothing while a photo is being
  // taken.
  SetIsShooting(false);
  CloseBtnClick();
}

void DIYCameraPopup::CloseBtnClick() {
  if (!isShooting) ClosePopup();
}

void DIYCameraPopup::ClosePopup() {
  if (camera) camera->Release();
  // OnUpdate may still come while the popup closes, and returns early without a camera.
  camera = nullptr;
  LumoGenericPopupBase::ClosePopup();
}

}  // namespace Game::DIY
