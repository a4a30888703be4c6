#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/world/component.h"

namespace Engine {

class Image;
class StarRow;
class Text;

/// The way of a number from mark to mark, on a page of the phone's game service.
class PhoneMarks : public Component {
 public:
  void Reach(int64_t number);

 private:
  /// One for each child of the row.
  std::vector<int> goals;
  /// The key of a text, with a gap for what is missing to the next one.
  std::string missing;
  Ref<Text> words;
  Ref<StarRow> row;
  Ref<Image> way;

  BOOST_DESCRIBE_CLASS(PhoneMarks, (Component), (), (), (goals, missing, words, row, way))
};

}  // namespace Engine
