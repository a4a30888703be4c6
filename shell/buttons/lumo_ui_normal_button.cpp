/*
 * Turns pointer events into press feedback and clicks. A press or release changes size and sprite
 * through OnButtonPress, while a click goes through the virtual OnClick, which plays the sound and
 * tells the shared signal and the button's own handlers. The trigger signal reaches the same
 * OnClick without a finger. Size and sprite at registration are the resting state that a release
 * returns to.
 */
#include "shell/buttons/lumo_ui_normal_button.h"

#include "engine/classes/enum_names.h"
#include "engine/content/content_check.h"
#include "engine/tween/tweens.h"
#include "engine/ui/image.h"
#include "shell/audio/lumo_audio.h"
#include "shell/control/lumo_main_controller.h"

namespace RezeZedi {

LUMO_CLASS(LumoUINormalButton);

static const bool checksSounds = Engine::AddContentCheck(".clickAudio.name", "sound", LumoAudio::Has);

void LumoUINormalButton::OnRegister() {
  GameView::OnRegister();
  // What is folded still will open to its full size.
  const glm::vec3 scale = GetObject().LocalScale();
  // Each zero becomes 1 and the rest stays: (0, 0, 1) gives (1, 1, 1), (0.5, 0.5, 1) is unchanged.
  originalScale = scale + glm::vec3(glm::equal(scale, glm::vec3(0)));
  if (!m_MainImage) m_MainImage = GetInChildren<Engine::Image>(true);
  // With a pressSprite, each release puts this one back, so a sprite given to the image later
  // doesn't last.
  if (m_MainImage) originalSprite = m_MainImage->sprite;
}

void LumoUINormalButton::AddListeners() {
  GameView::AddListeners();
  uiButtonTriggerClickSignal->AddListener(this, &LumoUINormalButton::OnTriggerClick);
}

void LumoUINormalButton::RemoveListeners() {
  uiButtonTriggerClickSignal->RemoveListener(this, &LumoUINormalButton::OnTriggerClick);
  GameView::RemoveListeners();
}

std::string LumoUINormalButton::FindKey() const { return UseButtonID() ? Engine::NameOf(buttonId.id) : buttonId.key; }

bool LumoUINormalButton::IsTouchEnabled() const { return LumoMainController::Instance()->TouchEnable(); }

void LumoUINormalButton::OnDisable() {
  // Nobody tells it any more that the finger was lifted.
  if (isPressed) OnButtonPress(false);
}

void LumoUINormalButton::OnPointerDown(Engine::PointerEvent&) { OnButtonPress(true); }
void LumoUINormalButton::OnPointerUp(Engine::PointerEvent&) { OnButtonPress(false); }
void LumoUINormalButton::OnPointerClick(Engine::PointerEvent&) {
  if (IsTouchEnabled() && handleClick) OnClick();
}

void LumoUINormalButton::OnButtonPress(bool press) {
  // A release always counts: touches may have been switched off since the press.
  if (press && !IsTouchEnabled()) return;
  // OnDisable relies on this to know whether a release is still owed.
  isPressed = press;
  if (press) PlaySoundAt(AudioPlayType::PressDown);
  // While it unfolds or goes, its size isn't the finger's.
  const bool isFolded = GetObject().LocalScale().x < originalScale.x * 0.8f;
  // At a resting width of 1, anything below 0.8 counts as folded and keeps its size; the sprite
  // changes nevertheless.
  if (pressScale && !isFolded) {
    // A quick tap releases before the 0.15 seconds are over, and two tweens would then pull at the
    // same scale.
    pressTween.Cancel();
    pressTween = Tweens::Scale(GetObject(), press ? originalScale * *pressScale : originalScale, 0.15).Unscaled();
  }
  SwitchSpriteOnPress(press);
}

void LumoUINormalButton::SwitchSpriteOnPress(bool press) {
  if (m_MainImage && pressSprite) m_MainImage->sprite = press ? pressSprite : originalSprite;
}

void LumoUINormalButton::PlayTapSound() const {
  if (clickAudio.name.empty()) LumoAudio::PlaySound(clickAudio.id);
  else LumoAudio::PlaySound(clickAudio.name);
}

void LumoUINormalButton::PlaySoundAt(AudioPlayType moment) const {
  // Each button has one moment, so a tap isn't heard both on the press and on the click.
  if (audioPlayType == moment) PlayTapSound();
}

// An override that leaves out this call also leaves out the click sound, the signal and the
// handlers.
void LumoUINormalButton::OnClick() {
  PlaySoundAt(AudioPlayType::Click);
  uiButtonClickSignal->Dispatch(*this);
  OnClickEvent.Raise(*this);
}

void LumoUINormalButton::OnTriggerClick(const LumoUIButtonIDProperty& who) {
  // Touches needn't be enabled here, unlike for a finger, but handleClick still counts. An id
  // never equals a text key, as usesKey is compared too.
  if (handleClick && buttonId == who) OnClick();
}

}  // namespace RezeZedi
