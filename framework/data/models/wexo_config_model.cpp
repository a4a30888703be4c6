/*
 * Takes the bindings from the config row "Bindings" and formats them for the log.
 */
#include "framework/data/models/wexo_config_model.h"

#include <fmt/ranges.h>

#include "framework/util/string_extensions.h"

namespace Quarvel {

std::string BindingData::ToString() const {
  // Doubled braces print as single ones, as in { Bind:A, To:B, Options:x,y }.
  return fmt::format("{{ Bind:{}, To:{}, Options:{} }}", Bind, To, fmt::join(Options, ","));
}

std::string WexoConfigData::ToLogString() const { return "WexoConfigData: Bindings:" + ArrayString(bindings); }

const std::vector<std::shared_ptr<BindingData>>& WexoConfigModel::GetBindings() const {
  // Static because a reference is returned, and a local list would be gone by then.
  static const std::vector<std::shared_ptr<BindingData>> none;
  const auto config = Find(configs, "Bindings");
  return config ? config->bindings : none;
}

}  // namespace Quarvel
