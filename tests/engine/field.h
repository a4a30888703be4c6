#pragma once

#include "engine/classes/class_info.h"

/// A field that content fills, by its name, also where nobody else may reach it.
template <class T, class C>
T& FieldOf(C& object, std::string_view name) {
  return *static_cast<T*>(object.GetClass().FindField(name)->In(&object));
}
