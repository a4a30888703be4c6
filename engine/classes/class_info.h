#pragma once

#include <boost/describe.hpp>

#include <atomic>
#include <bit>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <type_traits>
#include <typeinfo>
#include <vector>

#include "engine/classes/type_info.h"

namespace Engine {

class Component;

/// The hooks that a component class overrides. Nothing else is ever called every frame.
enum Hook : unsigned { HookUpdate = 1, HookLateUpdate = 2, HookCameraDrawn = 4, HookOverlay = 8 };

/// An operation that content or the device may call by name.
struct OperationInfo {
  std::string_view name;
  /// None when it takes nothing, or gives nothing.
  const TypeInfo* argument = nullptr;
  const TypeInfo* result = nullptr;
  bool isConst = false;
  /// Where the class that has it begins inside the instance.
  ptrdiff_t offset = 0;
  void (*call)(void* part, const void* argument, void* result) = nullptr;
  /// Lends a fresh value of the result's type.
  void (*lend)(const std::function<void(void* value)>& use) = nullptr;

  void Call(void* instance, const void* argument, void* result = nullptr) const {
    call(static_cast<char*>(instance) + offset, argument, result);
  }
};

/// A member that content or JSON may set: a field, or a getter `Name() const` with its setter `SetName(value)`.
struct FieldInfo {
  std::string_view name;
  const TypeInfo* type = nullptr;
  ptrdiff_t offset = 0;
  /// JSON records know the public ones only.
  bool isPublic = false;
  /// Of members that have no address. Without a setter they are read only.
  const OperationInfo* getter = nullptr;
  const OperationInfo* setter = nullptr;
  /// Somewhere in it lies a `Ref`, or a shared record.
  bool holdsRefs = false, holdsShared = false;

  void* In(void* instance) const { return static_cast<char*>(instance) + offset; }
  /// Lends the member's value, be it a field or worked out.
  void Read(const void* instance, const std::function<void(const void* value)>& use) const;
  /// Lends a place to write to and puts it in effect afterwards. False from `fill` leaves a worked-out member alone.
  bool Write(void* instance, const std::function<bool(void* value)>& fill) const;
};

struct BaseInfo {
  const ClassInfo& (*type)();
  ptrdiff_t offset;
};

/// What a class itself says of itself; its bases say the rest.
struct ClassMembers {
  std::vector<BaseInfo> bases;
  std::vector<FieldInfo> fields;
  std::vector<OperationInfo> operations;
  /// Which field a plain value means.
  size_t mainField = 0;
};

/// What the game knows of a class at run time: its name, what it is, what content may set and call.
class ClassInfo {
 public:
  /// "Quarvel.GameView" and "GameView".
  std::string name, shortName;
  unsigned hooks = 0;
  size_t size = 0;
  /// None for what is no component or cannot be made.
  std::shared_ptr<Component> (*createComponent)() = nullptr;
  /// None for components and for what cannot be made without arguments.
  std::shared_ptr<void> (*create)() = nullptr;
  /// `Init()` of what can be created, for the injector; or none.
  void (*init)(void* instance) = nullptr;

  /// "Quarvel.GameView", also for a class that nobody has described.
  static std::string NameOf(const std::type_info& type);
  /// By short or full name; none when no such class was registered.
  static const ClassInfo* Find(std::string_view name);
  static bool Register(const ClassInfo& info, ClassMembers (*members)());
  static std::vector<const ClassInfo*> All();

  /// The class itself, a base, or an interface; asked without an instance.
  bool Is(const ClassInfo& other) const;
  template <class T>
  bool Is() const {
    return Is(ClassOf<T>());
  }
  /// Where a base begins inside an instance; none when it is no base.
  void* Upcast(void* instance, const ClassInfo& base) const;
  void* Upcast(void* instance, std::string_view baseName) const;

  /// Inherited ones first, then in the order in which they were described, getters last.
  const std::vector<FieldInfo>& Fields() const { return Whole().fields; }
  const std::vector<OperationInfo>& Operations() const { return Whole().operations; }
  const FieldInfo* FindField(std::string_view name) const;
  /// The first one of its own, else its base's: what is meant by a plain value in place of the members.
  const FieldInfo* MainField() const;
  const OperationInfo* FindOperation(std::string_view name) const;

  ClassInfo(const std::type_info& type, size_t size, bool hasDescription, ClassMembers (*members)());
  ClassInfo(const ClassInfo&) = delete;

 private:
  const ClassMembers& Whole() const { return isWhole.load(std::memory_order_acquire) ? *whole : PutTogether(); }
  const ClassMembers& PutTogether() const;

  bool hasDescription;
  mutable ClassMembers (*members)();
  mutable std::unique_ptr<ClassMembers> whole;
  mutable std::atomic<bool> isWhole = false;
};

/// One reference inside an instance, whatever its type.
class RefSlot {
 public:
  RefSlot(const TypeInfo& type, void* reference) : type(type), reference(reference) {}
  Thing* Get() const { return type.Reference().get(reference); }
  /// False, and none, when the thing is not what the reference may point to.
  bool Set(Thing* thing) { return type.Reference().set(reference, thing); }
  /// The class or interface that it may point to.
  const ClassInfo& Wanted() const { return type.type(); }

 private:
  const TypeInfo& type;
  void* reference;
};

/// Copies what content may set, inherited members included. Records that are shared get a copy of their own.
void CopyFields(const ClassInfo& type, const void* from, void* to);
void CopyFields(const Component& from, Component& to);
/// Every `Ref` in the described members, also inside records, lists, maps and optional values.
void VisitRefs(const ClassInfo& type, void* instance, const std::function<void(RefSlot&)>& visitor);
void VisitRefs(Component& component, const std::function<void(RefSlot&)>& visitor);

namespace Detail {

template <class Member, class Base>
constexpr bool Overrides = !std::is_same_v<Member, Base>;

template <class M>
struct FieldOf;
template <class C, class M>
struct FieldOf<M C::*> {
  using Type = M;
};

template <auto pointer, bool isPublic>
FieldInfo Field(const char* name) {
  using Type = typename FieldOf<std::remove_const_t<decltype(pointer)>>::Type;
  auto copy = pointer;
  return {.name = name, .type = &typeOf<Type>, .offset = std::bit_cast<ptrdiff_t>(copy), .isPublic = isPublic};
}

/// What a value is kept as between the caller and the operation.
template <class T>
using Kept =
    std::conditional_t<std::is_same_v<std::remove_cvref_t<T>, std::string_view>, std::string, std::remove_cvref_t<T>>;

template <class... A>
struct ArgumentOf {
  static constexpr const TypeInfo* type = nullptr;
};
template <class A>
struct ArgumentOf<A> {
  static constexpr const TypeInfo* type = &typeOf<Kept<A>>;
};
template <class R>
struct ResultOf {
  static constexpr const TypeInfo* type = &typeOf<Kept<R>>;
  static void Lend(const std::function<void(void*)>& use) {
    Kept<R> value{};
    use(&value);
  }
};
template <>
struct ResultOf<void> {
  static constexpr const TypeInfo* type = nullptr;
  static constexpr void (*Lend)(const std::function<void(void*)>&) = nullptr;
};

template <auto pointer, class C, class R, class... A>
void Call(void* instance, [[maybe_unused]] const void* argument, [[maybe_unused]] void* result) {
  auto call = [&]() -> R { return (static_cast<C*>(instance)->*pointer)(*static_cast<const Kept<A>*>(argument)...); };
  if constexpr (std::is_void_v<R>) {
    call();
  } else {
    Kept<R> value(call());
    if (result) *static_cast<Kept<R>*>(result) = std::move(value);
  }
}

template <class C, class R, class... A>
struct OperationMaker {
  static_assert(sizeof...(A) < 2, "content gives an operation one argument at most");
  template <auto pointer>
  static OperationInfo Make(const char* name) {
    return {.name = name,
            .argument = ArgumentOf<A...>::type,
            .result = ResultOf<R>::type,
            .isConst = std::is_const_v<C>,
            .call = Call<pointer, C, R, A...>,
            .lend = ResultOf<R>::Lend};
  }
};
template <class M>
struct OperationOf;
template <class C, class R, class... A>
struct OperationOf<R (C::*)(A...)> : OperationMaker<C, R, A...> {};
template <class C, class R, class... A>
struct OperationOf<R (C::*)(A...) const> : OperationMaker<const C, R, A...> {};

template <class T, class B>
BaseInfo Base() {
  auto* instance = reinterpret_cast<T*>(alignof(std::max_align_t));
  return {ClassOf<B>, reinterpret_cast<char*>(static_cast<B*>(instance)) - reinterpret_cast<char*>(instance)};
}

template <class T, template <class...> class L, class... B, class... F, class... O>
ClassMembers MembersFrom(L<B...>*, L<F...>*, L<O...>*) {
  using namespace boost::describe;
  static_assert((((B::modifiers & mod_virtual) == 0) && ...), "a described class has no virtual bases");
  return {{Base<T, typename B::type>()...},
          {Field<F::pointer, (F::modifiers & mod_public) != 0>(F::name)...},
          {OperationOf<std::remove_const_t<decltype(O::pointer)>>::template Make<O::pointer>(O::name)...}};
}

template <class T>
ClassMembers MembersOf() {
  using namespace boost::describe;
  return MembersFrom<T>(static_cast<describe_bases<T, mod_any_access>*>(nullptr),
                        static_cast<describe_members<T, mod_any_access>*>(nullptr),
                        static_cast<describe_members<T, mod_any_access | mod_function>*>(nullptr));
}

template <class T>
constexpr bool isDescribed = boost::describe::has_describe_members<T>::value;

template <class T, class C = Component>
struct NamedClass : ClassInfo {
  // Records bring their members along. Those of things come with LUMO_CLASS, so that who only adds a component need
  // not know what its fields are.
  static constexpr ClassMembers (*Members())() {
    if constexpr (isDescribed<T> && !std::is_base_of_v<Thing, T>) {
      return MembersOf<T>;
    } else {
      return nullptr;
    }
  }

  NamedClass() : ClassInfo(typeid(T), sizeof(T), isDescribed<T>, Members()) {
    if constexpr (std::is_base_of_v<C, T>) {
      if (Overrides<decltype(&T::OnUpdate), decltype(&C::OnUpdate)>) hooks |= HookUpdate;
      if (Overrides<decltype(&T::OnLateUpdate), decltype(&C::OnLateUpdate)>) hooks |= HookLateUpdate;
      if (Overrides<decltype(&T::OnCameraDrawn), decltype(&C::OnCameraDrawn)>) hooks |= HookCameraDrawn;
      if (Overrides<decltype(&T::OnOverlay), decltype(&C::OnOverlay)>) hooks |= HookOverlay;
      if constexpr (!std::is_abstract_v<T>)
        createComponent = [] { return std::static_pointer_cast<C>(std::make_shared<T>()); };
    } else if constexpr (std::is_default_constructible_v<T>) {
      create = []() -> std::shared_ptr<void> { return std::make_shared<T>(); };
      if constexpr (requires(T & made) { made.Init(); }) init = [](void* made) { static_cast<T*>(made)->Init(); };
    }
  }
};

}  // namespace Detail

/// The one description of a class.
template <class T>
const ClassInfo& ClassOf() {
  static const Detail::NamedClass<T> info;
  return info;
}

}  // namespace Engine

/// Stands once in the .cpp of every component, every asset with fields, and every class that is made by name.
#define LUMO_CLASS(T)                                                                                                  \
  static_assert(Engine::Detail::isDescribed<T>, "describe the class: BOOST_DESCRIBE_CLASS(Name, (Base), (), (), ())"); \
  [[maybe_unused]] static const bool BOOST_DESCRIBE_PP_CAT(registered_, __COUNTER__) =                                 \
      Engine::ClassInfo::Register(Engine::ClassOf<T>(), Engine::Detail::MembersOf<T>)
