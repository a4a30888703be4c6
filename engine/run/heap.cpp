#include "engine/run/heap.h"

#include <malloc.h>
#include <sys/mman.h>
#include <unistd.h>

#include <algorithm>
#include <cstdint>
#include <cstdlib>

#include "engine/base/spare_time.h"

namespace Engine {

namespace {

constexpr int room = 256 << 20;

uintptr_t End() { return reinterpret_cast<uintptr_t>(sbrk(0)); }

}  // namespace

void PrepareHeap() {
  static bool isDone = false;
  if (isDone) return;
  isDone = true;
  mallopt(M_TRIM_THRESHOLD, 2 * room);
  mallopt(M_MMAP_THRESHOLD, 32 << 20);

  // The next piece that the heap asks for is all of the room.
  mallopt(M_TOP_PAD, room);
  constexpr uintptr_t largePage = 2 << 20;
  const auto begin = (End() + largePage - 1) / largePage * largePage;
  void* volatile block = std::malloc(16 << 20);
  std::free(block);
  mallopt(M_TOP_PAD, 1 << 20);
  if (End() > begin) madvise(reinterpret_cast<void*>(begin), End() - begin, MADV_HUGEPAGE);
}

void TidyHeap() {
  // Less than that the next scene takes again. If it had been given back meanwhile, that would cost whole frames.
  constexpr size_t worthGiving = 96 << 20;
  // What was given back still counts as free, until it is taken again.
  static size_t given = 0;
  const size_t unused = mallinfo2().fordblks;
  given = std::min(given, unused);
  if (unused < given + worthGiving) return;
  // It takes all the time that a frame can spare: what is to be drawn for the first time waits for the next.
  SpareTime::IsLeft();
  // Enough for the pictures of the next frames.
  malloc_trim(64 << 20);
  given = mallinfo2().fordblks;
}

}  // namespace Engine
