#pragma once

#include <string>
#include <vector>

#include "engine/content/call.h"
#include "engine/draw/sprite.h"
#include "engine/inject/signal.h"
#include "engine/touch/pointer_event.h"
#include "engine/ui/rect.h"

namespace Engine {

/// Something to press: goes down at once, and comes back with a little spring.
class Button : public Component, public PressHandler, public ClickHandler, public Keyed {
 public:
  void OnEnable() override;
  void OnDisable() override;
  void OnPointerDown(PointerEvent& event) override;
  void OnPointerUp(PointerEvent& event) override;
  void OnPointerClick(PointerEvent& event) override;

  HandlerList<> click;
  /// What content wants to be called.
  std::vector<Call> clicked;
  std::string key;
  std::string FindKey() const override { return key; }

  /// Also by code; does nothing while the button rests.
  void Click();
  /// Neither the button nor a group around it is switched off.
  bool IsInteractable() const;
  void SetInteractable(bool value);

 private:
  void Press();
  void Release();
  Routine SpringBack();
  void MoveFace(float by);
  void ShowPicture(const std::shared_ptr<Sprite>& picture);

  bool interactable = true;
  /// Shown instead of the own image's sprite.
  std::shared_ptr<Sprite> pressedPicture, disabledPicture;
  /// How far what lies on the button goes down with it.
  float sinks = 5;

  std::shared_ptr<Sprite> restPicture;
  glm::vec3 restScale{1};
  std::vector<Ref<Object>> sunk;
  RoutineHandle spring;
  bool isPressed = false;

  BOOST_DESCRIBE_CLASS(Button, (Component, PressHandler, ClickHandler, Keyed), (key, clicked, Click), (),
                       (interactable, pressedPicture, disabledPicture, sinks))
};

}  // namespace Engine
