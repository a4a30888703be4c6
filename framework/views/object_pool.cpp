/*
 * Lends out instances of templates and takes them back instead of destroying them. Each template
 * has a shelf of free instances, found by the template's address, while allocated records what is
 * out and which template it belongs to. Paths are only a way to a template, through templates.
 * Allocate takes from the shelf or makes a new instance, and Release puts it back on the shelf
 * that its record names.
 */
#include "framework/views/object_pool.h"

#include <algorithm>

#include "engine/base/log.h"
#include "engine/world/world.h"
#include "framework/kernel/game_application.h"

namespace Quarvel {

LUMO_CLASS(ObjectPool);

ObjectPool::Shelf& ObjectPool::ShelfOf(Engine::Object& original) {
  // The first request makes the shelf, so Allocate also brings a template into the pool that was
  // never added.
  auto& shelf = shelves[&original];
  // Holding it keeps its address from being given to another template.
  if (!shelf.original) shelf.original = std::static_pointer_cast<Engine::Object>(original.shared_from_this());
  return shelf;
}

std::shared_ptr<Engine::Object> ObjectPool::TemplateAt(const std::string& path) {
  if (auto known = templates.find(path); known != templates.end()) return known->second;
  auto application = GameApplication::InstanceIfAny();
  auto loaded = application ? application->AssetManager().GetResource<Engine::Object>(path) : nullptr;
  // A failed load is not remembered, so the next call tries again.
  if (loaded) templates[path] = loaded;
  return loaded;
}

void ObjectPool::AddToPool(Engine::Object& original, int count) {
  for (int i = 0; i < count; ++i) {
    auto& instance = GetWorld().Instantiate(original, &GetObject());
    instance.SetActive(false);
    ShelfOf(original).free.emplace_back(instance);
  }
}

void ObjectPool::AddToPool(const std::string& templatePath, int count) {
  // Makes TemplateAt ask the asset manager again.
  templates.erase(templatePath);
  if (auto original = TemplateAt(templatePath)) AddToPool(*original, count);
}

// True for an empty shelf as well: it says that the template is known, not that an instance is
// free.
bool ObjectPool::IsInPool(const Engine::Object& original) const { return shelves.contains(&original); }

bool ObjectPool::IsInPool(const std::string& templatePath) const {
  auto known = templates.find(templatePath);
  return known != templates.end() && IsInPool(*known->second);
}

Engine::Object& ObjectPool::Allocate(Engine::Object& original) {
  auto& free = ShelfOf(original).free;
  Ref<Engine::Object> instance;
  // Skips instances that were destroyed while they lay on the shelf.
  while (!instance && !free.empty()) {
    instance = free.front();
    free.pop_front();
  }
  // The pool grows on demand: with 2 added and 3 allocated, the third is made here, and the shelf
  // holds 3 once all are released.
  if (!instance) instance = GetWorld().Instantiate(original, &GetObject());
  allocated[&*instance] = {instance, &original};
  instance->SetActive(true);
  return *instance;
}

Engine::Object& ObjectPool::Allocate(Engine::Object& original, const glm::vec3& position, const glm::quat& rotation) {
  auto& instance = Allocate(original);
  instance.SetPosition(position);
  instance.SetRotation(rotation);
  return instance;
}

Engine::Object* ObjectPool::Allocate(const std::string& templatePath) {
  auto original = TemplateAt(templatePath);
  return original ? &Allocate(*original) : nullptr;
}

bool ObjectPool::IsInstanceAllocated(const Engine::Object& instance) const {
  auto found = allocated.find(&instance);
  // The address alone is not enough: a destroyed instance leaves its record behind, and a new
  // object may get the same address.
  return found != allocated.end() && found->second.instance;
}

void ObjectPool::Release(Engine::Object& instance) {
  // Also meets instances whose template was removed from the pool while they were out.
  if (!IsInstanceAllocated(instance)) return GetWorld().Destroy(instance);
  auto record = allocated.extract(&instance);
  instance.SetActive(false);
  instance.SetParent(&GetObject(), Engine::Keep::Local);
  shelves[record.mapped().original].free.emplace_back(instance);
}

void ObjectPool::RemoveFromPool(const Engine::Object& original) {
  // Those that are out stay in use and only lose their record, unlike in RemoveFromPoolAll, which
  // destroys them.
  std::erase_if(allocated, [&](auto& one) { return one.second.original == &original; });
  std::erase_if(templates, [&](auto& one) { return one.second.get() == &original; });
  // Comes last, as the shelf may hold the last reference to the template.
  if (auto shelf = shelves.extract(&original)) Empty(shelf.mapped());
}

void ObjectPool::RemoveFromPool(const std::string& templatePath) {
  if (auto known = templates.find(templatePath); known != templates.end()) {
    // A copy, as RemoveFromPool erases the entry that known points to while it still uses the
    // template.
    const auto original = known->second;
    RemoveFromPool(*original);
  }
}

void ObjectPool::RemoveFromPoolAll() {
  for (auto& [original, shelf] : shelves) Empty(shelf);
  for (auto& [address, one] : allocated)
    if (one.instance) GetWorld().Destroy(*one.instance);
  shelves.clear();
  allocated.clear();
  templates.clear();
}

void ObjectPool::DebugPrint() const {
  Engine::Log::Info("============DebugPrint");
  for (auto& [original, shelf] : shelves) {
    // Counts free instances that still exist; those that are out are not included.
    const auto count = std::ranges::count_if(shelf.free, [](auto& instance) { return bool(instance); });
    Engine::Log::Info("========={} {}", original->name, count);
  }
}

void ObjectPool::Empty(Shelf& shelf) {
  for (auto& instance : shelf.free)
    if (instance) GetWorld().Destroy(*instance);
}

}  // namespace Quarvel
