#pragma once

#include <concepts>
#include <coroutine>
#include <exception>
#include <functional>
#include <memory>
#include <type_traits>
#include <utility>

#include "engine/base/clock.h"
#include "engine/world/operation.h"

namespace Engine {

class RoutineRun;
/// A started routine, as its starter holds it. Copies are the same run.
class RoutineHandle {
 public:
  RoutineHandle() = default;
  explicit RoutineHandle(std::shared_ptr<RoutineRun> run) : run(std::move(run)) {}
  bool IsRunning() const;
  /// No further step, no callback; what it holds is let go. A routine that stops itself finishes its step.
  void Stop();
  explicit operator bool() const { return IsRunning(); }

 private:
  friend class Routine;
  friend class Routines;
  std::shared_ptr<RoutineRun> run;
};

// What a routine can wait for. All but routines and operations are plain values.
struct NextFrame {};
struct Frames {
  int count;
};
struct EndOfFrame {};
struct Seconds {
  explicit Seconds(double length) : length(length) {}
  double length;
};
struct RealSeconds {
  explicit RealSeconds(double length) : length(length) {}
  double length;
};

template <class F>
struct UntilTest {
  F test;
};
/// Waits for a condition: tested at once, then at the end of each frame. A condition that holds more than
/// references and numbers has to be named on the line before.
template <class F>
UntilTest<F> Until(F&& test) {
  static_assert(std::is_lvalue_reference_v<F> || std::is_trivially_destructible_v<F>,
                "name this condition on the line before the co_yield");
  return {std::forward<F>(test)};
}

/// What a routine yielded last.
struct Wait {
  enum class For { Start, NextFrame, Frames, EndOfFrame, GameTime, RealTime, Condition, Operation, Run, Routine };
  For what = For::Start;
  int frames = 0;
  Nanoseconds length{0};
  std::function<bool()> test;
  std::shared_ptr<Operation> operation;
  std::shared_ptr<RoutineRun> run;
};

/// A step routine. It does nothing until somebody starts it or steps it by hand.
///
/// GCC 12 frees twice what is built inside a `co_yield` by braces, by `?:`, or as a lambda that holds more than `this`
/// and references. Give it a name on the line before; `tools/check_routines`, a part of the build, finds such places.
class Routine {
 public:
  struct promise_type {
    promise_type() = default;
    /// A routine that is a member function keeps its object's memory.
    template <class C, class... A>
    promise_type(C& self, A&&...) {
      if constexpr (requires { self.weak_from_this(); }) keep = self.weak_from_this().lock();
    }

    Routine get_return_object() { return Routine(std::coroutine_handle<promise_type>::from_promise(*this)); }
    std::suspend_always initial_suspend() noexcept { return {}; }
    std::suspend_always final_suspend() noexcept { return {}; }
    void unhandled_exception() { error = std::current_exception(); }
    void return_void() {}

    std::suspend_always yield_value(NextFrame) { return Set(Wait::For::NextFrame); }
    std::suspend_always yield_value(Frames wait) { return Set(Wait::For::Frames, Nanoseconds(0), wait.count); }
    std::suspend_always yield_value(EndOfFrame) { return Set(Wait::For::EndOfFrame); }
    std::suspend_always yield_value(Seconds wait) { return Set(Wait::For::GameTime, Clock::Length(wait.length)); }
    std::suspend_always yield_value(RealSeconds wait) { return Set(Wait::For::RealTime, Clock::Length(wait.length)); }
    template <class F>
    std::suspend_always yield_value(UntilTest<F> until) {
      Set(Wait::For::Condition);
      if constexpr (std::is_lvalue_reference_v<F>) wait.test = std::ref(until.test);
      else wait.test = until.test;
      return {};
    }
    template <std::derived_from<Operation> O>
    std::suspend_always yield_value(const std::shared_ptr<O>& operation) {
      Set(Wait::For::Operation);
      wait.operation = operation;
      return {};
    }
    std::suspend_always yield_value(const RoutineHandle& other) {
      Set(Wait::For::Run);
      wait.run = other.run;
      return {};
    }
    std::suspend_always yield_value(Routine&& inner);
    /// Hands on what another routine waits for, one that this one steps by hand.
    std::suspend_always yield_value(const Wait& other) {
      wait = other;
      return {};
    }

    std::suspend_always Set(Wait::For what, Nanoseconds length = Nanoseconds(0), int frames = 0) {
      wait.what = what;
      wait.length = length;
      wait.frames = frames;
      return {};
    }

    Wait wait;
    std::unique_ptr<Routine> inner;
    std::exception_ptr error;
    std::shared_ptr<const void> keep;
  };

  Routine() = default;
  Routine(Routine&& other) noexcept : handle(std::exchange(other.handle, nullptr)) {}
  Routine& operator=(Routine&& other) noexcept {
    std::swap(handle, other.handle);
    return *this;
  }
  ~Routine() {
    if (handle) handle.destroy();
  }

  explicit operator bool() const { return handle != nullptr; }
  bool HasEnded() const { return !handle || handle.done(); }
  /// By hand: runs to the next yield and returns true, or false when the routine has ended. Nothing is waited for;
  /// what the routine threw comes out here.
  bool Step();
  /// By hand: what the last step yielded. An inner routine is handed over for the caller to step.
  const Wait& Yielded() const { return handle.promise().wait; }
  std::unique_ptr<Routine> TakeInner() { return std::move(handle.promise().inner); }

 private:
  explicit Routine(std::coroutine_handle<promise_type> handle) : handle(handle) {}
  std::coroutine_handle<promise_type> handle;
};

inline std::suspend_always Routine::promise_type::yield_value(Routine&& next) {
  inner = std::make_unique<Routine>(std::move(next));
  return Set(Wait::For::Routine);
}

}  // namespace Engine

using Engine::Routine;
using Engine::RoutineHandle;
