/*
 * Keeps the counts in one list for the whole program, which each method searches through Find().
 * Find() first drops the entries whose object is gone.
 */
#include "shell/toolkit/lumo_object_pool.h"

#include <algorithm>
#include <vector>

#include "engine/world/world.h"

namespace RezeZedi {

namespace {

struct Counted {
  Ref<Engine::Object> object;
  int users = 1;
};

std::vector<Counted> counted;

// The pointer leads into the vector, so it holds only until an entry is added or erased.
Counted* Find(const Engine::Object& object) {
  // Some went with their scene.
  std::erase_if(counted, [](auto& one) { return !one.object; });
  const auto found = std::ranges::find_if(counted, [&](auto& one) { return one.object == &object; });
  return found == counted.end() ? nullptr : &*found;
}

}  // namespace

void LumoObjectPool::Add(Engine::Object& object) {
  if (!Reference(object)) counted.push_back({object});
}

bool LumoObjectPool::Reference(Engine::Object& object) {
  auto* one = Find(object);
  if (one) ++one->users;
  return one;
}

bool LumoObjectPool::UnReference(Engine::Object& object) {
  auto* one = Find(object);
  // The entry isn't erased here; a later Find() drops it once its reference is empty.
  if (one && --one->users == 0) object.GetWorld().Destroy(object);
  return one;
}

int LumoObjectPool::GetReferenceCount(const Engine::Object& object) {
  const auto* one = Find(object);
  return one ? one->users : 0;
}

}  // namespace RezeZedi
