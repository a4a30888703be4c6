#pragma once

#include "shell/buttons/lumo_ui_normal_button.h"

/// A button that breathes to be noticed. A finger on it makes it pause.
class LumoUITweenScaleButton : public RezeZedi::LumoUINormalButton {
 public:
  void OnEnable() override;
  void OnDestroy() override;

  void PlayTweenScale();
  void StopTweenScale();
  bool isTweenScaleing() const { return isPulsing; }

 protected:
  void OnButtonPress(bool press) override;

 private:
  void Pulse(double delay);

  bool startAutomatically = true;
  bool ignoreTimeScale = true;
  /// Three times, then a rest; or else without end.
  bool isIntervalScale = true;
  /// From small to large, without an interval.
  float pingpongTime = 0.33f;
  glm::vec3 smallScale{1}, largeScale{1.1f};

  bool isPulsing = false, isHeld = false;
  Engine::TweenHandle pulse;

  BOOST_DESCRIBE_CLASS(LumoUITweenScaleButton, (RezeZedi::LumoUINormalButton), (), (),
                       (startAutomatically, ignoreTimeScale, isIntervalScale, pingpongTime, smallScale, largeScale))
};
