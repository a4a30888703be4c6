#pragma once

#include <string>

#include "engine/inject/signal.h"
#include "engine/touch/pointer_event.h"
#include "engine/ui/text.h"

namespace Engine {

/// A line that the player types. It listens to the keys from the tap on it until Enter, Back or a tap elsewhere.
class InputField : public Component, public ClickHandler {
 public:
  void OnEnable() override;
  void OnUpdate() override;
  void OnDisable() override;
  void OnPointerClick(PointerEvent& event) override;

  HandlerList<const std::string&> changed, ended;
  bool interactable = true;
  /// In characters; 0 is any number.
  int limit = 0;
  Ref<Text> label;
  /// Shown while nothing is written.
  Ref<Object> hint;
  /// Stands behind the last letter while it listens.
  Ref<Rect> caret;

  const std::string& Words() const { return words; }
  void SetWords(std::string value);
  bool IsFocused() const { return isFocused; }
  void SetFocused(bool value);

 private:
  void Show();

  std::string words;
  bool isFocused = false;

  BOOST_DESCRIBE_CLASS(InputField, (Component, ClickHandler), (interactable, limit, label, hint, caret), (), (words))
};

}  // namespace Engine
