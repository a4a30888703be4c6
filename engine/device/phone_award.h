#pragma once

#include <string>
#include <vector>

#include "engine/world/component.h"

namespace Engine {

class Image;
class StarRow;
class Text;

/// An award on the page of the phone's game service: what it is given for, and how near the next star is.
class PhoneAward : public Component {
 public:
  /// 1.5 is one star, and half the way to the next.
  void Reach(double stars);

 private:
  /// The key of a text, with a gap for what the next star takes.
  std::string how;
  std::vector<int> goals;
  Ref<Object> light;
  Ref<Text> words, number;
  Ref<StarRow> row;
  Ref<Image> way;

  BOOST_DESCRIBE_CLASS(PhoneAward, (Component), (), (), (how, goals, light, words, number, row, way))
};

}  // namespace Engine
