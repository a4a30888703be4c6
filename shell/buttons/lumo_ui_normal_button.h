#pragma once

#include <boost/describe/enum.hpp>

#include <optional>

#include "engine/draw/sprite.h"
#include "engine/touch/pointer_event.h"
#include "engine/tween/tween.h"
#include "framework/views/game_view.h"
#include "shell/buttons/button_signals.h"
#include "shell/ids/audio_id.h"

namespace Engine {
class Image;
}

namespace RezeZedi {

/// When a button is heard.
enum class AudioPlayType { PressDown, Click };
BOOST_DESCRIBE_ENUM(AudioPlayType, PressDown, Click)

/// How a button sounds: by an id, or by a clip's name.
struct LumoUIButtonAudioProperty {
  LumoUIButtonAudioProperty() = default;
  LumoUIButtonAudioProperty(Game::LumoAudioID id) : id(id) {}
  LumoUIButtonAudioProperty(std::string name) : name(std::move(name)) {}

  Game::LumoAudioID id = Game::LumoAudioID::Button_Click_01;
  /// Left out, the id counts.
  std::string name;

  BOOST_DESCRIBE_CLASS(LumoUIButtonAudioProperty, (), (id, name), (), ())
};

/// Every button of the game: swells under the finger, clicks, and tells the scene or the pop-up who it is.
class LumoUINormalButton : public Quarvel::GameView,
                           public Engine::PressHandler,
                           public Engine::ClickHandler,
                           public Engine::Keyed {
 public:
  /// Off: it still moves under the finger, and does nothing.
  bool handleClick = true;
  LumoUIButtonAudioProperty clickAudio;
  /// For whoever watches this one button.
  HandlerList<LumoUINormalButton&> OnClickEvent;

  // Who it is: an id, or a text key. Setting one lets go of the other.
  bool UseButtonID() const { return !buttonId.usesKey; }
  Game::LumoUIButtonID ButtonID() const { return buttonId.id; }
  void SetButtonID(Game::LumoUIButtonID id) { buttonId = id; }
  std::string ButtonKey() const { return buttonId.key; }
  void SetButtonKey(std::string key) { buttonId = std::move(key); }
  std::string FindKey() const override;

  Engine::Image* MainImage() const { return m_MainImage.Get(); }
  virtual bool IsTouchEnabled() const;
  void PlayTapSound() const;

  void OnDisable() override;
  void OnPointerDown(Engine::PointerEvent& event) override;
  void OnPointerUp(Engine::PointerEvent& event) override;
  void OnPointerClick(Engine::PointerEvent& event) override;

 protected:
  virtual void OnButtonPress(bool press);
  virtual void SwitchSpriteOnPress(bool press);
  virtual void OnClick();
  /// When it is that moment's turn.
  void PlaySoundAt(AudioPlayType moment) const;

  void OnRegister() override;
  void AddListeners() override;
  void RemoveListeners() override;

  /// How much it grows under the finger; none leaves its size alone.
  std::optional<float> pressScale = 1.1f;
  std::shared_ptr<Engine::Sprite> pressSprite;
  Ref<Engine::Image> m_MainImage;

  Inject<LumoUIButtonClickSignal> uiButtonClickSignal;
  Inject<LumoUIButtonTriggerClickSignal> uiButtonTriggerClickSignal;

 private:
  void OnTriggerClick(const LumoUIButtonIDProperty& who);

  LumoUIButtonIDProperty buttonId;
  AudioPlayType audioPlayType = AudioPlayType::PressDown;

  glm::vec3 originalScale{1};
  std::shared_ptr<Engine::Sprite> originalSprite;
  Engine::TweenHandle pressTween;
  bool isPressed = false;

  BOOST_DESCRIBE_CLASS(LumoUINormalButton,
                       (Quarvel::GameView, Engine::PressHandler, Engine::ClickHandler, Engine::Keyed),
                       (ButtonID, SetButtonID, ButtonKey, SetButtonKey, handleClick, clickAudio),
                       (pressScale, pressSprite, m_MainImage), (buttonId, audioPlayType))
};

}  // namespace RezeZedi
