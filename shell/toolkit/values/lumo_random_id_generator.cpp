#include "shell/toolkit/values/lumo_random_id_generator.h"

#include <algorithm>
#include <numeric>

#include "engine/base/random.h"

namespace RezeZedi {

LumoRandomIdGenerator::LumoRandomIdGenerator(int count) : ids(static_cast<size_t>(std::max(count, 0))) {
  std::iota(ids.begin(), ids.end(), 0);
  Reset();
}

int LumoRandomIdGenerator::RandomId() {
  if (ids.size() < 2) return Count() - 1;
  if (left == 0) {
    // What came last stands in front now and sits out this round.
    std::swap(ids.front(), ids.back());
    left = Count() - 1;
  }
  --left;
  std::swap(ids[Engine::Random::Shared().Int(0, left + 1)], ids[left]);
  return ids[left];
}

}  // namespace RezeZedi
