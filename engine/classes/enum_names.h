#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "engine/classes/type_info.h"

namespace Engine {

/// A name, or a number as text.
std::optional<int64_t> ValueFromName(std::span<const EnumName> names, std::string_view text);
/// Empty when no value is called so.
std::string_view NameFromValue(std::span<const EnumName> names, int64_t value);
/// Several names with commas between them, blanks allowed, or a number: "Skin, Coat".
std::optional<int64_t> FlagsFromNames(std::span<const EnumName> names, std::string_view text);
/// One that has a name, or several of an enum whose values are single bits.
bool HasValue(std::span<const EnumName> names, int64_t value);
std::string NamesFromFlags(std::span<const EnumName> names, int64_t flags);

/// "Skin" for Layer::Skin; its number when it has no name.
template <class E>
std::string NameOf(E value) {
  auto name = NameFromValue(EnumNames<E>(), static_cast<int64_t>(value));
  return name.empty() ? std::to_string(static_cast<int64_t>(value)) : std::string(name);
}

template <class E>
std::optional<E> EnumFrom(std::string_view name) {
  auto value = ValueFromName(EnumNames<E>(), name);
  return value ? std::optional(static_cast<E>(*value)) : std::nullopt;
}

template <class E>
std::optional<E> FlagsFrom(std::string_view names) {
  auto value = FlagsFromNames(EnumNames<E>(), names);
  return value ? std::optional(static_cast<E>(*value)) : std::nullopt;
}

}  // namespace Engine
