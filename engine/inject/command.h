#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <span>
#include <type_traits>
#include <vector>

#include "engine/inject/binder.h"
#include "engine/inject/signal.h"
#include "engine/world/ref.h"

namespace Engine {

class CommandBinding;

/// Work that a signal sets off. Each dispatch makes a new one, injected, with the signal's arguments by type.
class Command : public Thing {
 public:
  virtual void Execute() = 0;

 protected:
  /// Keeps the command alive after `Execute`, and the sequence waiting, until `Release`.
  void Retain() { retained = true; }
  void Release();

 private:
  friend class CommandBinding;
  std::weak_ptr<CommandBinding> binding;
  bool retained = false, executing = false;
};

/// An argument of a signal on its way into a command: `Signal<std::string>` fills `Inject<std::string> sceneName;`.
struct CommandArgument {
  const TypeKey* type;
  std::shared_ptr<void> value;
  bool used = false;
};

/// How an argument is taken out of a dispatch.
struct ArgumentKind {
  const TypeKey* type;
  std::shared_ptr<void> (*keep)(const void* value);
};

namespace Detail {

/// What is passed by pointer, `Ref`, shared pointer or optional may be absent; the member is then none.
template <class A>
struct Pointed {
  using Type = void;
};
template <class T>
struct Pointed<T*> {
  using Type = T;
};
template <class T>
struct Pointed<Ref<T>> {
  using Type = T;
};
template <class T>
struct Pointed<std::shared_ptr<T>> {
  using Type = T;
};
template <class T>
struct Pointed<std::optional<T>> {
  using Type = T;
};

template <class A>
std::shared_ptr<void> KeepArgument(const void* value) {
  const auto& argument = *static_cast<const A*>(value);
  if constexpr (std::is_void_v<typename Pointed<A>::Type>) {
    return std::make_shared<A>(argument);
  } else if constexpr (requires { argument.use_count(); }) {
    return std::const_pointer_cast<std::remove_const_t<typename Pointed<A>::Type>>(argument);
  } else if constexpr (requires { argument.Lock(); }) {
    return argument.Lock();
  } else if constexpr (std::is_pointer_v<A>) {
    return Share(argument);
  } else {
    return argument ? std::make_shared<typename Pointed<A>::Type>(*argument) : nullptr;
  }
}

template <class A>
constexpr ArgumentKind KindOf() {
  using Value = std::remove_cvref_t<A>;
  using Type = typename Pointed<Value>::Type;
  using Wanted = std::conditional_t<std::is_void_v<Type>, Value, std::remove_const_t<Type>>;
  return {&keyOf<Wanted>, KeepArgument<Value>};
}

template <class... Args>
std::span<const ArgumentKind> KindsOf(const Signal<Args...>*) {
  if constexpr (sizeof...(Args) == 0) {
    return {};
  } else {
    static constexpr ArgumentKind kinds[] = {KindOf<Args>()...};
    return kinds;
  }
}
template <class S>
std::span<const ArgumentKind> ArgumentsOf() {
  return KindsOf(static_cast<const S*>(nullptr));
}

}  // namespace Detail

/// A command class, and the way from its instance to the command in it.
struct CommandClass {
  const MadeClass* type;
  void* (*cast)(void*);
};

/// One row that ties commands to a signal. It is entered when the statement ends. A signal that is not bound yet
/// becomes a single instance of the context.
class CommandRow {
 public:
  CommandRow(Context& context, std::string signalName, const MadeClass& signal, void* (*toSignal)(void*),
             std::span<const ArgumentKind> arguments)
      : context(context), signalName(std::move(signalName)), signal(signal), toSignal(toSignal), arguments(arguments) {}
  CommandRow(const CommandRow&) = delete;
  ~CommandRow();
  /// Enters it now. After the result was called no dispatch sets these commands off, and those at work are let go.
  std::function<void()> Undoable();

  /// In this order.
  template <class... C>
  CommandRow& Run() {
    (commands.push_back({&Detail::madeClassOf<C>, Detail::Cast<C, Command>}), ...);
    return *this;
  }
  /// Only for the first dispatch.
  CommandRow& Once() {
    once = true;
    return *this;
  }
  /// Each begins when the one before has finished, or failed.
  CommandRow& InSequence() {
    inSequence = true;
    return *this;
  }

 private:
  friend class Context;
  friend class CommandBinding;
  Context& context;
  std::string signalName;
  const MadeClass& signal;
  void* (*toSignal)(void*);
  std::span<const ArgumentKind> arguments;
  std::vector<CommandClass> commands;
  bool once = false, inSequence = false, isEntered = false;
};

}  // namespace Engine
