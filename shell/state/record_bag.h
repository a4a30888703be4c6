#pragma once

#include <string>

#include "framework/config/data_element.h"

namespace RezeZedi {

/// Values by key, kept as JSON text in one member of a saved record. What is missing, or can't be understood as what is
/// asked for, reads as false, 0 or the empty text.
class RecordBag {
 public:
  RecordBag() = default;
  /// Elements are shared, but a copy of the bag is one of its own.
  RecordBag(const RecordBag& other) { values.Merge(other.values); }
  RecordBag& operator=(RecordBag other) {
    std::swap(values, other.values);
    return *this;
  }

  // How records hold it. What is no bag leaves the values as they are.
  friend std::string ToText(const RecordBag& bag) { return bag.values.Count() > 0 ? bag.values.ToText() : ""; }
  friend bool FromText(std::string_view json, RecordBag& bag);

  bool HasKey(const std::string& key) const { return values.ContainsKey(key); }
  bool GetBool(const std::string& key) const { return Get(key, &Quarvel::Data::DataElement::ToBool); }
  int GetInt(const std::string& key) const { return Get(key, &Quarvel::Data::DataElement::ToInt); }
  float GetFloat(const std::string& key) const { return Get(key, &Quarvel::Data::DataElement::ToFloat); }
  std::string GetString(const std::string& key) const { return Get(key, &Quarvel::Data::DataElement::ToText); }

  void Set(const std::string& key, Quarvel::Data::DataElement value) { values.Set(key, std::move(value)); }

 private:
  template <class T>
  T Get(const std::string& key, T (Quarvel::Data::DataElement::*as)() const) const {
    try {
      return HasKey(key) ? (values[key].*as)() : T();
    } catch (const Quarvel::Data::ConversionError&) {
      return T();
    }
  }

  Quarvel::Data::DataElement values = Quarvel::Data::DataObject();
};

}  // namespace RezeZedi
