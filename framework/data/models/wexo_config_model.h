#pragma once

#include "engine/classes/nullable.h"
#include "framework/data/config_model.h"

namespace Quarvel {

/// Which class serves an interface: `{"Bind": ..., "To": ..., "Options": ["ToSingleton", "CrossContext"]}`.
struct BindingData {
  std::string Bind, To;
  std::vector<std::string> Options;

  std::string ToString() const;

  BOOST_DESCRIBE_CLASS(BindingData, (), (Bind, To, Options), (), ())
};

struct WexoConfigData : IConfigData {
  std::string id;
  Engine::Nullable<std::vector<std::shared_ptr<BindingData>>> bindings;

  std::string GetTableName() const override { return "wexo_config"; }
  std::string GetId() const override { return id; }
  std::string ToLogString() const override;

  BOOST_DESCRIBE_CLASS(WexoConfigData, (IConfigData), (id, bindings), (), ())
};

/// The services that the game is configured to use.
class WexoConfigModel : public ConfigModel<WexoConfigData> {
 public:
  /// The model's own list.
  const std::vector<std::shared_ptr<BindingData>>& GetBindings() const;
};

}  // namespace Quarvel
