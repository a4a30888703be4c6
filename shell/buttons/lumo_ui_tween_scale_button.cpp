/*
 * Makes a button swell and shrink through a tween, either without end or in bursts that restart
 * themselves from their own end callback. `isPulsing` keeps a second tween from starting, and a
 * press interrupts the pulse until release.
 */
#include "shell/buttons/lumo_ui_tween_scale_button.h"

#include "engine/tween/tweens.h"

LUMO_CLASS(LumoUITweenScaleButton);

void LumoUITweenScaleButton::OnEnable() {
  if (startAutomatically) PlayTweenScale();
}

void LumoUITweenScaleButton::OnDestroy() {
  StopTweenScale();
  LumoUINormalButton::OnDestroy();
}

void LumoUITweenScaleButton::PlayTweenScale() {
  if (isPulsing) return;
  isPulsing = true;
  GetObject().SetLocalScale(smallScale);
  Pulse(0);
}

void LumoUITweenScaleButton::StopTweenScale() {
  if (!isPulsing) return;
  isPulsing = false;
  pulse.Cancel();
  GetObject().SetLocalScale(smallScale);
}

// With intervals, six passes of 0.33 s make three swells in about two seconds; the end callback
// then queues the next burst after 4 s.
void LumoUITweenScaleButton::Pulse(double delay) {
  pulse = Tweens::Scale(GetObject(), largeScale, isIntervalScale ? 0.33 : pingpongTime)
              .Delay(delay)
              .Unscaled(ignoreTimeScale)
              .Ease(Ease::InOutQuad)
              .PingPong(isIntervalScale ? 6 : 0)
              .OnEnd([this] { Pulse(4); });
}

void LumoUITweenScaleButton::OnButtonPress(bool press) {
  if (press && isPulsing) {
    StopTweenScale();
    // Set only when the press interrupted a pulse, so releasing a button that was still doesn't
    // start one.
    isHeld = true;
  }
  LumoUINormalButton::OnButtonPress(press);
  if (press || !std::exchange(isHeld, false) || isPulsing) return;
  // It comes back from under the finger first.
  isPulsing = true;
  Pulse(0.15);
}
