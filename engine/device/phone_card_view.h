#pragma once

#include <functional>

#include "engine/device/phone.h"
#include "engine/ui/text.h"

namespace Engine {

/// One of the phone's cards on the screen: above everything, whatever the game does below, and it can always be
/// touched. A newer card lies on the older ones.
class PhoneCardView : public Component {
 public:
  /// Lets the phone show its cards, and what it says in passing, in whatever world there is.
  static void Connect();
  static void Disconnect();

  void OnUpdate() override;

 private:
  void Show(const PhoneCard& card, std::function<void(int button)> then);
  void AddButton(const PhoneCard& card, int number);
  void Press(int number);

  Ref<Text> title, text;
  Ref<Object> camera, sheet;
  /// Copied for each button; the first one is the main one and stands at the right.
  Ref<Object> mainButton, otherButton;
  /// Stands in for title, text and buttons when it is an advert.
  Ref<Object> advert, close;

  std::function<void(int button)> pressed;

  BOOST_DESCRIBE_CLASS(PhoneCardView, (Component), (), (),
                       (title, text, camera, sheet, mainButton, otherButton, advert, close))
};

}  // namespace Engine
