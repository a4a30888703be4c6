#pragma once

#include <functional>
#include <string>
#include <vector>

#include "framework/views/game_view.h"
#include "shell/state/lumo_root.h"

namespace RezeZedi {

/// A feature of the game, on an object of its own. When it is added it binds its signals and data, makes its objects
/// and adds the modules that it needs. Its bindings and those modules go with it; the Clean phases are for the rest.
///
/// Overrides of the Init phases call the base first, those of the Clean phases last.
class LumoModuleBase : public Quarvel::GameView {
 public:
  /// Empty for the only one of its kind.
  const std::string& ID() const { return id; }
  void Init(const std::string& moduleId);
  void Clean();

 protected:
  virtual void InitSignals() {}
  virtual void CleanSignals() {}
  virtual void InitDatas() {}
  virtual void CleanDatas() {}
  virtual void InitObjects() {}
  virtual void CleanObjects() {}
  virtual void InitSubModules() {}
  virtual void CleanSubModules() {}
  // Each follows its Init phase and binds defaults where nothing is bound yet, so that an earlier module wins.
  virtual void StuffSignals() {}
  virtual void StuffDatas() {}
  virtual void StuffObjects() {}
  virtual void StuffSubModules() {}

  // Bindings in the game's context, under the module's id.
  template <class T>
  void Bind() {
    bindings.push_back(LumoRoot::NeedContext().Bind<T>().ToSingleton().Named(id).Undoable());
  }
  template <class T, class U>
  void BindType() {
    bindings.push_back(LumoRoot::NeedContext().Bind<T>().template To<U>().ToSingleton().Named(id).Undoable());
  }
  template <class T, class V>
  void BindValue(V&& value) {
    bindings.push_back(LumoRoot::NeedContext().Bind<T>().ToValue(std::forward<V>(value)).Named(id).Undoable());
  }
  /// A new command runs at every dispatch.
  template <class S, class C>
  void BindCommand() {
    bindings.push_back(LumoRoot::NeedContext().On<S>().template Run<C>().Undoable());
  }
  // Defaults: an earlier binding stays, and these outlive the module.
  template <class T>
  void StuffBind() {
    LumoRoot::NeedContext().BindIfMissing<T>().ToSingleton().Named(id);
  }
  template <class T, class U>
  void StuffBindType() {
    LumoRoot::NeedContext().BindIfMissing<T>().template To<U>().ToSingleton().Named(id);
  }
  template <class T, class V>
  void StuffBindValue(V&& value) {
    LumoRoot::NeedContext().BindIfMissing<T>().ToValue(std::forward<V>(value)).Named(id);
  }

  // Modules that this one needs stand beside it. Who calls these includes lumo_module_container.h.
  template <class T, class U = T>
  T* BindSubModule(std::string_view assetPath = {}, const std::string& moduleId = {});

 private:
  friend class LumoModuleContainer;

  std::string id;
  /// Each takes one of them away again.
  std::vector<std::function<void()>> bindings, subModules;

  BOOST_DESCRIBE_CLASS(LumoModuleBase, (Quarvel::GameView), (), (), ())
};

}  // namespace RezeZedi
