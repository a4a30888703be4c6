#pragma once

#include <atomic>

namespace Engine {

/// A number that nothing had before: whoever takes a new one at every change is told apart from its own earlier states
/// and from all others of its kind.
inline unsigned NextEdition() {
  static std::atomic<unsigned> last{0};
  return ++last;
}

}  // namespace Engine
