#pragma once

#include <string>
#include <string_view>

#include "engine/classes/type_info.h"

namespace Engine {

/// How reading went: true, or an error that names the member.
struct JsonResult {
  std::string error;
  explicit operator bool() const { return error.empty(); }
};

/// Nested deeper than anything sound: whoever descends into it would run out of stack.
bool IsTooDeep(std::string_view json);

std::string WriteJson(const TypeInfo& type, const void* value, bool pretty);
JsonResult ReadJson(const TypeInfo& type, void* value, std::string_view text);

/// A record as text: public members by their exact names, enums as numbers, no blanks unless it is to be pretty.
template <class T>
std::string ToJson(const T& value, bool pretty = false) {
  return WriteJson(typeOf<T>, &value, pretty);
}

/// Fills a record. A missing member keeps its value, an unknown one is skipped, and so is a null among records; empty
/// text is an empty record. What can't be read, or has unknown members only, is an error and counts as missing.
template <class T>
JsonResult FromJson(std::string_view text, T& value) {
  return ReadJson(typeOf<T>, &value, text);
}

}  // namespace Engine
