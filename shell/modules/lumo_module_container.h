#pragma once

#include <concepts>
#include <map>
#include <string>
#include <string_view>

#include "engine/classes/class_info.h"
#include "engine/classes/type_info.h"
#include "engine/world/object.h"
#include "shell/modules/lumo_module_base.h"

namespace RezeZedi {

/// Adds, finds and removes modules, by their type and an id. Each type holds one module without an id.
class LumoModuleContainer : public Quarvel::GameView {
 public:
  /// A new module U, registered as a T: on a copy of the template at the path, or on a new object. None when there is
  /// one already, or when it could not set itself up.
  template <class T, class U = T>
  T* AddModule(std::string_view assetPath = {}, const std::string& moduleId = {}) {
    return AddModule<T>(&Engine::ClassOf<U>(), assetPath, moduleId);
  }
  /// For a class that is known only at run time; none means T. Deduced, so that `{}` is always an empty path.
  template <class T>
  T* AddModule(std::same_as<const Engine::ClassInfo*> auto moduleType, std::string_view assetPath,
               const std::string& moduleId = {}) {
    return static_cast<T*>(AddNew(Kind::Of<T>(), moduleType ? *moduleType : Engine::ClassOf<T>(), assetPath, moduleId));
  }
  /// One that stands already.
  template <class T>
  T* AddModule(T& module, const std::string& moduleId = {}) {
    return static_cast<T*>(Add(Kind::Of<T>(), module, moduleId));
  }
  template <class T>
  T* GetModule(const std::string& moduleId = {}) const {
    return static_cast<T*>(Find(Kind::Of<T>(), moduleId));
  }
  template <class T>
  void RemoveModule(const std::string& moduleId = {}) {
    Remove(Kind::Of<T>(), moduleId);
  }

 private:
  friend class LumoModuleBase;
  using Kind = LumoModuleBase::Kind;

  LumoModuleBase* AddNew(const Kind& kind, const Engine::ClassInfo& moduleType, std::string_view assetPath,
                         const std::string& id);
  LumoModuleBase* Add(const Kind& kind, LumoModuleBase& module, const std::string& id);
  LumoModuleBase* Find(const Kind& kind, const std::string& id) const;
  void Remove(const Kind& kind, const std::string& id);

  std::map<std::pair<const Engine::ClassInfo*, std::string>, Ref<LumoModuleBase>> modules;

  BOOST_DESCRIBE_CLASS(LumoModuleContainer, (Quarvel::GameView), (), (), ())
};

}  // namespace RezeZedi
