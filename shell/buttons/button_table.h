#pragma once

#include <functional>
#include <type_traits>
#include <utility>
#include <vector>

#include "shell/buttons/button_signals.h"

namespace RezeZedi {

/// What the buttons of a scene or a pop-up do: `buttons.On("btnMapSettings", [this] { ShowSettings(); });`
class ButtonTable {
 public:
  /// By id or by key. The last word counts, so that a scene may change what its base has said. The action may take the
  /// button.
  template <class F>
  void On(LumoUIButtonIDProperty who, F action) {
    if constexpr (std::is_invocable_v<F&, LumoUINormalButton&>) Set(std::move(who), std::move(action));
    else Set(std::move(who), [action = std::move(action)](LumoUINormalButton&) { action(); });
  }
  void Run(LumoUINormalButton& button) const;

 private:
  using Action = std::function<void(LumoUINormalButton&)>;
  void Set(LumoUIButtonIDProperty who, Action action);

  std::vector<std::pair<LumoUIButtonIDProperty, Action>> actions;
};

}  // namespace RezeZedi
