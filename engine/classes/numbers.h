#pragma once

#include <cstdint>

#include "engine/classes/type_info.h"

namespace Engine {

// Whole numbers and enums of any size, as the class table knows them.
int64_t LoadInt(const TypeInfo& type, const void* value);
/// False when the number does not fit.
bool StoreInt(const TypeInfo& type, void* value, int64_t number);
bool StoreUnsigned(const TypeInfo& type, void* value, uint64_t number);
double LoadReal(const TypeInfo& type, const void* value);
void StoreReal(const TypeInfo& type, void* value, double number);

/// A map's key from its name: text, a number, or the name of an enum's value. None when it is no such key.
void* InsertByName(const TypeInfo& map, void* value, const std::string& name);
std::string NameOfKey(const TypeInfo& map, const void* key);

/// Bytes of one number in a vector.
inline void* VectorPart(const TypeInfo& vector, void* value, int index) {
  return static_cast<char*>(value) + index * vector.item->size;
}

}  // namespace Engine
