#include <charconv>
#include <cmath>

#include "engine/classes/class_info.h"
#include "engine/classes/json.h"
#include "engine/classes/numbers.h"

namespace Engine {
namespace {

/// Length of the UTF-8 character at the front; 0 when there is none.
size_t CharacterLength(std::string_view text) {
  const auto byte = [&](size_t i) { return static_cast<unsigned char>(text[i]); };
  const size_t length = byte(0) < 0x80   ? 1
                        : byte(0) < 0xC2 ? 0
                        : byte(0) < 0xE0 ? 2
                        : byte(0) < 0xF0 ? 3
                        : byte(0) < 0xF5 ? 4
                                         : 0;
  if (length == 0 || length > text.size()) return 0;
  for (size_t i = 1; i < length; ++i)
    if ((byte(i) & 0xC0) != 0x80) return 0;
  // Too long a form, half a pair, beyond the last character.
  const bool isWrong = (byte(0) == 0xE0 && byte(1) < 0xA0) || (byte(0) == 0xED && byte(1) > 0x9F) ||
                       (byte(0) == 0xF0 && byte(1) < 0x90) || (byte(0) == 0xF4 && byte(1) > 0x8F);
  return isWrong ? 0 : length;
}

/// Writes values of every kind; knows where commas and, when pretty, line ends belong.
class JsonWriter {
 public:
  JsonWriter(std::string& text, bool pretty) : text(text), pretty(pretty) {}

  void Value(const TypeInfo& type, const void* value) {
    switch (type.kind) {
      case Kind::Bool: text += *static_cast<const bool*>(value) ? "true" : "false"; return;
      case Kind::Int:
      case Kind::Enum: return Number(LoadInt(type, value), type.isSigned || type.size < 8);
      case Kind::Real:
        return type.size == 4 ? Real(*static_cast<const float*>(value)) : Real(*static_cast<const double*>(value));
      case Kind::Text: return Text(*static_cast<const std::string*>(value));
      case Kind::Written: return Text(type.Written().toText(value));
      case Kind::Json: text += static_cast<const JsonText*>(value)->text; return;
      case Kind::Vector:
      case Kind::Rotation: return Vector(type, value);
      case Kind::List: return List(type, const_cast<void*>(value));
      case Kind::Map: return Map(type, const_cast<void*>(value));
      case Kind::Optional:
      case Kind::Shared:
        if (const void* held = type.Optional().get(const_cast<void*>(value))) return Value(*type.item, held);
        text += "null";
        return;
      case Kind::Record: return Record(type.type(), value);
      case Kind::Reference:
      case Kind::Asset: text += "null"; return;
    }
  }

 private:
  void Number(int64_t number, bool isSigned) {
    char digits[24];
    auto end = isSigned ? std::to_chars(digits, digits + sizeof digits, number)
                        : std::to_chars(digits, digits + sizeof digits, static_cast<uint64_t>(number));
    text.append(digits, end.ptr);
  }

  template <class R>
  void Real(R number) {
    // JSON has no word for what is no number.
    if (!std::isfinite(number)) number = 0;
    char digits[40];
    auto end = std::to_chars(digits, digits + sizeof digits, number);
    const std::string_view written(digits, end.ptr - digits);
    text += written;
    // Stays a real for who reads it into a tree.
    if (written.find_first_of(".e") == std::string_view::npos) text += ".0";
  }

  void Text(std::string_view words) {
    text += '"';
    size_t plain = 0;
    for (size_t i = 0; i < words.size();) {
      const unsigned char letter = words[i];
      if (letter >= 0x20 && letter < 0x80 && letter != '"' && letter != '\\') {
        ++i;
        continue;
      }
      if (letter >= 0x80)
        if (auto length = CharacterLength(words.substr(i))) {
          i += length;
          continue;
        }
      text += words.substr(plain, i - plain);
      Escaped(letter);
      plain = ++i;
    }
    text += words.substr(plain);
    text += '"';
  }

  void Escaped(unsigned char letter) {
    switch (letter) {
      case '"': text += "\\\""; return;
      case '\\': text += "\\\\"; return;
      case '\n': text += "\\n"; return;
      case '\r': text += "\\r"; return;
      case '\t': text += "\\t"; return;
      case '\b': text += "\\b"; return;
      case '\f': text += "\\f"; return;
    }
    if (letter >= 0x80) {
      text += "\xEF\xBF\xBD";
      return;
    }
    constexpr char hex[] = "0123456789abcdef";
    text += "\\u00";
    text += hex[letter >> 4];
    text += hex[letter & 15];
  }

  void Vector(const TypeInfo& type, const void* value) {
    // Four numbers are a colour, unless they turn something.
    const char* names = type.kind == Kind::Vector && type.size == 4 ? "rgba" : "xyzw";
    Open('{');
    for (int i = 0; i < type.size; ++i) {
      Next();
      text += '"';
      text += names[i];
      text += pretty ? "\": " : "\":";
      Value(*type.item, VectorPart(type, const_cast<void*>(value), i));
    }
    Close('}');
  }

  void List(const TypeInfo& type, void* list) {
    Open('[');
    for (size_t i = 0, count = type.List().count(list); i < count; ++i) {
      Next();
      Value(*type.item, type.List().at(list, i));
    }
    Close(']');
  }

  void Map(const TypeInfo& type, void* map) {
    Open('{');
    auto member = [&](const void* key, const void* item) {
      Next();
      Name(NameOfKey(type, key));
      Value(*type.item, item);
    };
    type.Map().Visit(map, member);
    Close('}');
  }

  void Record(const ClassInfo& record, const void* value) {
    Open('{');
    for (const FieldInfo& field : record.Fields()) {
      if (!field.isPublic) continue;
      Next();
      Name(field.name);
      if (!field.getter) Value(*field.type, field.In(const_cast<void*>(value)));
      else field.Read(value, [&](const void* result) { Value(*field.type, result); });
    }
    Close('}');
  }

  void Name(std::string_view name) {
    Text(name);
    text += pretty ? ": " : ":";
  }

  void Open(char bracket) {
    text += bracket;
    isFirst = true;
    ++depth;
  }

  void Next() {
    if (!isFirst) text += ',';
    isFirst = false;
    if (pretty) NewLine();
  }

  void Close(char bracket) {
    --depth;
    if (pretty && !isFirst) NewLine();
    isFirst = false;
    text += bracket;
  }

  void NewLine() {
    text += '\n';
    text.append(2 * depth, ' ');
  }

  std::string& text;
  const bool pretty;
  bool isFirst = true;
  int depth = 0;
};

}  // namespace

std::string WriteJson(const TypeInfo& type, const void* value, bool pretty) {
  std::string text;
  JsonWriter(text, pretty).Value(type, value);
  return text;
}

}  // namespace Engine
