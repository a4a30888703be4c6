#pragma once

#include "framework/data/config_model.h"

namespace Quarvel {

/// A named setting of the game; its type says how the value is read.
struct GeneralParameterConfigData : IConfigData {
  std::string id, type, value, description;

  std::string GetTableName() const override { return "general_parameter_config"; }
  std::string GetId() const override { return id; }
  std::string ToLogString() const override;

  BOOST_DESCRIBE_CLASS(GeneralParameterConfigData, (IConfigData), (id, type, value, description), (), ())
};

/// Settings by id. What is missing, of another type or can't be read gives the default.
class GeneralParameterConfigModel : public ConfigModel<GeneralParameterConfigData> {
 public:
  std::string GetString(const std::string& id, const std::string& otherwise) const;
  int GetInt(const std::string& id, int otherwise) const;
  float GetFloat(const std::string& id, float otherwise) const;
  bool GetBool(const std::string& id, bool otherwise) const;

 private:
  /// None, and a warning, when there is no row of that id and type.
  const std::string* ValueOf(const std::string& id, std::string_view getter, std::string_view type) const;
};

}  // namespace Quarvel
