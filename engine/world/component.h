#pragma once

#include <boost/describe.hpp>

#include "engine/world/ref.h"
#include "engine/world/routine.h"

namespace Engine {

class Camera;
class ClassInfo;
class Object;
class Overlay;
class World;
enum class Keep;

/// A part of an object. Hooks are public, and only those that a class overrides are ever called.
class Component : public Thing {
 public:
  // Hooks, in the order in which a life goes through them.
  virtual void OnCreate() {}
  virtual void OnEnable() {}
  virtual void OnStart() {}
  virtual void OnUpdate() {}
  virtual void OnLateUpdate() {}
  virtual void OnDisable() {}
  virtual void OnDestroy() {}
  /// Its object hangs somewhere else now; on a fresh copy it comes before `OnCreate`.
  virtual void OnParentChanged(Keep /*keep*/) {}

  // Told to all living components.
  virtual void OnLevelLoaded(int /*sceneIndex*/) {}
  virtual void OnFocus(bool /*focused*/) {}
  virtual void OnPause(bool /*paused*/) {}
  virtual void OnQuit() {}
  /// After a camera on this object has drawn its picture.
  virtual void OnCameraDrawn(Camera&) {}
  /// Immediate drawing over the finished picture.
  virtual void OnOverlay(Overlay&) {}

  /// The object it belongs to; set before `OnCreate`.
  Object& GetObject() const;
  World& GetWorld() const;
  const ClassInfo& GetClass() const { return *info; }

  bool IsEnabled() const { return enabled; }
  void SetEnabled(bool value);
  /// Enabled, and its object active in the scene.
  bool IsLive() const;

  /// Short for the same questions to the object.
  template <class T>
  T* Get() const;
  template <class T>
  T* GetInChildren(bool inactiveToo = false) const;
  template <class T>
  T* GetInParents() const;

  /// Runs the first step at once. The routine stops when the object is deactivated or destroyed.
  RoutineHandle StartRoutine(Routine routine);
  void StopRoutines();

 private:
  friend class Object;
  friend class LifeCycle;
  friend class World;
  friend class HookList;
  friend class Routines;

  Object* object = nullptr;
  const ClassInfo* info = nullptr;
  bool enabled = true;
  bool created = false, awake = false, started = false;
  int updateSlot = -1, lateSlot = -1, overlaySlot = -1;
  int routineCount = 0;
  /// Whoever still holds an ended component may ask it for its object.
  std::shared_ptr<Object> lastObject;

  BOOST_DESCRIBE_CLASS(Component, (), (), (), ())
};

}  // namespace Engine
