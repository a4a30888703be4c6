#pragma once

#include <fmt/format.h>

#include <string>
#include <string_view>

namespace Quarvel {

/// Colours that the log's console knows by name.
enum class Colors {
  aqua,
  black,
  blue,
  brown,
  cyan,
  darkblue,
  fuchsia,
  green,
  grey,
  lightblue,
  lime,
  magenta,
  maroon,
  navy,
  olive,
  purple,
  red,
  silver,
  teal,
  white,
  yellow
};

// Tags of log lines: "<b><color=green>ConnectionHandler</color></b>".
std::string Colored(std::string_view message, Colors color);
/// In any other colour, such as "#ff8000".
std::string Colored(std::string_view message, std::string_view color);
std::string Bold(std::string_view message);
std::string Italics(std::string_view message);
std::string Sized(std::string_view message, int size);

/// Its first letters, as many as fit into so many bytes.
std::string_view FirstLetters(std::string_view text, size_t most);
/// So many first letters of a text that has more, and a word that says so.
std::string SSubstring(std::string_view text, size_t maxLength);
/// A large number in few letters: "999", "1.234K", "25.0M", "1.500G".
std::string KiloFormat(int number);
/// "Summer Night", whatever the letters' case was.
std::string ToTitle(std::string_view text);
/// What a 7-bit line can carry: every letter outside ASCII becomes a question mark.
std::string ToAscii(std::string_view text);

/// "[a,b]"; the elements, or what they point to, are written by `ToString()` where they have one.
template <class List>
std::string ArrayString(const List& list) {
  std::string text = "[";
  for (const auto& element : list) {
    if (text.size() > 1) text += ',';
    if constexpr (requires { element->ToString(); }) text += element->ToString();
    else if constexpr (requires { element.ToString(); }) text += element.ToString();
    else text += fmt::format("{}", element);
  }
  return text + "]";
}

}  // namespace Quarvel
