#pragma once

#include "framework/views/game_view.h"

namespace Game {

/// The photographer never quite stands still: he drifts nearer and farther, and follows her with his eyes.
class ContestCatwalkCameraControl : public Quarvel::GameView {
 public:
  Ref<Engine::Object> neck;

  void OnUpdate() override;

 private:
  void Drift();

  float lastVal = 0;
  bool isMove = false;

  BOOST_DESCRIBE_CLASS(ContestCatwalkCameraControl, (Quarvel::GameView), (), (), ())
};

}  // namespace Game
