/*
 * Moves whole numbers, reals and map keys between raw memory and wide C++ types, with the width
 * and sign taken from a `TypeInfo` at run time. A `switch` on the size picks the concrete type,
 * and the templates then do the copying. Map keys build on this: a name is turned into a number,
 * stored in the key's own width and handed to the map's `insert`, and the way back loads the
 * number and looks for its name.
 */
#include "engine/classes/numbers.h"

#include <charconv>
#include <cstring>

#include "engine/classes/enum_names.h"

namespace Engine {
namespace {

template <class T>
int64_t Load(const void* value) {
  T number;
  std::memcpy(&number, value, sizeof(T));
  return static_cast<int64_t>(number);
}

template <class T, class N>
bool Store(void* value, N number) {
  // Compares by value across signs, so for `uint8_t` both -1 and 300 are refused, and the target
  // keeps its old bytes.
  if (!std::in_range<T>(number)) return false;
  const T stored = static_cast<T>(number);
  std::memcpy(value, &stored, sizeof(T));
  return true;
}

template <class N>
bool StoreAny(const TypeInfo& type, void* value, N number) {
  switch (type.size) {
    case 1: return type.isSigned ? Store<int8_t>(value, number) : Store<uint8_t>(value, number);
    case 2: return type.isSigned ? Store<int16_t>(value, number) : Store<uint16_t>(value, number);
    case 4: return type.isSigned ? Store<int32_t>(value, number) : Store<uint32_t>(value, number);
    default: return type.isSigned ? Store<int64_t>(value, number) : Store<uint64_t>(value, number);
  }
}

}  // namespace

int64_t LoadInt(const TypeInfo& type, const void* value) {
  switch (type.size) {
    case 1: return type.isSigned ? Load<int8_t>(value) : Load<uint8_t>(value);
    case 2: return type.isSigned ? Load<int16_t>(value) : Load<uint16_t>(value);
    case 4: return type.isSigned ? Load<int32_t>(value) : Load<uint32_t>(value);
    default: return Load<int64_t>(value);
  }
}

bool StoreInt(const TypeInfo& type, void* value, int64_t number) { return StoreAny(type, value, number); }
bool StoreUnsigned(const TypeInfo& type, void* value, uint64_t number) { return StoreAny(type, value, number); }

double LoadReal(const TypeInfo& type, const void* value) {
  return type.size == 4 ? *static_cast<const float*>(value) : *static_cast<const double*>(value);
}

void StoreReal(const TypeInfo& type, void* value, double number) {
  if (type.size == 4) *static_cast<float*>(value) = static_cast<float>(number);
  else *static_cast<double*>(value) = number;
}

void* InsertByName(const TypeInfo& map, void* value, const std::string& name) {
  if (map.key->kind == Kind::Text) return map.Map().insert(value, &name);

  // `key` is room for the widest key: `StoreInt` fills just the first `size` bytes, and `insert`
  // reads the key's type from the same address.
  int64_t number = 0, key = 0;
  if (map.key->kind == Kind::Enum) {
    auto found = ValueFromName(map.key->names(), name);
    if (!found) return nullptr;
    number = *found;
  } else {
    auto [end, problem] = std::from_chars(name.data(), name.data() + name.size(), number);
    // The whole name has to be a number: "12x" stops early and an empty name is an error, so
    // neither becomes a key.
    if (problem != std::errc() || end != name.data() + name.size()) return nullptr;
  }
  return StoreInt(*map.key, &key, number) ? map.Map().insert(value, &key) : nullptr;
}

std::string NameOfKey(const TypeInfo& map, const void* key) {
  if (map.key->kind == Kind::Text) return *static_cast<const std::string*>(key);
  const int64_t number = LoadInt(*map.key, key);
  if (map.key->kind == Kind::Enum)
    if (auto name = NameFromValue(map.key->names(), number); !name.empty()) return std::string(name);
  // Also reached by an enum value that has no name, which is then written in digits.
  return std::to_string(number);
}

}  // namespace Engine
