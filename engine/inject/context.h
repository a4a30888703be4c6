#pragma once

#include <memory>
#include <span>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

#include "engine/inject/binder.h"
#include "engine/inject/command.h"
#include "engine/inject/inject.h"

namespace Engine {

class BindingTable;
class Component;
class Object;
class World;
struct Binding;

/// A binding that was described by name and asks for something that does not exist.
class InjectionError : public std::runtime_error {
 public:
  using std::runtime_error::runtime_error;
};
/// A binding that was described by name and can't be read, or stands already.
class BinderError : public std::runtime_error {
 public:
  using std::runtime_error::runtime_error;
};

class Context;

/// A component that chooses its context itself, wherever it hangs.
class ContextMember {
 public:
  virtual ~ContextMember() = default;
  /// None leaves it to the tree.
  virtual Context* ChooseContext() const = 0;
};

/// A table of what is injected, and the injector that works by it. The first context is the main one; later ones see
/// what it shares.
class Context {
 public:
  Context();
  /// Empties the injected members of everything it made.
  virtual ~Context();
  Context(const Context&) = delete;
  Context& operator=(const Context&) = delete;

  // Binding. One row a line: `Bind<ISocialService>().To<SocialService>().ToSingleton().CrossContext();`
  template <class... I>
  Binder<I...> Bind() {
    return {*this, false};
  }
  /// Does nothing where the context already has one for this type and name.
  template <class... I>
  Binder<I...> BindIfMissing() {
    return {*this, true};
  }
  /// Drops the shared binding first. Instances that were handed out live on.
  template <class I>
  Binder<I> ReBind() {
    Unbind(keyOf<I>, {}, true);
    return {*this, false};
  }
  /// Each class to itself, one instance for all contexts.
  template <class... C>
  void BindShared() {
    (BindShared(Detail::madeClassOf<C>), ...);
  }
  /// Drops the look-up, never the instance.
  template <class I>
  void Unbind(std::string_view name = {}) {
    Unbind(keyOf<I>, name, false);
  }
  /// `[{"Bind": "Quarvel.IAppInfo", "To": "Quarvel.AppInfo", "Options": ["ToSingleton", "CrossContext"]}]`. Throws an
  /// `InjectionError` or a `BinderError`.
  void BindFromJson(std::string_view text);

  /// `On<StartSignal>().Run<LoadBindingsCommand, InitCommand>().Once().InSequence();`
  template <class S>
  CommandRow On(std::string name = {}) {
    return {*this, std::move(name), Detail::madeClassOf<S>, Detail::Cast<S, SignalBase>, Detail::ArgumentsOf<S>()};
  }

  // Asking.
  template <class I>
  bool Has(std::string_view name = {}) const {
    return Has(keyOf<I>, name);
  }
  /// Makes it when it has to. A missing binding is logged and gives none.
  template <class I>
  Inject<I> Get(std::string_view name = {}) {
    Inject<I> found;
    found.target = Resolve(keyOf<I>, name);
    return found;
  }
  /// A new object with its members filled, then its `Init`; bound or not.
  template <class C>
  std::shared_ptr<C> Make() {
    auto made = Make(Detail::madeClassOf<C>, {});
    return {made, static_cast<C*>(made.get())};
  }

  // Filling. Members that are filled already stay as they are.
  /// An object that somebody else made: its own class has to be known, a base is not enough.
  template <class T>
  void Fill(T& object) {
    if constexpr (std::is_base_of_v<Component, T>) FillComponent(object);
    else FillRange(&object, sizeof(T), {.type = &keyOf<T>});
  }
  void FillComponent(Component& component);

  /// The object whose components below it belong to this context. `Inject<Object> contextRoot{"contextRoot"};`
  void SetRoot(Object& object);
  Object* Root() const { return root; }
  /// The one it has chosen, else the one whose root is nearest above, else the main one; none before there is any.
  static Context* Of(const Component& component);
  static Context* Main();
  /// Fills every component right before its `OnCreate`, from the context it belongs to.
  static void FillComponentsOf(World& world);

 private:
  friend class BindingRow;
  friend class CommandRow;
  friend class CommandBinding;
  /// Whose members are filled, and with what.
  struct Filling {
    const TypeKey* type = nullptr;
    const Component* component = nullptr;
    std::span<CommandArgument> arguments{};
    bool made = false;
  };

  // What they give is none when the row was refused.
  std::weak_ptr<Binding> Enter(BindingRow& row);
  std::weak_ptr<CommandBinding> Enter(CommandRow& row);
  void Enter(const TypeKey& type, const std::string& name, const std::shared_ptr<Binding>& binding,
             void* (*cast)(void*), bool toShared);
  void BindShared(const MadeClass& made);
  void BindByName(const std::string& type, const std::string& target, const std::vector<std::string>& options);
  void Unbind(const TypeKey& type, std::string_view name, bool fromShared);
  bool Has(const TypeKey& type, std::string_view name) const;
  std::shared_ptr<void> Resolve(const TypeKey& type, std::string_view name, const Filling* whose = nullptr);
  std::shared_ptr<void> InstanceOf(Binding& binding);
  std::shared_ptr<void> Make(const MadeClass& type, std::span<CommandArgument> arguments);
  void FillRange(void* begin, size_t size, const Filling& filling);

  std::unique_ptr<BindingTable> own;
  std::shared_ptr<BindingTable> shared;
  std::vector<std::shared_ptr<CommandBinding>> commands;
  Object* root = nullptr;
};

}  // namespace Engine
