#pragma once

#include <string>

#include "framework/config/data_element.h"

namespace RezeZedi {

/// Values by key, kept as JSON text in one member of a saved record. What is missing reads as false, 0 or the empty
/// text.
class RecordBag {
 public:
  explicit RecordBag(const std::string& json);

  bool HasKey(const std::string& key) const { return values.ContainsKey(key); }
  bool GetBool(const std::string& key) const { return HasKey(key) && values[key].ToBool(); }
  int GetInt(const std::string& key) const { return HasKey(key) ? values[key].ToInt() : 0; }
  float GetFloat(const std::string& key) const { return HasKey(key) ? values[key].ToFloat() : 0; }
  std::string GetString(const std::string& key) const { return HasKey(key) ? values[key].ToText() : ""; }

  void Set(const std::string& key, Quarvel::Data::DataElement value) { values.Set(key, std::move(value)); }
  std::string ToText() const { return values.ToText(); }

 private:
  Quarvel::Data::DataElement values;
};

}  // namespace RezeZedi
