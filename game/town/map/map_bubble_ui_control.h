#pragma once

#include <vector>

#include "shell/toolkit/motion/lumo_scene_object_follow.h"

namespace Game {

/// The signs of the town. They pop up one after the other; those of one side pop away when the camera swings there. Now
/// and then a breeze goes through them.
class MapBubbleUIControl : public Engine::Component {
 public:
  void OnStart() override;
  /// They wait for it.
  void Show();

 private:
  using Signs = std::vector<Ref<Engine::Object>>;

  void OnCameraMoved(RezeZedi::LumoSceneObjectFollow& camera);
  static void Pop(const Signs& signs, bool& shown, bool show);
  Routine Sway();

  Signs row, single;
  Ref<RezeZedi::LumoSceneObjectFollow> camera;
  bool rowShown = false, singleShown = false;

  BOOST_DESCRIBE_CLASS(MapBubbleUIControl, (Engine::Component), (), (), (row, single, camera))
};

}  // namespace Game
