#pragma once

#include <any>
#include <array>
#include <cstring>
#include <memory>
#include <type_traits>
#include <utility>
#include <vector>

#include "engine/inject/listener_list.h"

namespace Engine {

namespace Detail {

/// Values are handed on as they are, references stay references.
template <class A>
using Passed = std::conditional_t<std::is_reference_v<A>, A, const A&>;

template <class A>
Passed<A> Unpack(const void* value) {
  if constexpr (std::is_reference_v<A>) {
    return static_cast<A>(*static_cast<std::remove_reference_t<A>*>(const_cast<void*>(value)));
  } else {
    return *static_cast<const A*>(value);
  }
}

template <class M, class C, class... Args>
void CallMethod(const void* target, const void* bytes, const void* const* values) {
  M method;
  std::memcpy(&method, bytes, sizeof method);
  [&]<size_t... I>(std::index_sequence<I...>) {
    (static_cast<C*>(const_cast<void*>(target))->*method)(Unpack<Args>(values[I])...);
  }
  (std::index_sequence_for<Args...>());
}

template <class F, class... Args>
void CallFunction(const void* target, const void*, const void* const* values) {
  [&]<size_t... I>(std::index_sequence<I...>) {
    (*static_cast<F*>(const_cast<void*>(target)))(Unpack<Args>(values[I])...);
  }
  (std::index_sequence_for<Args...>());
}

template <class M>
ListenerList::Method MethodBytes(M method) {
  ListenerList::Method bytes;
  static_assert(sizeof method <= sizeof bytes.bytes);
  std::memcpy(bytes.bytes, &method, sizeof method);
  return bytes;
}

/// Adding, removing and calling with types; everything else is the list's.
template <class... Args>
class TypedListeners {
 public:
  /// `AddListener(this, &GoldCounter::OnGoldUpdate)`
  template <class O, class C, class... P>
  void AddListener(O* owner, void (C::*method)(P...)) {
    Add(owner, method, false);
  }
  /// For a function that goes with its owner. `nullptr` owns what lives as long as the signal.
  template <class F>
  void AddListener(Owner owner, F function) {
    AddFunction(std::move(owner), std::move(function), false);
  }
  template <class O, class C, class... P>
  void RemoveListener(O* owner, void (C::*method)(P...)) {
    list.Remove(static_cast<C*>(owner), MethodBytes(method));
  }
  /// All of an owner, functions included.
  void RemoveListeners(const Thing* owner) { list.RemoveAllOf(owner); }
  bool HasListeners() const { return !list.IsEmpty(); }

 protected:
  explicit TypedListeners(bool changesCountLater) : list(changesCountLater) {}

  template <class O, class C, class... P>
  void Add(O* owner, void (C::*method)(P...), bool once) {
    static_assert(std::is_invocable_v<void (C::*)(P...), C*, Passed<Args>...>, "the listener takes other arguments");
    list.Add(owner, CallMethod<void (C::*)(P...), C, Args...>, static_cast<C*>(owner), MethodBytes(method), once);
  }
  template <class F>
  void AddFunction(Owner owner, F function, bool once) {
    static_assert(std::is_invocable_v<F&, Passed<Args>...>, "the listener takes other arguments");
    list.Add(std::move(owner), CallFunction<F, Args...>, std::make_shared<F>(std::move(function)), once);
  }
  void Tell(Passed<Args>... args) {
    const void* values[] = {std::addressof(args)..., nullptr};
    list.Dispatch(values);
  }

  ListenerList list;
};

}  // namespace Detail

/// Any signal, whatever it carries.
class SignalBase {
 public:
  virtual ~SignalBase() = default;
  /// False, with a line in the log, when number or types are others than the signal's.
  virtual bool DispatchValues(const std::vector<std::any>& values) = 0;

 protected:
  friend class CommandBinding;
  virtual ListenerList& Listeners() = 0;
  static void ReportValues(const std::type_info& signal);
};

/// Tells its listeners at once, in the order in which they were added. A signal class is one line:
/// `struct GoldUpdateSignal : Signal<int, bool> {};`
template <class... Args>
class Signal : public SignalBase, public Detail::TypedListeners<Args...> {
  static_assert(sizeof...(Args) <= 3);
  using Base = Detail::TypedListeners<Args...>;

 public:
  Signal() : Base(false) {}

  template <class O, class C, class... P>
  void AddOnce(O* owner, void (C::*method)(P...)) {
    this->Add(owner, method, true);
  }
  template <class F>
  void AddOnce(Owner owner, F function) {
    this->AddFunction(std::move(owner), std::move(function), true);
  }

  void Dispatch(Detail::Passed<Args>... args) { this->Tell(args...); }

  bool DispatchValues(const std::vector<std::any>& values) override {
    return [&]<size_t... I>(std::index_sequence<I...>) {
      const std::array<const void*, sizeof...(Args) + 1> pointers{
          (I < values.size() ? ValueOf<Args>(values[I]) : nullptr)...};
      if (values.size() != sizeof...(Args) || ((pointers[I] == nullptr) || ...)) {
        this->ReportValues(typeid(*this));
        return false;
      }
      this->list.Dispatch(pointers.data());
      return true;
    }
    (std::index_sequence_for<Args...>());
  }

 private:
  template <class A>
  static const void* ValueOf(const std::any& value) {
    // What listeners may change is somebody's own, never a value. It may also be a class that is only declared here.
    if constexpr (std::is_lvalue_reference_v<A> && !std::is_const_v<std::remove_reference_t<A>>) return nullptr;
    else return std::any_cast<std::decay_t<A>>(&value);
  }

  ListenerList& Listeners() override { return this->list; }
};

/// An event of one object. A handler may stand in it twice; a change while it is raised counts from the next time.
template <class... Args>
class HandlerList : public Detail::TypedListeners<Args...> {
 public:
  HandlerList() : Detail::TypedListeners<Args...>(true) {}
  void Raise(Detail::Passed<Args>... args) { this->Tell(args...); }
  void Clear() { this->list.Clear(); }
};

}  // namespace Engine

using Engine::HandlerList;
using Engine::Signal;
