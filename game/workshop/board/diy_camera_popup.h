#pragma once

#include "engine/device/device_camera.h"
#include "engine/ui/raw_image.h"
#include "game/workshop/board/diy_pattern_texture_generate_signal.h"
#include "shell/popups/lumo_generic_popup_base.h"

namespace Game::DIY {

/// The player photographs something for cloth of her own. The photo flies to where it will lie among the patterns.
class DIYCameraPopup : public RezeZedi::LumoGenericPopupBase {
 public:
  /// Opens it as soon as the player allows it, for as long as whoever started this is there. The point is one of the
  /// screen.
  static Routine Create(glm::vec2 endPosition);

  void OnUpdate() override;
  void OnDisable() override;

 protected:
  void Init() override;
  void ShowPopup() override;
  void CloseBtnClick() override;
  void ClosePopup() override;

 private:
  void OpenCamera(bool front);
  void SwitchCamera();
  void ShowLivePicture();
  void SetIsShooting(bool value);
  Routine CameraShot();
  /// The middle of what is seen, as a square.
  std::shared_ptr<Engine::Texture> TakeSquare() const;

  Ref<Engine::RawImage> liveImage, shotImage;
  glm::vec2 endPosition{0};

  std::shared_ptr<Engine::DeviceCamera> camera;
  bool isFront = false, isShooting = false;

  Inject<DIYPatternTextureGenerateSignal> PatternTextureGenerateSignal;

  BOOST_DESCRIBE_CLASS(DIYCameraPopup, (RezeZedi::LumoGenericPopupBase), (), (), (liveImage, shotImage))
};

}  // namespace Game::DIY
