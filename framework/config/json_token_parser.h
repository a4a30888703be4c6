#pragma once

#include <string>
#include <string_view>

#include "framework/config/data_element.h"

namespace Quarvel::Data {

/// Reads JSON as people write it, which stricter readers refuse: with comments, single quotes and line breaks inside
/// texts. Of two members with one name the later counts.
class JsonTokenParser {
 public:
  explicit JsonTokenParser(std::string_view text) : text(text) {}
  /// An empty slot when the text holds nothing but null.
  DataElement Parse();

 private:
  DataElement ReadValue();
  DataElement ReadObject();
  DataElement ReadArray();
  DataElement ReadNumber();
  DataElement ReadWord();
  std::string ReadText();
  void ReadEscape(std::string& into);
  unsigned ReadHexDigits();

  void SkipBlanks();
  char Peek() const { return at < text.size() ? text[at] : '\0'; }
  bool Take(char wanted);
  void Expect(char wanted);
  [[noreturn]] void Fail(const std::string& what) const;

  std::string_view text;
  size_t at = 0;
  int depth = 0;
};

}  // namespace Quarvel::Data
