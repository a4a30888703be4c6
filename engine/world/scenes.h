#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/world/object.h"
#include "engine/world/operation.h"

namespace Engine {

class World;

/// An open scene and the objects at its root.
class Scene {
 public:
  std::string name;
  int index = -1;
  std::vector<std::shared_ptr<Object>> roots;
};

/// A scene on its way in or out. Loading is held at 0.9 until `Activate`, when it was asked to be.
class SceneChange : public Operation {
 public:
  bool IsDone() const override { return done; }
  float Progress() const override { return done ? 1.0f : progress; }
  bool HasFailed() const { return failed; }
  void Activate() { held = false; }

 private:
  friend class Scenes;
  std::string name;
  bool unload = false, additive = false, held = false, done = false, failed = false;
  float progress = 0;
  std::shared_ptr<Object> loaded;
};

/// Opens and closes scenes. Nothing changes inside the call that asks; the next frame begins with it.
class Scenes {
 public:
  explicit Scenes(World& world);

  /// Names by index, and where a scene's inert tree comes from: its root's children become the scene's roots.
  std::vector<std::string> names;
  std::function<std::shared_ptr<Object>(const std::string& name)> source;
  /// Asked in every frame before a scene is taken from its source, until it says that the scene can come.
  std::function<bool(const std::string& name)> isReady;

  std::shared_ptr<SceneChange> Load(const std::string& name, bool additive = false, bool held = false);
  /// Refused for the only open scene: the change is done at once and has failed.
  std::shared_ptr<SceneChange> Unload(const std::string& name);

  const std::vector<std::unique_ptr<Scene>>& Open() const { return open; }
  /// The scene that was loaded last on its own; its name is still the old one while its objects are destroyed.
  Scene& Active() const { return *active; }
  /// Where the objects live that stay alive across scene loads.
  Scene& Kept() const { return *kept; }
  bool IsLoading() const { return !changes.empty(); }
  /// Game time when the active scene was loaded.
  double LoadedAt() const { return loadedAt; }

  /// Lets an object outlive its scene, with all below it.
  void KeepAlive(Object& object);

 private:
  friend class World;
  void Apply();
  bool ApplyOne(SceneChange& change);
  void Open(SceneChange& change);
  void Close(Scene& scene);
  void MoveToKept(Object& object);
  int IndexOf(const std::string& name) const;

  World& world;
  std::vector<std::unique_ptr<Scene>> open;
  std::unique_ptr<Scene> kept;
  Scene* active = nullptr;
  std::vector<std::shared_ptr<SceneChange>> changes;
  double loadedAt = 0;
};

}  // namespace Engine
