#pragma once

namespace Engine {

/// Work that ends in some later frame; routines can wait for it, others can ask.
class Operation {
 public:
  virtual ~Operation() = default;
  virtual bool IsDone() const = 0;
  /// 0 to 1.
  virtual float Progress() const { return IsDone() ? 1.0f : 0.0f; }
};

}  // namespace Engine
