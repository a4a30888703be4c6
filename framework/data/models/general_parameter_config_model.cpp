/*
 * Reads settings that are stored as text. Each getter asks ValueOf for the row with the right id
 * and type, then turns its text into the wanted kind of value. The caller's default comes back
 * both when ValueOf finds nothing and when the text can't be parsed.
 */
#include "framework/data/models/general_parameter_config_model.h"

#include <regex>

#include "framework/util/parse.h"

namespace Quarvel {

std::string GeneralParameterConfigData::ToLogString() const {
  return fmt::format("GeneralParameterConfigData: Id:{}, Type:{}, Value:{}, Description:{}", id, type, value,
                     description);
}

// The type must match to the letter. The result points at the row's own text rather than at a
// copy, so it is good only as long as that row lives.
const std::string* GeneralParameterConfigModel::ValueOf(const std::string& id, std::string_view getter,
                                                        std::string_view type) const {
  const auto parameter = Find(configs, id);
  if (parameter && parameter->type == type) return &parameter->value;
  CoreLogger::LogWarning(
      loggerModule, parameter ? fmt::format("{}: called for id=\"{}\" that stored as type={}. Returning default value.",
                                            getter, id, parameter->type)
                              : fmt::format("{}: id=\"{}\" not found. Returning default value.", getter, id));
  return nullptr;
}

std::string GeneralParameterConfigModel::GetString(const std::string& id, const std::string& otherwise) const {
  const auto* value = ValueOf(id, "GetString", "string");
  return value ? *value : otherwise;
}

int GeneralParameterConfigModel::GetInt(const std::string& id, int otherwise) const {
  const auto* value = ValueOf(id, "GetInt", "int");
  return value ? ParseNumber<int>(*value).value_or(otherwise) : otherwise;
}

float GeneralParameterConfigModel::GetFloat(const std::string& id, float otherwise) const {
  const auto* value = ValueOf(id, "GetFloat", "float");
  // "1,250.5" is meant as it looks; "1,5" may be one and a half, or a mistake.
  static const std::regex thousands(",(\\d{3})(?!\\d)");
  // Drops a comma only before exactly three digits: "1,234,567" becomes "1234567", while "1,5" and
  // "1,2345" go to the parser unchanged. The pattern is static because building a regex is costly.
  return value ? ParseNumber<float>(std::regex_replace(*value, thousands, "$1")).value_or(otherwise) : otherwise;
}

bool GeneralParameterConfigModel::GetBool(const std::string& id, bool otherwise) const {
  const auto* value = ValueOf(id, "GetBool", "bool");
  return value ? ParseBool(*value).value_or(otherwise) : otherwise;
}

}  // namespace Quarvel
