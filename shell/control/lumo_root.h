#pragma once

#include <string>
#include <string_view>

#include "engine/inject/context.h"

namespace RezeZedi {

/// The way into the game's context for code that is no view: what it binds is seen by every view of the game.
/// Without a name a binding is the unnamed one of its type.
class LumoRoot {
 public:
  /// None before the contexts stand.
  static Engine::Context* Context();

  /// Made when it is first asked for. `LumoRoot::GetInstance<DIYConfigData>()->...`
  template <class T>
  static Inject<T> GetInstance(std::string_view name = {}) {
    return NeedContext().Get<T>(name);
  }

  template <class T>
  static void Bind(const std::string& name = {}) {
    NeedContext().Bind<T>().ToSingleton().Named(name);
  }
  template <class T, class U>
  static void BindType(const std::string& name = {}) {
    NeedContext().Bind<T>().template To<U>().ToSingleton().Named(name);
  }
  template <class T, class V>
  static void BindValue(V&& value, const std::string& name = {}) {
    NeedContext().Bind<T>().ToValue(std::forward<V>(value)).Named(name);
  }
  template <class T>
  static void Unbind(std::string_view name = {}) {
    NeedContext().Unbind<T>(name);
  }
  /// A new command runs at every dispatch.
  template <class S, class C>
  static void BindCommand(const std::string& name = {}) {
    NeedContext().On<S>(name).template Run<C>();
  }

  // The same, but an earlier binding stays.
  template <class T>
  static void StuffBind(const std::string& name = {}) {
    NeedContext().BindIfMissing<T>().ToSingleton().Named(name);
  }
  template <class T, class U>
  static void StuffBindType(const std::string& name = {}) {
    NeedContext().BindIfMissing<T>().template To<U>().ToSingleton().Named(name);
  }
  template <class T, class V>
  static void StuffBindValue(V&& value, const std::string& name = {}) {
    NeedContext().BindIfMissing<T>().ToValue(std::forward<V>(value)).Named(name);
  }

 private:
  static Engine::Context& NeedContext();
};

}  // namespace RezeZedi
