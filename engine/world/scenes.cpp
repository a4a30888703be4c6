/*
 * Carries out scene loads and unloads one at a time, in the order they were asked for. `Load` and
 * `Unload` change no scene themselves; the world calls `Apply` early in a frame, which works on
 * the front of the queue until a change has to wait. A load takes an inert tree from `source`, and
 * `Open` hands its children to a new scene and awakens them. Objects marked by `KeepAlive` move to
 * the `kept` scene before `Close` clears the rest.
 */
#include "engine/world/scenes.h"

#include <algorithm>

#include "engine/base/log.h"
#include "engine/base/spare_time.h"
#include "engine/world/world.h"

namespace Engine {

Scenes::Scenes(World& world) : world(world), kept(std::make_unique<Scene>()) {
  kept->name = "kept";
  open.push_back(std::make_unique<Scene>());
  active = open.back().get();
}

std::shared_ptr<SceneChange> Scenes::Load(const std::string& name, bool additive, bool held) {
  auto change = std::make_shared<SceneChange>();
  change->name = name;
  change->additive = additive;
  change->held = held;
  changes.push_back(change);
  return change;
}

std::shared_ptr<SceneChange> Scenes::Unload(const std::string& name) {
  auto change = std::make_shared<SceneChange>();
  change->name = name;
  change->unload = true;
  // Counts only what is open now: with A alone open, an additive load of B that is still queued
  // does not make A unloadable.
  if (open.size() < 2) {
    Log::Warning("scene [{}] is the only one and was not unloaded", name);
    change->done = change->failed = true;
  } else {
    changes.push_back(change);
  }
  return change;
}

void Scenes::KeepAlive(Object& object) {
  object.keptAlive = true;
  if (!object.Parent()) MoveToKept(object);
}

void Scenes::MoveToKept(Object& object) {
  if (object.scene == kept.get() && !object.parent) return;
  // Holds the object while it leaves its scene's list, which may be its last owner.
  auto self = std::static_pointer_cast<Object>(object.shared_from_this());
  object.SetParent(nullptr);
  std::erase(object.scene->roots, self);
  kept->roots.push_back(self);
  object.SetScene(object.world, kept.get());
}

void Scenes::Apply() {
  // A change that is still held keeps its place; those behind it wait their turn.
  while (!changes.empty()) {
    // A copy, not a reference, since hooks may queue more changes. It and the queue are two
    // owners, so a count of 2 means that the caller has let go; such a held change is dropped, not
    // carried out.
    auto change = changes.front();
    // Held, and nobody is left who could let it go on: it would keep all others waiting for ever.
    const bool isForsaken = change->held && change.use_count() == 2;
    if (!isForsaken && !ApplyOne(*change)) return;
    change->done = true;
    std::erase(changes, change);
  }
}

bool Scenes::ApplyOne(SceneChange& change) {
  if (change.unload) {
    auto at = std::find_if(open.begin(), open.end(), [&](auto& scene) { return scene->name == change.name; });
    change.failed = at == open.end() || open.size() < 2;
    if (change.failed) Log::Warning("scene [{}] is not there to be unloaded", change.name);
    else Close(**at);
    return true;
  }
  // A held change comes by here in every frame, but its tree is taken from the source only once.
  if (!change.loaded) {
    if (isReady && !isReady(change.name)) return false;
    change.loaded = source && !change.name.empty() ? source(change.name) : nullptr;
    if (!change.loaded) {
      Log::Error("scene [{}] could not be loaded", change.name);
      change.failed = true;
      return true;
    }
    change.progress = 0.9f;
  }
  if (change.held) return false;
  Open(change);
  return true;
}

void Scenes::Open(SceneChange& change) {
  if (!change.additive)
    while (!open.empty()) Close(*open.back());
  // What opens beside another has no cover: it is seen as a whole or not at all.
  if (change.additive) SpareTime::Begin(false);
  open.push_back(std::make_unique<Scene>());
  auto& scene = *open.back();
  scene.name = change.name;
  scene.index = IndexOf(change.name);
  if (!change.additive) {
    active = &scene;
    loadedAt = world.clock.GameSeconds();
  }
  // All objects stand before the first of them is created, so that they find each other.
  const auto roots = std::exchange(change.loaded->children, {});
  for (auto& root : roots) {
    root->parent = nullptr;
    root->SetScene(&world, &scene);
    scene.roots.push_back(root);
  }
  change.loaded.reset();
  world.life.Awaken(roots);
  world.life.TellAll("OnLevelLoaded", [&](Component& component) { component.OnLevelLoaded(scene.index); });
}

void Scenes::Close(Scene& scene) {
  // Gathered first and moved afterwards, because moving changes the lists that `Visit` walks. What
  // hangs below a survivor travels with it and is not looked at.
  std::vector<Object*> survivors;
  for (auto& root : scene.roots)
    root->Visit([&](Object& object) {
      if (object.IsGone()) return false;
      if (object.keptAlive) survivors.push_back(&object);
      return !object.keptAlive;
    });
  for (auto* object : survivors) MoveToKept(*object);
  world.life.Clear(scene);
  if (active == &scene) active = nullptr;
  // This frees the scene, so `scene` must not be used after it.
  std::erase_if(open, [&](auto& one) { return one.get() == &scene; });
  if (!active && !open.empty()) active = open.front().get();
}

int Scenes::IndexOf(const std::string& name) const {
  auto at = std::find(names.begin(), names.end(), name);
  return at == names.end() ? -1 : static_cast<int>(at - names.begin());
}

}  // namespace Engine
