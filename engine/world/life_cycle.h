#pragma once

#include <functional>
#include <memory>
#include <string_view>
#include <vector>

#include "engine/base/clock.h"
#include "engine/world/hook_list.h"
#include "engine/world/object.h"

namespace Engine {

class Scene;
class World;

/// Takes components through their hooks, from the first activation to the sweep that ends them.
class LifeCycle {
 public:
  explicit LifeCycle(World& world);

  // Coming and going.
  /// Runs the created and enabled hooks that are due in subtrees that have just become active.
  void Awaken(const std::vector<std::shared_ptr<Object>>& roots);
  void Awaken(Object& object);
  /// A component that was added to an active object.
  void Awaken(Component& component);
  void PutToSleep(Object& object);
  void SetLive(Component& component, bool live);

  // The frame's steps.
  /// False when nobody waited.
  bool StartWaiting();
  /// Also what they create: nothing is drawn before it has started.
  void StartAll() {
    while (StartWaiting()) {
    }
  }
  void Update() { updates.Run(&Component::OnUpdate, "OnUpdate"); }
  void LateUpdate() { lateUpdates.Run(&Component::OnLateUpdate, "OnLateUpdate"); }
  void DrawOver(Overlay& overlay) { overlays.Run(&Component::OnOverlay, "OnOverlay", overlay); }
  void TellAll(std::string_view hook, const std::function<void(Component&)>& call);

  // Ending.
  void Destroy(Object& object, double delay = 0);
  void Destroy(Component& component);
  /// Of one that is gone already.
  void EndAtSweep(std::shared_ptr<Object> object) { dyingObjects.push_back(std::move(object)); }
  void Sweep();
  /// Ends all that a scene holds, at once.
  void Clear(Scene& scene);

 private:
  void Create(Component& component);
  void Enlist(Component& component);
  void MarkGone(Object& object);
  void MarkGone(Component& component);
  void End(Component& component);
  void Bury(const std::shared_ptr<Object>& object);

  World& world;
  HookList updates, lateUpdates, overlays;
  std::vector<std::shared_ptr<Component>> waitingForStart;
  std::vector<std::shared_ptr<Object>> dyingObjects;
  std::vector<std::shared_ptr<Component>> dyingComponents;
  struct Delayed {
    Ref<Object> object;
    Nanoseconds due;
  };
  std::vector<Delayed> delayed;
};

}  // namespace Engine
