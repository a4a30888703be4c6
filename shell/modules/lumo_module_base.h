#pragma once

#include <string>

#include "framework/views/game_view.h"
#include "shell/control/lumo_root.h"

namespace RezeZedi {

/// A feature of the game, on an object of its own. When it is added it binds its signals and data, makes its objects
/// and adds the modules that it needs; when it is removed it undoes all that backwards.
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

  // Bindings under the module's id.
  template <class T>
  void Bind() {
    LumoRoot::Bind<T>(id);
  }
  template <class T, class U>
  void BindType() {
    LumoRoot::BindType<T, U>(id);
  }
  template <class T, class V>
  void BindValue(V&& value) {
    LumoRoot::BindValue<T>(std::forward<V>(value), id);
  }
  template <class T>
  void Unbind() {
    LumoRoot::Unbind<T>(id);
  }
  template <class S, class C>
  void BindCommand() {
    LumoRoot::BindCommand<S, C>();
  }
  template <class T>
  void StuffBind() {
    LumoRoot::StuffBind<T>(id);
  }
  template <class T, class U>
  void StuffBindType() {
    LumoRoot::StuffBindType<T, U>(id);
  }
  template <class T, class V>
  void StuffBindValue(V&& value) {
    LumoRoot::StuffBindValue<T>(std::forward<V>(value), id);
  }

  // Modules that this one needs stand beside it. Who calls these includes lumo_module_container.h.
  template <class T, class U = T>
  T* BindSubModule(std::string_view assetPath = {}, const std::string& moduleId = {});
  template <class T>
  void UnbindSubModule(const std::string& moduleId = {});

 private:
  std::string id;

  BOOST_DESCRIBE_CLASS(LumoModuleBase, (Quarvel::GameView), (), (), ())
};

}  // namespace RezeZedi
