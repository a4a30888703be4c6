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

  /// A module that this one needs stands beside it: a new U, registered as a T. See `LumoModuleContainer::AddModule`.
  template <class T, class U = T>
  T* BindSubModule(std::string_view assetPath = {}, const std::string& moduleId = {}) {
    return static_cast<T*>(BindSubModule(Kind::Of<T>(), Engine::ClassOf<U>(), assetPath, moduleId));
  }

 private:
  friend class LumoModuleContainer;

  /// The type under which a module stands, and how the context knows it by that type.
  struct Kind {
    const Engine::ClassInfo& type;
    /// Gives what undoes it.
    std::function<void()> (*bind)(LumoModuleBase& module, const std::string& id);

    template <class T>
    static Kind Of() {
      return {Engine::ClassOf<T>(), [](LumoModuleBase& module, const std::string& id) {
                return LumoRoot::NeedContext().Bind<T>().ToValue(static_cast<T*>(&module)).Named(id).Undoable();
              }};
    }
  };
  LumoModuleBase* BindSubModule(const Kind& kind, const Engine::ClassInfo& moduleType, std::string_view assetPath,
                                const std::string& moduleId);

  std::string id;
  /// Each takes one of them away again.
  std::vector<std::function<void()>> bindings, subModules;

  BOOST_DESCRIBE_CLASS(LumoModuleBase, (Quarvel::GameView), (), (), ())
};

}  // namespace RezeZedi
