#pragma once

#include "framework/views/game_view.h"

namespace Engine {
class Object;
}

namespace Game {

/// A frame that turns on by a quarter, again and again.
class TimerFrameRotate : public Quarvel::GameView {
 public:
  void StartRotate();
  void StopRotate();
  bool isRotating() const { return m_isRotating; }

  void OnEnable() override;
  void OnDisable() override;

 private:
  void Turn();

  Ref<Engine::Object> m_TimeFrame;
  bool isAuto = true, m_isRotating = false;

  BOOST_DESCRIBE_CLASS(TimerFrameRotate, (Quarvel::GameView), (), (), (m_TimeFrame, isAuto))
};

}  // namespace Game
