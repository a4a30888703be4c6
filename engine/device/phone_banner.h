#pragma once

#include <functional>

#include "engine/world/component.h"

namespace Engine {

/// The phone's strip of adverts at the lower edge of the screen. It lies on the game and below the phone's cards.
class PhoneBanner : public Component {
 public:
  /// In place of the one that is still there. Without anybody to hear of its end there is none afterwards.
  static void Show(std::function<void()> closed);

 private:
  Ref<Object> strip, close;

  BOOST_DESCRIBE_CLASS(PhoneBanner, (Component), (), (), (strip, close))
};

}  // namespace Engine
