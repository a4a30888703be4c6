#include <nlohmann/json.hpp>

#include <algorithm>

#include "engine/classes/class_info.h"
#include "engine/classes/json.h"
#include "engine/classes/numbers.h"

namespace Engine {
namespace {

/// Collects one value as text, for members that can't be filled step by step.
class Recorder {
 public:
  std::string text;

  template <class T>
  void Value(const T& value) {
    Separate();
    text += nlohmann::json(value).dump(-1, ' ', false, nlohmann::json::error_handler_t::replace);
  }
  void Key(const std::string& name) {
    Value(name);
    text += ':';
    afterKey = true;
  }
  void Open(char bracket) {
    Separate();
    text += bracket;
    isFirst = true;
    ++depth;
  }
  void Close(char bracket) {
    text += bracket;
    isFirst = false;
    --depth;
  }
  bool IsWhole() const { return depth == 0; }

 private:
  void Separate() {
    if (!isFirst && !afterKey) text += ',';
    isFirst = afterKey = false;
  }

  int depth = 0;
  bool isFirst = true, afterKey = false;
};

/// Takes what the parser finds straight to where it belongs in the record.
class RecordReader {
 public:
  RecordReader(const TypeInfo& type, void* value) : root{&type, value} { levels.reserve(16); }

  std::string error;

  bool null() {
    // No record is no item: whoever walks the list counts on each.
    if (!skipped && !isRecording && IsAmongRecords()) return true;
    return Take("null", nullptr, [](const TypeInfo& type, void* place) {
      switch (type.kind) {
        case Kind::Optional:
        case Kind::Shared: type.Optional().clear(place); return true;
        case Kind::Text: static_cast<std::string*>(place)->clear(); return true;
        case Kind::Written: return type.Written().fromText("", place);
        case Kind::Reference:
        case Kind::Asset: return true;
        default: return false;
      }
    });
  }
  bool boolean(bool value) {
    return Take("a truth value", value, [&](const TypeInfo& type, void* place) {
      if (type.kind != Kind::Bool) return false;
      *static_cast<bool*>(place) = value;
      return true;
    });
  }
  bool number_integer(int64_t value) {
    return Take("a number", value, [&](const TypeInfo& type, void* place) {
      if (type.kind == Kind::Int || type.kind == Kind::Enum) return StoreInt(type, place, value);
      return TakeReal(type, place, static_cast<double>(value));
    });
  }
  bool number_unsigned(uint64_t value) {
    return Take("a number", value, [&](const TypeInfo& type, void* place) {
      if (type.kind == Kind::Int || type.kind == Kind::Enum) return StoreUnsigned(type, place, value);
      return TakeReal(type, place, static_cast<double>(value));
    });
  }
  bool number_float(double value, const std::string&) {
    return Take("a number with a fraction", value,
                [&](const TypeInfo& type, void* place) { return TakeReal(type, place, value); });
  }
  bool string(std::string& value) {
    return Take("text", value, [&](const TypeInfo& type, void* place) {
      if (type.kind == Kind::Written) return type.Written().fromText(value, place);
      if (type.kind != Kind::Text) return false;
      *static_cast<std::string*>(place) = std::move(value);
      return true;
    });
  }
  bool binary(nlohmann::json::binary_t&) { return false; }

  bool start_object(size_t) {
    return Enter('{', [](const TypeInfo& type) {
      return type.kind == Kind::Record || type.kind == Kind::Map || type.kind == Kind::Vector ||
             type.kind == Kind::Rotation;
    });
  }
  bool start_array(size_t) {
    return Enter('[', [](const TypeInfo& type) { return type.kind == Kind::List; });
  }
  bool end_object() { return Leave('}'); }
  bool end_array() { return Leave(']'); }

  bool key(std::string& name) {
    if (skipped) return true;
    if (isRecording) {
      recorder.Key(name);
      return true;
    }
    Level& level = levels.back();
    level.member = {};
    level.field = nullptr;
    level.hasMembers = true;
    switch (level.slot.type->kind) {
      case Kind::Record: return FindMember(level, name);
      case Kind::Map:
        level.isKnown = true;
        level.member = {level.slot.type->item, InsertByName(*level.slot.type, level.slot.place, name)};
        if (!level.member.place) LeaveOut(level.member = {}, "\"" + name + "\" is no key of this map");
        return true;
      default: {
        // x, y, z, w or r, g, b, a
        const auto at = name.size() == 1 ? std::string_view("xyzwrgba").find(name[0]) : std::string_view::npos;
        const int index = static_cast<int>(at % 4);
        if (at == std::string_view::npos || index >= level.slot.type->size) return true;
        level.isKnown = true;
        level.member = {level.slot.type->item, VectorPart(*level.slot.type, level.slot.place, index)};
        return true;
      }
    }
  }

  bool parse_error(size_t, const std::string&, const nlohmann::json::exception& problem) {
    error = problem.what();
    // "[json.exception.parse_error.101] parse error at line 1 ..."
    if (auto end = error.find("] "); end != std::string::npos) error.erase(0, end + 2);
    return false;
  }

 private:
  struct Slot {
    const TypeInfo* type = nullptr;
    void* place = nullptr;
  };
  /// An object or an array that is being read, and the member whose value comes next.
  struct Level {
    /// What is read, and what holds it, if that may be empty.
    Slot slot, holder;
    Slot member = {};
    const FieldInfo* field = nullptr;
    size_t next = 0;
    /// An object with members of which none is known is something else.
    bool hasMembers = false, isKnown = false;
  };

  /// Of a list that grows; a fixed one has a place for each.
  bool IsAmongRecords() const {
    if (levels.empty() || levels.back().slot.type->kind != Kind::List) return false;
    const Level& list = levels.back();
    const Kind item = list.slot.type->item->kind;
    return (item == Kind::Shared || item == Kind::Record) && list.next == list.slot.type->List().count(list.slot.place);
  }

  bool FindMember(Level& level, const std::string& name) {
    auto& fields = level.slot.type->type().Fields();
    for (size_t tried = 0; tried < fields.size(); ++tried, ++level.next) {
      if (level.next >= fields.size()) level.next = 0;
      const FieldInfo& field = fields[level.next];
      if (!field.isPublic || field.name != name) continue;
      ++level.next;
      level.isKnown = true;
      if (field.getter && !field.setter) return true;
      level.field = &field;
      level.member = {field.type, field.getter ? nullptr : field.In(level.slot.place)};
      return true;
    }
    return true;
  }

  /// Where the next value goes; no type when nobody wants it.
  Slot Next() {
    if (levels.empty()) return root;
    Level& level = levels.back();
    if (level.slot.type->kind != Kind::List) return level.member;
    const auto& ways = level.slot.type->List();
    const size_t index = level.next++;
    if (index >= ways.count(level.slot.place)) ways.resize(level.slot.place, index + 1);
    if (index >= ways.count(level.slot.place)) return {};
    return level.member = {level.slot.type->item, ways.at(level.slot.place, index)};
  }

  static Slot Unwrap(Slot slot) {
    while (slot.type->kind == Kind::Optional || slot.type->kind == Kind::Shared)
      slot = {slot.type->item, slot.type->Optional().fill(slot.place)};
    return slot;
  }

  template <class T, class Setter>
  bool Take(const char* what, const T& value, Setter&& set) {
    if (skipped) return true;
    if (isRecording) {
      recorder.Value(value);
      return true;
    }
    Slot slot = Next();
    if (!slot.type) return true;
    if (slot.type->kind == Kind::Json) {
      Recorder text;
      text.Value(value);
      static_cast<JsonText*>(slot.place)->text = std::move(text.text);
      return true;
    }
    if constexpr (std::is_null_pointer_v<T>) {
      return Put(slot, set) || LeaveOut(slot, std::string(what) + " can't be its value");
    } else {
      return Put(slot,
                 [&](const TypeInfo& type, void* place) {
                   const Slot inner = Unwrap({&type, place});
                   return set(*inner.type, inner.place);
                 }) ||
             LeaveOut(slot, std::string(what) + " can't be its value");
    }
  }

  template <class Setter>
  bool Put(const Slot& slot, Setter&& set) {
    if (slot.place) return set(*slot.type, slot.place);
    return levels.back().field->Write(levels.back().slot.place, [&](void* place) { return set(*slot.type, place); });
  }

  static bool TakeReal(const TypeInfo& type, void* place, double value) {
    if (type.kind != Kind::Real) return false;
    StoreReal(type, place, value);
    return true;
  }

  template <class Fits>
  bool Enter(char bracket, Fits&& fits) {
    if (skipped) {
      ++skipped;
      return true;
    }
    if (isRecording) {
      recorder.Open(bracket);
      return true;
    }
    const Slot wanted = Next();
    if (!wanted.type) {
      skipped = 1;
      return true;
    }
    Slot slot = wanted;
    if (!slot.place || slot.type->kind == Kind::Json) {
      isRecording = true;
      recorder = {};
      recorder.Open(bracket);
      recorded = slot;
      return true;
    }
    slot = Unwrap(slot);
    const bool isAny = slot.type->kind == Kind::Json;
    if (isAny || !fits(*slot.type)) {
      skipped = 1;
      return LeaveOut(wanted, isAny            ? "an optional member can't hold any value"
                              : bracket == '{' ? "an object can't be its value"
                                               : "a list can't be its value");
    }
    if (slot.type->kind == Kind::List) slot.type->List().resize(slot.place, 0);
    if (slot.type->kind == Kind::Map) slot.type->Map().clear(slot.place);
    levels.push_back({.slot = slot, .holder = wanted});
    return true;
  }

  bool Leave(char bracket) {
    if (skipped) {
      --skipped;
      return true;
    }
    if (!isRecording) {
      const Level read = levels.back();
      levels.pop_back();
      return !read.hasMembers || read.isKnown || LeaveOut(read.holder, "it has no member of this record");
    }
    recorder.Close(bracket);
    if (!recorder.IsWhole()) return true;
    isRecording = false;
    if (recorded.type->kind == Kind::Json && recorded.place) {
      static_cast<JsonText*>(recorded.place)->text = std::move(recorder.text);
      return true;
    }
    JsonResult result;
    const bool filled = Put(recorded, [&](const TypeInfo& type, void* place) {
      result = ReadJson(type, place, recorder.text);
      return static_cast<bool>(result);
    });
    return filled || LeaveOut(recorded, result.error);
  }

  /// The value is as good as missing, and the first of these is the error.
  bool LeaveOut(const Slot& slot, const std::string& why) {
    if (error.empty()) error = Path() + ": " + why;
    if (slot.place && (slot.type->kind == Kind::Optional || slot.type->kind == Kind::Shared))
      slot.type->Optional().clear(slot.place);
    if (levels.empty() || levels.back().slot.type->kind != Kind::List) return true;
    Level& list = levels.back();
    const auto& ways = list.slot.type->List();
    if (list.next == ways.count(list.slot.place)) ways.resize(list.slot.place, --list.next);
    return true;
  }

  std::string Path() const {
    std::string path;
    for (const Level& level : levels) {
      if (level.slot.type->kind == Kind::List) {
        path += "[" + std::to_string(level.next - 1) + "]";
      } else if (level.slot.type->kind == Kind::Map) {
        auto name = [&](const void* key, void* item) {
          if (item == level.member.place) path += (path.empty() ? "" : ".") + NameOfKey(*level.slot.type, key);
        };
        level.slot.type->Map().Visit(level.slot.place, name);
      } else if (level.field) {
        path += (path.empty() ? "" : ".") + std::string(level.field->name);
      }
    }
    return path.empty() ? "the text" : path;
  }

  Slot root, recorded;
  std::vector<Level> levels;
  Recorder recorder;
  bool isRecording = false;
  int skipped = 0;
};

}  // namespace

bool IsTooDeep(std::string_view json) {
  // Brackets in texts don't come in such numbers.
  constexpr int most = 500;
  int depth = 0;
  for (const char letter : json) {
    if (letter == '[' || letter == '{') ++depth;
    if (letter == ']' || letter == '}') --depth;
    if (depth > most) return true;
  }
  return false;
}

JsonResult ReadJson(const TypeInfo& type, void* value, std::string_view text) {
  if (std::all_of(text.begin(), text.end(), [](unsigned char letter) { return letter <= ' '; })) return {};
  RecordReader reader(type, value);
  const bool isJson = nlohmann::json::sax_parse(text.data(), text.data() + text.size(), &reader);
  return {isJson || !reader.error.empty() ? reader.error : "this is no JSON"};
}

}  // namespace Engine
