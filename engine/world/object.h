#pragma once

#include <glm/glm.hpp>
#include <glm/gtc/quaternion.hpp>

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/classes/class_info.h"
#include "engine/world/component.h"

namespace Engine {

class Scene;
class World;

/// What an object keeps when its parent changes: nothing (its local pose is reset), its local values, or its place
/// in the world.
enum class Keep { Nothing, Local, World };

/// A node of the scene: a name, a pose, children in order and components in order.
class Object final : public Thing {
 public:
  explicit Object(std::string name = "") : name(std::move(name)) {}
  ~Object() override;

  std::string name;
  std::string tag;
  int layer = 0;
  void SetLayerOfAll(int value);

  /// "Canvas/Panel/Button", for logs and look-ups.
  std::string Path() const;
  World& GetWorld() const;
  Scene* GetScene() const;
  /// Inert: part of a template, no hook of it ever runs.
  bool IsTemplate() const { return world == nullptr; }

  // Active.
  bool IsActive() const { return active; }
  bool IsActiveInScene() const;
  void SetActive(bool value);

  // The tree.
  Object* Parent() const { return parent; }
  /// None as parent puts it at its scene's root.
  void SetParent(Object* newParent, Keep keep = Keep::World);
  const std::vector<std::shared_ptr<Object>>& Children() const { return children; }
  int ChildCount() const { return static_cast<int>(children.size()); }
  Object* Child(int index) const;
  int SiblingIndex() const;
  /// Too large is last; last is drawn on top.
  void SetSiblingIndex(int index);
  bool IsBelow(const Object& other) const;
  /// A child by name or by path "a/b"; inactive ones too.
  Object* Find(std::string_view path) const;
  /// Itself and all below, depth first, in order. Return false to skip what is below an object.
  void Visit(const std::function<bool(Object&)>& visitor);

  // Components. Those whose end was asked for are passed over.
  template <class T>
  T& Add();
  Component& Add(const ClassInfo& type);
  template <class T>
  T& GetOrAdd() {
    auto* found = Get<T>();
    return found ? *found : Add<T>();
  }
  /// T may be a class or an interface.
  template <class T>
  T* Get() const;
  template <class T>
  std::vector<T*> GetAll() const;
  template <class T>
  T* GetInChildren(bool inactiveToo = false) const;
  template <class T>
  std::vector<T*> GetAllInChildren(bool inactiveToo = false) const;
  template <class T>
  T* GetInParents() const;
  const std::vector<std::shared_ptr<Component>>& Components() const { return components; }

  // The pose.
  const glm::vec3& LocalPosition() const { return localPosition; }
  const glm::quat& LocalRotation() const { return localRotation; }
  const glm::vec3& LocalScale() const { return localScale; }
  void SetLocalPosition(const glm::vec3& value);
  void SetLocalRotation(const glm::quat& value);
  void SetLocalScale(const glm::vec3& value);
  glm::vec3 Position() const { return glm::vec3(WorldMatrix()[3]); }
  glm::quat Rotation() const;
  glm::vec3 WorldScale() const;
  void SetPosition(const glm::vec3& value);
  void SetRotation(const glm::quat& value);
  /// Degrees; turned about z, then x, then y. The stored form of every rotation.
  glm::vec3 LocalAngles() const;
  glm::vec3 Angles() const;
  void SetLocalAngles(const glm::vec3& degrees);
  void SetAngles(const glm::vec3& degrees);
  glm::vec3 Forward() const { return Rotation() * glm::vec3(0, 0, 1); }
  glm::vec3 Up() const { return Rotation() * glm::vec3(0, 1, 0); }
  glm::vec3 Right() const { return Rotation() * glm::vec3(1, 0, 0); }
  const glm::mat4& WorldMatrix() const;
  glm::vec3 ToWorld(const glm::vec3& local) const { return glm::vec3(WorldMatrix() * glm::vec4(local, 1)); }
  glm::vec3 ToLocal(const glm::vec3& worldPoint) const;
  /// Changes with every change of its place in the world; for whoever caches what depends on it.
  unsigned PoseVersion() const;

 private:
  friend class Component;
  friend class LifeCycle;
  friend class World;
  friend class Scenes;

  void PoseChanged();
  void SetScene(World* newWorld, Scene* newScene);
  template <class T>
  void Collect(std::vector<T*>& found, bool inactiveToo, bool firstOnly) const;
  std::vector<std::shared_ptr<Object>>* Siblings() const;

  World* world = nullptr;
  Scene* scene = nullptr;
  Object* parent = nullptr;
  std::vector<std::shared_ptr<Object>> children;
  std::vector<std::shared_ptr<Component>> components;
  bool active = true;
  bool keptAlive = false;

  glm::vec3 localPosition{0}, localScale{1};
  glm::quat localRotation{1, 0, 0, 0};
  mutable glm::mat4 worldMatrix{1};
  mutable bool poseStale = true;
  mutable unsigned poseVersion = 0;
};

template <class T>
T& Object::Add() {
  return static_cast<T&>(Add(ClassOf<T>()));
}

template <class T>
T* Object::Get() const {
  for (auto& component : components)
    if (!component->IsGone())
      if (auto* found = dynamic_cast<T*>(component.get())) return found;
  return nullptr;
}

template <class T>
std::vector<T*> Object::GetAll() const {
  std::vector<T*> found;
  for (auto& component : components)
    if (!component->IsGone())
      if (auto* one = dynamic_cast<T*>(component.get())) found.push_back(one);
  return found;
}

template <class T>
void Object::Collect(std::vector<T*>& found, bool inactiveToo, bool firstOnly) const {
  if (IsGone() || (!active && !inactiveToo)) return;
  for (auto& component : components) {
    if (component->IsGone()) continue;
    if (auto* one = dynamic_cast<T*>(component.get())) {
      found.push_back(one);
      if (firstOnly) return;
    }
  }
  for (auto& child : children) {
    child->Collect(found, inactiveToo, firstOnly);
    if (firstOnly && !found.empty()) return;
  }
}

template <class T>
T* Object::GetInChildren(bool inactiveToo) const {
  std::vector<T*> found;
  Collect(found, inactiveToo, true);
  return found.empty() ? nullptr : found.front();
}

template <class T>
std::vector<T*> Object::GetAllInChildren(bool inactiveToo) const {
  std::vector<T*> found;
  Collect(found, inactiveToo, false);
  return found;
}

template <class T>
T* Object::GetInParents() const {
  for (auto* at = this; at; at = at->parent)
    if (auto* found = at->Get<T>()) return found;
  return nullptr;
}

template <class T>
T* Component::Get() const {
  return GetObject().Get<T>();
}
template <class T>
T* Component::GetInChildren(bool inactiveToo) const {
  return GetObject().GetInChildren<T>(inactiveToo);
}
template <class T>
T* Component::GetInParents() const {
  return GetObject().GetInParents<T>();
}

}  // namespace Engine
