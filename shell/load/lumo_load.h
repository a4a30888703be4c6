#pragma once

#include <string_view>

#include "engine/world/object.h"

namespace RezeZedi {

/// Makes objects from templates, and puts them somewhere. Templates come out of a bundle when one holds them.
class LumoLoad {
 public:
  static void SetParent(Engine::Object& object, Engine::Object* parent, Engine::Keep keep = Engine::Keep::Nothing) {
    object.SetParent(parent, keep);
  }

  /// None when there is no such template.
  static Engine::Object* Instantiate(std::string_view path, Engine::Object* parent = nullptr,
                                     Engine::Keep keep = Engine::Keep::Nothing);
  /// The copy's component; none when it has none.
  template <class T>
  static T* Instantiate(std::string_view path, Engine::Object* parent = nullptr,
                        Engine::Keep keep = Engine::Keep::Nothing) {
    auto* object = Instantiate(path, parent, keep);
    return object ? object->Get<T>() : nullptr;
  }
  /// A new empty object when there is no such template.
  static Engine::Object& InstantiateOrCreate(std::string_view path, Engine::Object* parent = nullptr,
                                             Engine::Keep keep = Engine::Keep::Nothing);
  template <class T>
  static T& InstantiateOrCreate(std::string_view path, Engine::Object* parent = nullptr,
                                Engine::Keep keep = Engine::Keep::Nothing) {
    return InstantiateOrCreate(path, parent, keep).template GetOrAdd<T>();
  }

  static Engine::Component& GetOrAddComponent(const Engine::ClassInfo& type, Engine::Object& object);
  /// On the object or below it; added to the object itself when there is none.
  template <class T>
  static T& GetOrAddComponentInChildren(Engine::Object& object, bool inactiveToo = false) {
    auto* found = object.GetInChildren<T>(inactiveToo);
    return found ? *found : object.Add<T>();
  }
};

}  // namespace RezeZedi
