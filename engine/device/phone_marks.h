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
  /// The key of what she is called from there on, for each.
  std::vector<std::string> names;
  /// The key of a text, with gaps for what is missing to the next one and for its name.
  std::string missing;
  Ref<Text> words;
  Ref<StarRow> row;
  Ref<Image> way;

  BOOST_DESCRIBE_CLASS(PhoneMarks, (Component), (), (), (goals, names, missing, words, row, way))
};

}  // namespace Engine
