/*
 * Calls one hook on its members in the order in which they were added, while they may come and go.
 * Removing blanks an entry instead of erasing it, so that a loop in progress keeps its place; the
 * next run closes the holes and renumbers the slots.
 */
#include "engine/world/hook_list.h"

#include "engine/world/world.h"

namespace Engine {

void HookList::Add(Component& component) {
  if (component.*slot >= 0) return;
  component.*slot = static_cast<int>(members.size());
  members.push_back(&component);
}

void HookList::Remove(Component& component) {
  if (component.*slot < 0) return;
  members[component.*slot] = nullptr;
  component.*slot = -1;
  holes = true;
}

template <class F>
void HookList::Each(const char* name, F&& call) {
  if (holes) Close();
  // Whoever is added during the run lies beyond this count and waits for the next. The loop goes
  // by index because adding may move the vector's memory.
  const size_t count = members.size();
  for (size_t i = 0; i < count;) {
    // One try for all of them; after a throw the loop goes on behind the culprit.
    try {
      for (; i < count; ++i)
        if (auto* member = members[i]) call(*member);
    } catch (...) {
      World::Report(members[i], name);
      ++i;
    }
  }
}

void HookList::Run(void (Component::*hook)(), const char* name) {
  Each(name, [hook](Component& member) { (member.*hook)(); });
}

void HookList::Run(void (Component::*hook)(Overlay&), const char* name, Overlay& overlay) {
  Each(name, [hook, &overlay](Component& member) { (member.*hook)(overlay); });
}

void HookList::Close() {
  size_t kept = 0;
  for (auto* member : members) {
    if (!member) continue;
    member->*slot = static_cast<int>(kept);
    members[kept++] = member;
  }
  members.resize(kept);
  holes = false;
}

}  // namespace Engine
