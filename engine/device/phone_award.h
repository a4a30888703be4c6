#pragma once

#include <string>
#include <vector>

#include "engine/world/component.h"

namespace Engine {

class StarRow;
class Text;

/// An award on the page of the phone's game service: what the next star is given for.
class PhoneAward : public Component {
 public:
  void Reach(int stars);

 private:
  /// The key of a text, with a gap for what the next star takes.
  std::string how;
  std::vector<int> goals;
  Ref<Object> light;
  Ref<Text> words;
  Ref<StarRow> row;

  BOOST_DESCRIBE_CLASS(PhoneAward, (Component), (), (), (how, goals, light, words, row))
};

}  // namespace Engine
