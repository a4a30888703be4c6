#pragma once

#include "engine/draw/camera.h"

namespace Game {

/// Lets a camera show its scene further to the left where the list would hide Lumo, as on a tablet. Wide screens keep
/// her in the middle.
class StageBetweenLists : public Engine::Component {
 public:
  void OnLateUpdate() override;

 private:
  Ref<Engine::Object> tabs, things;
  /// How much space she needs beside the list, from her middle.
  float room = 300;

  BOOST_DESCRIBE_CLASS(StageBetweenLists, (Engine::Component), (), (), (tabs, things, room))
};

}  // namespace Game
