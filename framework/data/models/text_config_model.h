#pragma once

#include "framework/data/config_model.h"
#include "framework/data/models/settings_state_model.h"

namespace Quarvel {

struct TextConfigData : IConfigData {
  std::string id, key, value, lang;

  std::string GetTableName() const override { return "text_config"; }
  std::string GetId() const override { return id; }
  std::string ToLogString() const override;

  BOOST_DESCRIBE_CLASS(TextConfigData, (IConfigData), (id, key, value, lang), (), ())
};

/// Texts that the server may change, in the player's language.
class TextConfigModel : public ConfigModel<TextConfigData> {
 public:
  /// Empty when there is none in this language.
  std::string GetText(const std::string& key) const;

 private:
  Inject<SettingsStateModel> settings;
};

}  // namespace Quarvel
