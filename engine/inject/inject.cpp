/*
 * Keeps each living injected member in a list chosen by its address, so that the members inside an
 * object can be found from its memory range alone. Members enter and leave as they are constructed
 * and destroyed.
 */
#include "engine/inject/inject.h"

#include <cstdint>
#include <functional>

namespace Engine {
namespace {

// Members by the 256 bytes of memory in which they lie. An object is a few neighbouring lists, whatever else lives.
constexpr size_t listCount = 1 << 14;
constinit InjectedMember* lists[listCount];

std::uintptr_t Block(const void* address) { return reinterpret_cast<std::uintptr_t>(address) >> 8; }

}  // namespace

// The link points to whatever points here, the list's head or the previous member's next, so
// Forget needs no search.
void InjectedMember::Note() {
  auto& head = lists[Block(this) % listCount];
  next = head;
  link = &head;
  if (next) next->link = &next;
  head = this;
}

void InjectedMember::Forget() {
  *link = next;
  if (next) next->link = link;
}

// Distant blocks can share a list, so the bounds are checked for each member. With after at 0x10FF
// and end at 0x1240, blocks 0x10 to 0x12 are searched; the lowest address wins.
InjectedMember* InjectedMember::Next(const void* after, const void* end) {
  std::less<const void*> lies;
  auto last = Block(static_cast<const char*>(end) - 1);
  for (auto block = Block(after); block <= last; ++block) {
    InjectedMember* found = nullptr;
    for (auto* member = lists[block % listCount]; member; member = member->next)
      if (lies(after, member) && lies(member, found ? found : end)) found = member;
    if (found) return found;
  }
  return nullptr;
}

std::vector<std::shared_ptr<void>> InjectedMember::TakeFilledBy(const void* context) {
  std::vector<std::shared_ptr<void>> taken;
  for (auto* member : lists)
    for (; member; member = member->next)
      if (member->filledBy == context) taken.push_back(std::move(member->target));
  return taken;
}

void InjectedMember::ThrowMissing() const { throw MissingError("there is no " + type->Name() + " injected"); }

}  // namespace Engine
