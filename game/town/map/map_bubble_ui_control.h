#pragma once

#include <vector>

#include "shell/toolkit/motion/lumo_scene_object_follow.h"

namespace Game {

/// The signs of the town. They pop up one after the other, and what they show pulses; those of one side pop away when the
/// camera swings there.
class MapBubbleUIControl : public Engine::Component {
 public:
  void OnStart() override;
  /// They wait for it.
  void Show();

 private:
  using Signs = std::vector<Ref<Engine::Object>>;

  void OnCameraMoved(RezeZedi::LumoSceneObjectFollow& camera);
  void Pop(const Signs& signs, bool& shown, bool show);

  Signs row, single;
  Ref<RezeZedi::LumoSceneObjectFollow> camera;
  bool rowShown = false, singleShown = false;

  BOOST_DESCRIBE_CLASS(MapBubbleUIControl, (Engine::Component), (), (), (row, single, camera))
};

}  // namespace Game
