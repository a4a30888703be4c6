#pragma once

#include <string>

#include "engine/draw/camera.h"
#include "engine/ui/image.h"

namespace Game::DIY {

/// The room behind the dress form, or behind Lumo. It comes nearer with them, and what was painted for them, such as the
/// rug that they stand on, always stays there.
class DIYSceneBackground : public Engine::Component {
 public:
  void OnCreate() override;
  /// Another picture of the room; none when the path leads nowhere.
  void SwitchBackground(const std::string& path);
  void OnLateUpdate() override;

 private:
  void Show(std::shared_ptr<Engine::Sprite> room);

  Ref<Engine::Camera> eye;
  Ref<Engine::Object> figure;
  /// Where in the picture it belongs, from the picture's middle.
  glm::vec2 spot{0};
  /// From how far the room is seen as it was painted, and how far behind the figure its wall stands, in metres.
  float paintedFrom = 6.7f, wallBehind = 3;
  /// How many times larger than painted it comes.
  float nearest = 1.25f;
  /// More of it below the picture: an upright window shows much before the figure's feet.
  Ref<Engine::Rect> floor;
  /// Of the picture's upper edge: a lamp would sit on the figure's head.
  float unseen = 0;
  std::string BgAssetPath;

  BOOST_DESCRIBE_CLASS(DIYSceneBackground, (Engine::Component), (), (),
                       (eye, figure, spot, paintedFrom, wallBehind, nearest, floor, unseen, BgAssetPath))
};

}  // namespace Game::DIY
