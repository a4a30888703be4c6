#pragma once

#include <string_view>

#include "engine/inject/context.h"

namespace RezeZedi {

/// The way into the game's context for code that is no view: what it binds is seen by every view of the game.
class LumoRoot {
 public:
  /// None before the contexts stand.
  static Engine::Context* Context();
  /// The same, where nothing works without it.
  static Engine::Context& NeedContext();

  /// Made when it is first asked for. `LumoRoot::GetInstance<DIYConfigData>()->...`
  template <class T>
  static Inject<T> GetInstance(std::string_view name = {}) {
    return NeedContext().Get<T>(name);
  }
};

}  // namespace RezeZedi
