#pragma once

#include "engine/ui/text.h"

namespace Engine {

/// A few words of the phone's at the lower edge of the screen, which go by themselves and are in nobody's way.
class PhoneToast : public Component {
 public:
  /// In place of the one that is still there.
  static void Show(const std::string& message);

 private:
  Ref<Text> words;
  Ref<Object> plate;

  BOOST_DESCRIBE_CLASS(PhoneToast, (Component), (), (), (words, plate))
};

}  // namespace Engine
