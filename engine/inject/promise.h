/*
 * Hands over an answer that arrives later, or an error in its place. Copies of a `Promise` point
 * at one shared state; `Resolve` and `Reject` write the value or message there first and then
 * settle it, which sets off what `Then` and `Catch` have added. `Then` links promises into a
 * chain: `Follow` runs the callback and passes the result to the next promise, through `Adopt`
 * when the callback itself returns a promise.
 */
#pragma once

#include <exception>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <type_traits>
#include <utility>
#include <vector>

#include "engine/inject/owner.h"

namespace Engine {

template <class T>
class Promise;

namespace Detail {

/// What all promises share: settled once, callbacks in order, a late one at once.
class PromiseState {
 public:
  enum class Outcome { Open, Resolved, Rejected };
  Outcome outcome = Outcome::Open;
  std::string error;

  void Settle(Outcome how);
  void Add(Owner owner, Outcome when, std::function<void()> callback);

 private:
  struct Callback {
    Owner owner;
    Outcome when;
    std::function<void()> call;
  };
  void Call(const Callback& callback) const;
  std::vector<Callback> callbacks;
};

template <class T>
struct PromiseValue : PromiseState {
  // Empty until `Resolve` fills it, so T needs no default constructor.
  std::optional<T> value;
};
template <>
struct PromiseValue<void> : PromiseState {};

template <class R>
struct Unwrapped {
  using Type = std::decay_t<R>;
};
template <class T>
struct Unwrapped<Promise<T>> {
  using Type = T;
};
template <>
struct Unwrapped<void> {
  using Type = void;
};

}  // namespace Detail

/// An answer that comes later. Copies are the same promise.
template <class T = void>
class Promise {
  using State = Detail::PromiseValue<T>;
  using Outcome = Detail::PromiseState::Outcome;

 public:
  Promise() : state(std::make_shared<State>()) {}

  /// Only the first of `Resolve` and `Reject` counts.
  template <class... V>
  void Resolve(V&&... value) const {
    static_assert(sizeof...(V) == (std::is_void_v<T> ? 0 : 1));
    // A callback may drop the last promise that points here; this copy keeps the state alive until
    // `Settle` is through.
    auto held = state;
    if (held->outcome != Outcome::Open) return;
    if constexpr (!std::is_void_v<T>) held->value.emplace(std::forward<V>(value)...);
    held->Settle(Outcome::Resolved);
  }
  void Reject(std::string message) const {
    auto held = state;
    if (held->outcome != Outcome::Open) return;
    // Written before settling, because the callbacks read it from the state.
    held->error = std::move(message);
    held->Settle(Outcome::Rejected);
  }

  bool IsResolved() const { return state->outcome == Outcome::Resolved; }
  bool IsRejected() const { return state->outcome == Outcome::Rejected; }
  const std::string& Error() const { return state->error; }

  /// Called with the value, at once when it is there. Gives a promise of what the callback returns, or of what the
  /// promise that it returns brings; errors are handed on.
  template <class F>
  auto Then(Owner owner, F callback) const {
    using Next = typename Detail::Unwrapped<decltype(Call(callback))>::Type;
    Promise<Next> next;
    // The callback is kept by the very state that it reads, so it holds a bare pointer; a shared
    // one would be a cycle that is never freed.
    state->Add(owner, Outcome::Resolved,
               [self = state.get(), callback = std::move(callback), next]() mutable { Follow(*self, callback, next); });
    state->Add(nullptr, Outcome::Rejected, [self = state.get(), next] { next.Reject(self->error); });
    return next;
  }
  /// Called with the message of a rejection.
  template <class F>
  const Promise& Catch(Owner owner, F callback) const {
    state->Add(std::move(owner), Outcome::Rejected,
               [self = state.get(), callback = std::move(callback)]() mutable { callback(self->error); });
    // The same promise, not a new one: a `Then` after it still hangs on the original answer.
    return *this;
  }

 private:
  template <class>
  friend class Promise;

  template <class F>
  static decltype(auto) Call(F& callback, State& state) {
    // The value is passed as const, because several callbacks may read it and none may move it
    // away.
    if constexpr (std::is_void_v<T>) return callback();
    else return callback(std::as_const(*state.value));
  }
  template <class F>
  decltype(auto) Call(F& callback) const {
    return Call(callback, *state);
  }

  // With a callback that returns `Promise<int>`, N is int and `next` waits for the inner answer;
  // one that returns an int resolves `next` directly. A standard exception rejects `next` and is
  // then thrown on.
  template <class F, class N>
  static void Follow(State& state, F& callback, Promise<N>& next) {
    using Result = decltype(Call(callback, state));
    try {
      if constexpr (std::is_void_v<Result>) {
        Call(callback, state);
        next.Resolve();
      } else if constexpr (std::is_same_v<std::decay_t<Result>, Promise<N>>) {
        next.Adopt(Call(callback, state));
      } else {
        next.Resolve(Call(callback, state));
      }
    } catch (const std::exception& error) {
      next.Reject(error.what());
      throw;
    }
  }
  // `self` keeps the adopting state alive while the other is open; `from` is bare, since these
  // callbacks belong to its own state.
  void Adopt(const Promise& other) {
    auto self = *this;
    auto* from = other.state.get();
    from->Add(nullptr, Outcome::Resolved, [self, from] {
      if constexpr (std::is_void_v<T>) self.Resolve();
      else self.Resolve(*from->value);
    });
    from->Add(nullptr, Outcome::Rejected, [self, from] { self.Reject(from->error); });
  }

  std::shared_ptr<State> state;
};

}  // namespace Engine

using Engine::Promise;
