#pragma once

#include <boost/describe.hpp>

#include <memory>
#include <string>
#include <vector>

namespace Quarvel {

enum class PropertyType { Bool, Float, Image, Int, Template, String };
BOOST_DESCRIBE_ENUM(PropertyType, Bool, Float, Image, Int, Template, String)

/// A named value, kept as text, for whatever a record has no member for.
struct GenericPropertyData {
  std::string id;
  PropertyType type = PropertyType::Bool;
  std::string value;

  std::string ToString() const;

  BOOST_DESCRIBE_CLASS(GenericPropertyData, (), (id, type, value), (), ())
};

using GenericPropertyList = std::vector<std::shared_ptr<GenericPropertyData>>;

/// Reads and writes properties by id. One that is missing is put into the list, by reading too.
class GenericPropertyListExtensions {
 public:
  static int GetIndexOrCreate(GenericPropertyList& list, const std::string& id, PropertyType type,
                              const std::string& otherwise);
  /// Only the text "true" is true.
  static bool GetBoolProperty(GenericPropertyList& list, const std::string& id);
  /// 0 for a text that is no number.
  static float GetIntProperty(GenericPropertyList& list, const std::string& id);
  static float GetFloatProperty(GenericPropertyList& list, const std::string& id);
  static std::string GetStringProperty(GenericPropertyList& list, const std::string& id);
  static std::string GetImageProperty(GenericPropertyList& list, const std::string& id) {
    return GetStringProperty(list, id);
  }
  static void SetProperty(GenericPropertyList& list, const std::string& id, bool value);
  /// One that is there keeps its type.
  static void SetProperty(GenericPropertyList& list, const std::string& id, PropertyType type,
                          const std::string& value);
};

}  // namespace Quarvel
