#pragma once

#include <string>

#include "engine/inject/signal.h"
#include "engine/touch/pointer_event.h"

namespace Engine {

class Rect;
class Text;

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
  /// Blinks behind the last letter while it listens.
  Ref<Rect> caret;
  /// Tied to the label's left edge: one lies over what the next letter replaces, the other below what a writing aid has
  /// not finished yet.
  Ref<Rect> marking, underline;

  const std::string& Words() const { return words; }
  void SetWords(std::string value);
  bool IsFocused() const { return isFocused; }
  void SetFocused(bool value);
  /// Listens, with all that is written marked.
  void Rewrite();
  bool IsFull() const;

 private:
  /// False when Enter was among it.
  bool Write(const std::string& typed);
  bool HasTapElsewhere();
  void Show();
  static void Stretch(Rect* line, float from, float to);

  std::string words, unfinished;
  bool isFocused = false, isMarked = false, leaves = false;
  /// The caret stands still while one types, and can be seen at once.
  double shownAt = 0;

  BOOST_DESCRIBE_CLASS(InputField, (Component, ClickHandler),
                       (interactable, limit, label, hint, caret, marking, underline), (), (words))
};

}  // namespace Engine
