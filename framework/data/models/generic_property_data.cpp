/*
 * Keeps typed properties as text in a list and finds them by id. Getters and setters share
 * GetIndexOrCreate, which appends a missing property, so a read can make the list longer. The type
 * counts only when a property is created; one that exists is found by id alone and read as the
 * getter sees fit.
 */
#include "framework/data/models/generic_property_data.h"

#include <algorithm>

#include "engine/classes/enum_names.h"
#include "framework/util/parse.h"

namespace Quarvel {

std::string GenericPropertyData::ToString() const {
  return fmt::format("[GenericPropertyData: Id={}, Type={}, Value={}]", id, Engine::NameOf(type), value);
}

using Properties = GenericPropertyListExtensions;

int Properties::GetIndexOrCreate(GenericPropertyList& list, const std::string& id, PropertyType type,
                                 const std::string& otherwise) {
  const auto found = std::ranges::find(list, id, &GenericPropertyData::id);
  // Taken before the push_back, which may invalidate the iterator. For a missing id it equals the
  // old size, which is where the new element lands: in a list of three, 3.
  const int index = static_cast<int>(found - list.begin());
  if (found == list.end())
    list.push_back(std::make_shared<GenericPropertyData>(GenericPropertyData{id, type, otherwise}));
  return index;
}

bool Properties::GetBoolProperty(GenericPropertyList& list, const std::string& id) {
  // The comparison is exact, so the "False" that is stored for a missing property reads as false.
  return list[GetIndexOrCreate(list, id, PropertyType::Bool, "False")]->value == "true";
}

float Properties::GetIntProperty(GenericPropertyList& list, const std::string& id) {
  return ParseNumber<float>(list[GetIndexOrCreate(list, id, PropertyType::Int, "0")]->value).value_or(0);
}

float Properties::GetFloatProperty(GenericPropertyList& list, const std::string& id) {
  return ParseNumber<float>(list[GetIndexOrCreate(list, id, PropertyType::Float, "0")]->value).value_or(0);
}

std::string Properties::GetStringProperty(GenericPropertyList& list, const std::string& id) {
  return list[GetIndexOrCreate(list, id, PropertyType::String, "")]->value;
}

void Properties::SetProperty(GenericPropertyList& list, const std::string& id, bool value) {
  SetProperty(list, id, PropertyType::Bool, value ? "true" : "false");
}

void Properties::SetProperty(GenericPropertyList& list, const std::string& id, PropertyType type,
                             const std::string& value) {
  // A new property already has the value; the assignment is for one that was there before.
  list[GetIndexOrCreate(list, id, type, value)]->value = value;
}

}  // namespace Quarvel
