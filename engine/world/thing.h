#pragma once

#include <memory>
#include <stdexcept>

namespace Engine {

/// Anything with an identity whose life can end before its memory goes: objects, components, pictures, meshes.
class Thing : public std::enable_shared_from_this<Thing> {
 public:
  virtual ~Thing() = default;
  Thing(const Thing&) = delete;
  Thing& operator=(const Thing&) = delete;

  /// True from the moment its destruction was asked for.
  bool IsGone() const { return gone; }
  /// True once its destroy hooks have run; from then on nothing reaches it.
  bool HasEnded() const { return ended; }

 protected:
  Thing() = default;
  bool gone = false, ended = false;
};

/// Thrown when something that is none is used; says what is missing.
class MissingError : public std::runtime_error {
 public:
  using std::runtime_error::runtime_error;
};

}  // namespace Engine
