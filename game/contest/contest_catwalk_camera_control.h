#pragma once

#include "framework/views/game_view.h"

namespace Game {

/// The photographer comes nearer from photo to photo, and never quite stands still. She stays in the middle.
class ContestCatwalkCameraControl : public Quarvel::GameView {
 public:
  Ref<Engine::Object> neck;
  /// Where on his way he wants to be, from 0 (far) to 1.
  float wanted = 0;

  void OnUpdate() override;

 private:
  float place = 0;

  BOOST_DESCRIBE_CLASS(ContestCatwalkCameraControl, (Quarvel::GameView), (), (), ())
};

}  // namespace Game
