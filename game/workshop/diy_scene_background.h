#pragma once

#include <string>

#include "engine/draw/camera.h"
#include "engine/ui/image.h"

namespace Game::DIY {

/// The room behind the garment. It comes nearer with it, and its rug always lies below the dress form.
class DIYSceneBackground : public Engine::Component {
 public:
  /// Another picture of the room; none when the path leads nowhere.
  void SwitchBackground(const std::string& path);
  void OnLateUpdate() override;

 private:
  Ref<Engine::Camera> eye;
  Ref<Engine::Object> form;
  /// The middle of the rug, from the picture's middle.
  glm::vec2 rug{0};
  std::string BgAssetPath;

  BOOST_DESCRIBE_CLASS(DIYSceneBackground, (Engine::Component), (), (), (eye, form, rug, BgAssetPath))
};

}  // namespace Game::DIY
