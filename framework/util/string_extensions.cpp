/*
 * Puts tags around log text, and shortens, recases or simplifies other text. Text is taken as
 * UTF-8: a byte whose top two bits are 10 continues a letter, and the functions that cut or
 * replace rely on that test. FirstLetters measures in bytes, SSubstring in letters. ToTitle is the
 * one that decodes whole letters, for which it changes the thread's locale and puts it back.
 */
#include "framework/util/string_extensions.h"

#include <locale.h>

#include <boost/describe/enum.hpp>
#include <climits>
#include <cwchar>
#include <cwctype>

#include "engine/classes/enum_names.h"

namespace Quarvel {

// Has to list the same names as the enum in the header; a colour left out here is missing from its
// description.
BOOST_DESCRIBE_ENUM(Colors, aqua, black, blue, brown, cyan, darkblue, fuchsia, green, grey, lightblue, lime, magenta,
                    maroon, navy, olive, purple, red, silver, teal, white, yellow)

std::string Colored(std::string_view message, Colors color) { return Colored(message, Engine::NameOf(color)); }

std::string Colored(std::string_view message, std::string_view color) {
  return fmt::format("<color={}>{}</color>", color, message);
}

std::string Bold(std::string_view message) { return fmt::format("<b>{}</b>", message); }

std::string Italics(std::string_view message) { return fmt::format("<i>{}</i>", message); }

std::string Sized(std::string_view message, int size) { return fmt::format("<size={}>{}</size>", size, message); }

std::string_view FirstLetters(std::string_view text, size_t most) {
  // This also keeps text[most] below within the text. With "aé", three bytes, and a limit of 2,
  // the cut steps back to 1 and gives "a".
  if (text.size() <= most) return text;
  // Not in the middle of a letter that takes several bytes.
  while (most > 0 && (text[most] & 0xC0) == 0x80) --most;
  return text.substr(0, most);
}

std::string SSubstring(std::string_view text, size_t maxLength) {
  size_t letters = 0;
  for (size_t i = 0; i < text.size(); ++i) {
    const bool beginsLetter = (text[i] & 0xC0) != 0x80;
    // Cuts only where one letter too many begins, so a text of just maxLength letters stays whole:
    // "abcd" with 3 gives "abc... TRUNCATED".
    if (beginsLetter && letters++ == maxLength) return fmt::format("{}... TRUNCATED", text.substr(0, i));
  }
  return std::string(text);
}

std::string KiloFormat(int number) {
  struct Row {
    int from;
    float unit;
    int decimals;
    const char* sign;
  };
  // The first row that fits wins, so they must go from large to small. 12'345 takes the 10'000 row
  // and gives "12.3K"; what is below 1'000, negative numbers too, is written in plain digits.
  constexpr Row rows[] = {{1'000'000'000, 1e9f, 3, "G"},
                          {10'000'000, 1e6f, 1, "M"},
                          {1'000'000, 1e6f, 3, "M"},
                          {10'000, 1e3f, 1, "K"},
                          {1'000, 1e3f, 3, "K"}};
  for (auto& [from, unit, decimals, sign] : rows)
    if (number >= from) return fmt::format("{:.{}f}{}", static_cast<float>(number) / unit, decimals, sign);
  return std::to_string(number);
}

std::string ToTitle(std::string_view text) {
  // Knows every language's letters; the program's own locale may know English ones only.
  static const locale_t letters = newlocale(LC_CTYPE_MASK, "C.UTF-8", nullptr);
  // Changes this thread's locale only. Each way out of the loop must reach the call that puts it
  // back.
  const locale_t before = uselocale(letters);
  std::string title;
  std::mbstate_t read{}, written{};
  bool isInWord = false;
  for (wchar_t letter = 0; !text.empty();) {
    const size_t length = std::mbrtowc(&letter, text.data(), text.size(), &read);
    // Bytes that are no letter, or only part of one, give a huge length, and a null character
    // gives 0. The rest of the text is then appended as it is.
    if (length == 0 || length > text.size()) break;
    text.remove_prefix(length);
    char bytes[MB_LEN_MAX];
    const auto wanted = isInWord ? std::towlower(letter) : std::towupper(letter);
    title.append(bytes, std::wcrtomb(bytes, static_cast<wchar_t>(wanted), &written));
    // An apostrophe within a word doesn't end it, so "don't" becomes "Don't" and not "Don'T".
    isInWord = std::iswalnum(letter) || (isInWord && letter == L'\'');
  }
  uselocale(before);
  return title + std::string(text);
}

std::string ToAscii(std::string_view text) {
  std::string ascii;
  for (const char letter : text) {
    // Bytes that continue a letter are dropped, so "é" gives one question mark and not two.
    if ((letter & 0xC0) == 0x80) continue;
    ascii += letter & 0x80 ? '?' : letter;
  }
  return ascii;
}

}  // namespace Quarvel
