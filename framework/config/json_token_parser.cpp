/*
 * Reads a text from front to back, with `at` as the place that all methods share and move on.
 * `ReadValue` picks a reader by the first character, and `ReadObject` and `ReadArray` call it
 * again for what they hold. `Take` and `Expect` skip blanks and comments before they look. What
 * can't be read ends in `Fail`, which throws, so no half-read document comes back.
 */
#include "framework/config/json_token_parser.h"

#include <fmt/format.h>

#include <algorithm>
#include <charconv>
#include <cstring>

#include "framework/util/parse.h"

namespace Quarvel::Data {

namespace {

// Each level takes stack, since `ReadValue` calls itself through objects and lists. Both count
// towards this one limit.
constexpr int deepest = 1000;

void AddUtf8(std::string& into, unsigned code) {
  if (code < 0x80) {
    into += static_cast<char>(code);
  } else if (code < 0x800) {
    into += static_cast<char>(0xC0 | code >> 6);
    into += static_cast<char>(0x80 | (code & 0x3F));
  } else if (code < 0x10000) {
    // 0x20AC becomes E2 82 AC: the upper four bits, then six, then six.
    into += static_cast<char>(0xE0 | code >> 12);
    into += static_cast<char>(0x80 | (code >> 6 & 0x3F));
    into += static_cast<char>(0x80 | (code & 0x3F));
  } else {
    into += static_cast<char>(0xF0 | code >> 18);
    into += static_cast<char>(0x80 | (code >> 12 & 0x3F));
    into += static_cast<char>(0x80 | (code >> 6 & 0x3F));
    into += static_cast<char>(0x80 | (code & 0x3F));
  }
}

}  // namespace

DataElement JsonTokenParser::Parse() {
  if (text.starts_with("\xEF\xBB\xBF")) at = 3;
  SkipBlanks();
  return at < text.size() ? ReadValue() : DataElement();
}

DataElement JsonTokenParser::ReadValue() {
  SkipBlanks();
  switch (Peek()) {
    case '{': return ReadObject();
    case '[': return ReadArray();
    case '"':
    case '\'': return ReadText();
    // At the end of the text `Peek` gives '\0', which goes to `ReadNumber` and fails there.
    default: return std::isalpha(static_cast<unsigned char>(Peek())) ? ReadWord() : ReadNumber();
  }
}

DataElement JsonTokenParser::ReadObject() {
  if (++depth > deepest) Fail("too many objects inside each other");
  Expect('{');
  DataObject object;
  while (!Take('}')) {
    // Once the comma is taken a name must follow, so {"a": 1,} is refused.
    if (object.Count() > 0) Expect(',');
    SkipBlanks();
    if (Peek() != '"' && Peek() != '\'') Fail("a member's name is missing");
    const std::string name = ReadText();
    Expect(':');
    object.Set(name, ReadValue());
  }
  --depth;
  return object;
}

DataElement JsonTokenParser::ReadArray() {
  if (++depth > deepest) Fail("too many lists inside each other");
  Expect('[');
  DataArray array;
  // `Count` can't tell the first element here: `Add` ignores null, so in [null, 1] the array is
  // still empty when the comma is due.
  for (bool first = true; !Take(']'); first = false) {
    if (!first) Expect(',');
    array.Add(ReadValue());
  }
  --depth;
  return array;
}

DataElement JsonTokenParser::ReadNumber() {
  const size_t length = std::min(text.find_first_not_of("+-.0123456789eE", at), text.size()) - at;
  const std::string_view digits = text.substr(at, length);
  if (digits.empty()) Fail(at < text.size() ? fmt::format("'{}' is out of place", Peek()) : "the text ends too early");
  at += length;

  // Whole numbers take the first type that holds them: 9223372036854775808 is one too large for
  // int64_t and becomes a uint64_t. Beyond that, `Decimal` keeps up to 34 digits, where a double
  // would round.
  if (digits.find_first_of(".eE") == digits.npos) {
    if (const auto whole = ParseNumber<int64_t>(digits)) return *whole;
    if (const auto large = ParseNumber<uint64_t>(digits)) return *large;
    if (const auto larger = Decimal::Parse(digits)) return *larger;
  } else if (const auto real = ParseNumber<double>(digits)) {
    return *real;
  }
  Fail(fmt::format("\"{}\" is no number", digits));
}

DataElement JsonTokenParser::ReadWord() {
  size_t end = at;
  while (end < text.size() && std::isalpha(static_cast<unsigned char>(text[end]))) ++end;
  const std::string_view word = text.substr(at, end - at);
  at = end;
  if (word == "true") return true;
  if (word == "false") return false;
  if (word == "null") return {};
  Fail(fmt::format("\"{}\" is no value", word));
}

std::string JsonTokenParser::ReadText() {
  const char quote = text[at++];
  std::string result;
  for (; at < text.size(); ++at) {
    if (text[at] == quote) {
      ++at;
      return result;
    }
    // `ReadEscape` stops on the last character of the escape, because the loop steps past it.
    if (text[at] == '\\') ReadEscape(result);
    else result += text[at];
  }
  Fail("a text has no end");
}

void JsonTokenParser::ReadEscape(std::string& into) {
  static constexpr char letters[] = "\"'\\/bfnrt";
  static constexpr char meanings[] = "\"'\\/\b\f\n\r\t";
  ++at;
  if (Peek() == 'u') {
    unsigned code = ReadHexDigits();
    if (code >= 0xD800 && code < 0xDC00 && text.substr(at + 1, 2) == "\\u") {
      at += 2;
      // Two halves make one character: D83D and DE00 give 0x10000 + 0xF400 + 0x200 = 0x1F600. `at`
      // must stand on the "u" before the digits are read.
      code = 0x10000 + ((code - 0xD800) << 10) + ((ReadHexDigits() - 0xDC00) & 0x3FF);
    }
    const bool isHalf = code >= 0xD800 && code < 0xE000;
    // UTF-8 has no form for a half that stands alone, so the replacement character takes its
    // place.
    AddUtf8(into, isHalf ? 0xFFFD : code);
    return;
  }
  // `strchr` would find '\0' as the end of `letters`, so it is ruled out first. The position found
  // is also the one in `meanings`.
  const char* letter = Peek() ? std::strchr(letters, Peek()) : nullptr;
  if (!letter) Fail("a backslash stands before what needs none");
  into += meanings[letter - letters];
}

/// Ends on the last of the four digits.
unsigned JsonTokenParser::ReadHexDigits() {
  // `substr` throws its own exception when it starts behind the end, hence the `min`.
  const std::string_view digits = text.substr(std::min(at + 1, text.size()), 4);
  unsigned code = 0;
  const auto result = std::from_chars(digits.data(), digits.data() + digits.size(), code, 16);
  if (digits.size() < 4 || result.ptr != digits.data() + 4) Fail("\\u needs four hexadecimal digits");
  at += 4;
  return code;
}

void JsonTokenParser::SkipBlanks() {
  for (;;) {
    at = std::min(text.find_first_not_of(" \t\r\n", at), text.size());
    const std::string_view start = text.substr(at, 2);
    if (start == "//") {
      at = std::min(text.find('\n', at), text.size());
    } else if (start == "/*") {
      const size_t end = text.find("*/", at + 2);
      if (end == text.npos) Fail("a comment has no end");
      at = end + 2;
    } else {
      return;
    }
  }
}

bool JsonTokenParser::Take(char wanted) {
  SkipBlanks();
  if (Peek() != wanted || at >= text.size()) return false;
  ++at;
  return true;
}

void JsonTokenParser::Expect(char wanted) {
  if (!Take(wanted)) Fail(fmt::format("'{}' is missing", wanted));
}

void JsonTokenParser::Fail(const std::string& what) const {
  // Counts the line breaks before `at`: a comment without an end is reported where it starts, a
  // text without an end at the last line.
  const auto line =
      1 + std::count(text.begin(), text.begin() + static_cast<std::ptrdiff_t>(std::min(at, text.size())), '\n');
  throw ParseError(fmt::format("line {}: {}", line, what));
}

}  // namespace Quarvel::Data
