#pragma once

#include <array>
#include <functional>
#include <memory>
#include <string>
#include <type_traits>

#include "engine/inject/type_key.h"
#include "engine/world/thing.h"

namespace Engine {

class Component;
class Context;

/// How the injector makes an object of a class.
struct MadeClass {
  std::shared_ptr<void> (*create)();
  /// `Init()` of the class, called once when its injected members are filled; calls its base's first. Or none.
  void (*init)(void*);
  size_t size;
  const TypeKey* type;
};

namespace Detail {

template <class C>
std::shared_ptr<void> Create() {
  if constexpr (std::is_base_of_v<Thing, C>) {
    auto* made = new C;
    return {std::shared_ptr<Thing>(made), made};
  } else if constexpr (requires(C & made) { made.weak_from_this(); }) {
    return std::make_shared<C>();
  } else {
    return {new C, +[](void* made) { delete static_cast<C*>(made); }};
  }
}

template <class C>
void CallInit(void* made) {
  static_cast<C*>(made)->Init();
}

template <class C>
constexpr MadeClass Describe() {
  static_assert(!std::is_base_of_v<Component, C>, "a component lives on an object: bind it as a value");
  if constexpr (requires(C & made) { made.Init(); }) return {Create<C>, CallInit<C>, sizeof(C), &keyOf<C>};
  else return {Create<C>, nullptr, sizeof(C), &keyOf<C>};
}

template <class C>
inline constexpr MadeClass madeClassOf = Describe<C>();

template <class From, class To>
void* Cast(void* object) {
  return static_cast<To*>(static_cast<From*>(object));
}

/// Keeps the memory of a value that is given to the injector.
template <class V>
std::shared_ptr<void> Share(V* value) {
  if (!value) return nullptr;
  std::shared_ptr<const Thing> life;
  if constexpr (std::is_base_of_v<Thing, V>) {
    life = value->weak_from_this().lock();
  } else if constexpr (std::is_polymorphic_v<V>) {
    if (auto* thing = dynamic_cast<const Thing*>(value)) life = thing->weak_from_this().lock();
  }
  return {life, const_cast<std::remove_const_t<V>*>(value)};
}

}  // namespace Detail

/// One row of a context's table. It is entered when the statement ends.
class BindingRow {
 public:
  /// One instance, made when somebody first asks for it. Without this each that asks gets one of its own.
  BindingRow& ToSingleton() {
    single = true;
    return *this;
  }
  /// Seen by every context.
  BindingRow& CrossContext() {
    shared = true;
    return *this;
  }
  /// For `Inject<T> member{"name"}`.
  BindingRow& Named(std::string value) {
    name = std::move(value);
    return *this;
  }

  /// Enters it now. The result takes away again what was entered, and nothing else: nothing at all if it was refused.
  std::function<void()> Undoable();

  BindingRow(const BindingRow&) = delete;
  ~BindingRow();

 protected:
  friend class Context;
  /// A type that is asked for, and the way to it from the instance's class; none when they are the same.
  struct Face {
    const TypeKey* type = nullptr;
    void* (*cast)(void*) = nullptr;
  };

  BindingRow(Context& context, bool onlyIfMissing) : context(context), onlyIfMissing(onlyIfMissing) {}
  template <class From, class To>
  void Reach(Face& face) {
    if constexpr (!std::is_same_v<From, To>) face.cast = Detail::Cast<From, To>;
  }

  Context& context;
  std::array<Face, 3> faces;
  int faceCount = 0;
  const MadeClass* made = nullptr;
  std::shared_ptr<void> value;
  size_t valueSize = 0;
  std::string name;
  bool isValue = false, single = false, shared = false, onlyIfMissing, isEntered = false;
};

/// The beginning of a row: the types that are asked for, and what stands behind them.
template <class... I>
class Binder : public BindingRow {
  static_assert(sizeof...(I) >= 1 && sizeof...(I) <= 3);

 public:
  Binder(Context& context, bool onlyIfMissing) : BindingRow(context, onlyIfMissing) {
    ((faces[faceCount++].type = &keyOf<I>), ...);
    if constexpr (sizeof...(I) == 1) Itself<I...>();
  }

  template <class C>
  BindingRow& To() {
    made = &Detail::madeClassOf<C>;
    ReachAll<C>();
    return *this;
  }
  /// A given object; none is allowed. Its injected members are filled when somebody first asks for it.
  template <class V>
  BindingRow& ToValue(const std::shared_ptr<V>& object) {
    value = std::const_pointer_cast<std::remove_const_t<V>>(object);
    if constexpr (!std::is_base_of_v<Component, V>) valueSize = sizeof(V);
    isValue = true;
    ReachAll<V>();
    return *this;
  }
  /// What is no `Thing` has to outlive the context.
  template <class V>
  BindingRow& ToValue(V* object) {
    return ToValue(std::shared_ptr<V>(Detail::Share(object), object));
  }
  template <class V>
  requires(std::is_class_v<V> && !requires(V & pointer) { pointer.use_count(); }) BindingRow& ToValue(V& object) {
    return ToValue(&object);
  }
  BindingRow& ToValue(std::nullptr_t) {
    isValue = true;
    return *this;
  }

 private:
  template <class C>
  void Itself() {
    if constexpr (std::is_default_constructible_v<C> && !std::is_base_of_v<Component, C>)
      made = &Detail::madeClassOf<C>;
  }
  template <class C>
  void ReachAll() {
    int at = 0;
    (Reach<C, I>(faces[at++]), ...);
  }
};

}  // namespace Engine
