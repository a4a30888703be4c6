#pragma once

#include <string>
#include <vector>

#include "engine/inject/signal.h"
#include "engine/touch/pointer_event.h"
#include "engine/ui/text.h"

namespace Engine {

/// One of several options, chosen from a list that opens with a tap.
class DropDown : public Component, public ClickHandler {
 public:
  void OnEnable() override;
  void OnDisable() override;
  void OnPointerClick(PointerEvent& event) override;

  HandlerList<int> changed;

  const std::vector<std::string>& Options() const { return options; }
  void SetOptions(std::vector<std::string> values);
  int Value() const { return value; }
  void SetValue(int index);

 private:
  void Open();
  void Close();
  void Show();

  std::vector<std::string> options;
  int value = 0;
  Ref<Text> label;
  /// The list, and the object in it that is copied for each option; it has a text at or below it.
  Ref<Object> list, item;
  std::vector<Ref<Object>> shown;

  BOOST_DESCRIBE_CLASS(DropDown, (Component, ClickHandler), (), (), (options, value, label, list, item))
};

}  // namespace Engine
