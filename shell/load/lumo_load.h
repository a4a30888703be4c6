#pragma once

#include <string_view>

#include "engine/world/object.h"

namespace RezeZedi {

/// Makes objects from templates. Templates come out of a bundle when one holds them.
class LumoLoad {
 public:
  /// None when there is no such template. The copy keeps nothing of the template's pose, its values as the parent sees
  /// them, or its place in the world.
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
  static Engine::Object& InstantiateOrCreate(std::string_view path, Engine::Object* parent = nullptr);
  template <class T>
  static T& InstantiateOrCreate(std::string_view path, Engine::Object* parent = nullptr) {
    return InstantiateOrCreate(path, parent).template GetOrAdd<T>();
  }

  /// The first such component of an object or below it, or else a new one on the object itself.
  template <class T>
  static T& GetOrAddComponentInChildren(Engine::Object& object, bool inactiveToo = false) {
    auto* found = object.GetInChildren<T>(inactiveToo);
    return found ? *found : object.Add<T>();
  }
};

}  // namespace RezeZedi
