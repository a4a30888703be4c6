#pragma once

#include <array>
#include <functional>
#include <memory>
#include <set>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/clock.h"
#include "engine/world/life_cycle.h"
#include "engine/world/object.h"
#include "engine/world/routines.h"
#include "engine/world/scenes.h"

namespace Engine {

/// The moments of a frame at which other parts of the engine do their work, in this order. Between them stand scene
/// changes, `OnStart` and `OnUpdate`, routines, `OnLateUpdate` and the sweeps.
enum class Moment { Arrivals, Input, Tweens, Animate, Draw, Count };

/// Everything that lives, and the frame that keeps it alive. One world lives at a time.
class World {
 public:
  World();
  ~World();
  static World& Get();
  static bool Exists();

  Clock clock;
  Scenes scenes;
  Routines routines;

  /// One whole frame, always in the same order.
  void RunFrame();
  /// For tests and measures: moves the clock on by hand and runs the frame.
  void StepFrame(double seconds = 1.0 / 60);
  /// Adds work to a moment of every frame.
  void At(Moment moment, std::function<void()> work);
  /// Called once in the next frame's arrivals, on the main thread.
  void Later(std::function<void()> work);
  /// Something will arrive, such as the answer to a request.
  bool IsExpecting() const { return !arrivals.empty(); }

  /// A new empty object at the active scene's root, or below a parent and on its layer.
  Object& Create(std::string name, Object* parent = nullptr);
  /// Copies a template or a living object with all below it. Without a parent the copy stands at the scene's root in
  /// the template's pose. Created-hooks have run when it returns, started-hooks have not.
  Object& Instantiate(const Object& original, Object* parent = nullptr);
  Object& Instantiate(const Object& original, const glm::vec3& position, const glm::quat& rotation,
                      Object* parent = nullptr);
  /// The same as part of a template: inert, and in no scene.
  static std::shared_ptr<Object> CopyTree(const Object& original);

  /// Takes effect at the frame's next sweep, or after the seconds of game time.
  void Destroy(Object& object, double delay = 0) { life.Destroy(object, delay); }
  void Destroy(Component& component) { life.Destroy(component); }

  /// First, or all, in the open scenes, depth first; active ones only unless told otherwise.
  Object* Find(std::string_view nameOrPath) const;
  Object* FindByTag(std::string_view tag) const;
  std::vector<Object*> FindAllByTag(std::string_view tag) const;
  template <class T>
  T* FindFirst(bool inactiveToo = false) const {
    T* found = nullptr;
    EachRoot([&](Object& root) {
      if (!found) found = root.GetInChildren<T>(inactiveToo);
    });
    return found;
  }
  template <class T>
  std::vector<T*> FindAll(bool inactiveToo = false) const {
    std::vector<T*> all;
    EachRoot([&](Object& root) {
      auto some = root.GetAllInChildren<T>(inactiveToo);
      all.insert(all.end(), some.begin(), some.end());
    });
    return all;
  }
  void EachRoot(const std::function<void(Object&)>& visitor) const;

  // Told to all living components; take effect in the next frame's arrivals.
  void SetFocus(bool focused);
  void SetPaused(bool paused);
  /// The game has been put away.
  bool IsPaused() const { return isPaused; }
  void Quit();
  bool HasQuit() const { return hasQuit; }

  /// Lets everybody draw over the finished picture.
  void DrawOver(Overlay& overlay) { life.DrawOver(overlay); }

  /// Runs before `OnCreate`: fills what is injected.
  std::function<void(Component&)> inject;

  /// Logs what was thrown, once for each place and message. Call inside a catch block.
  static void Report(const Component* where, std::string_view hook);
  /// Calls something of a component; what it throws is reported and goes no further.
  template <class F>
  static void Guard(const Component* where, std::string_view hook, F&& call) {
    try {
      call();
    } catch (...) {
      Report(where, hook);
    }
  }

 private:
  friend class Component;
  friend class Object;
  friend class Scenes;

  void Run(Moment moment);
  void Place(const std::shared_ptr<Object>& object, Object* parent);

  LifeCycle life;
  std::array<std::vector<std::function<void()>>, static_cast<int>(Moment::Count)> moments;
  std::vector<std::function<void()>> arrivals;
  std::set<std::string> reported;
  bool hasQuit = false, isPaused = false;
};

}  // namespace Engine
