#pragma once

#include <boost/describe/enumerators.hpp>
#include <boost/describe/members.hpp>
#include <glm/fwd.hpp>
#include <glm/gtc/quaternion.hpp>

#include <array>
#include <cstdint>
#include <map>
#include <memory>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>
#include <unordered_map>
#include <utility>
#include <vector>

#include "engine/world/ref.h"

namespace Engine {

class ClassInfo;
template <class T>
const ClassInfo& ClassOf();

/// How a value is stored, read, written and copied. Each kind has its code once, in a .cpp.
enum class Kind : unsigned char {
  Bool,
  Int,
  Real,
  Text,
  Enum,
  /// Any type with `std::string ToText(const T&)` and `bool FromText(std::string_view, T&)` beside it: dates.
  Written,
  Vector,
  Rotation,
  List,
  Map,
  Optional,
  /// A record with an identity, in a shared pointer; may be none.
  Shared,
  /// Any JSON value, kept as its text.
  Json,
  Record,
  /// A `Ref` to an object, a component, or whatever implements an interface.
  Reference,
  /// A shared pointer to something that content holds: a picture, a mesh, a template.
  Asset
};

/// A member that may hold any JSON value; whoever uses it reads the text.
struct JsonText {
  std::string text = "null";
};

struct EnumName {
  std::string_view name;
  int64_t value;
};

/// What the table keeps of a type: its kind, and thin functions for what only the type itself can do.
struct TypeInfo {
  Kind kind;
  bool isSigned = false;
  /// Bytes of a number or an enum; numbers in a vector.
  unsigned char size = 0;
  /// Of lists, maps, vectors, rotations, optional and shared values.
  const TypeInfo* item = nullptr;
  const TypeInfo* key = nullptr;
  /// Of records, and of what references and assets point to.
  const ClassInfo& (*type)() = nullptr;
  std::span<const EnumName> (*names)() = nullptr;

  struct ListWays {
    size_t (*count)(const void* list);
    void* (*at)(void* list, size_t index);
    /// A fixed list stays as long as it is.
    void (*resize)(void* list, size_t count);
  };
  struct MapWays {
    void (*clear)(void* map);
    void* (*insert)(void* map, const void* key);
    void (*visit)(void* map, void* context, void (*visitor)(void* context, const void* key, void* value));
    template <class Visitor>
    void Visit(void* map, Visitor& visitor) const {
      visit(map, &visitor,
            [](void* context, const void* key, void* value) { (*static_cast<Visitor*>(context))(key, value); });
    }
  };
  struct OptionalWays {
    void* (*get)(void* holder);
    void* (*fill)(void* holder);
    void (*clear)(void* holder);
  };
  struct ReferenceWays {
    Thing* (*get)(const void* reference);
    /// False when the thing is not what the reference may point to.
    bool (*set)(void* reference, Thing* thing);
  };
  struct WrittenWays {
    std::string (*toText)(const void* value);
    bool (*fromText)(std::string_view text, void* value);
  };
  /// One of the above, as the kind says; assets have the ways of references, shared records those of optional values.
  const void* ways = nullptr;
  const ListWays& List() const { return *static_cast<const ListWays*>(ways); }
  const MapWays& Map() const { return *static_cast<const MapWays*>(ways); }
  const OptionalWays& Optional() const { return *static_cast<const OptionalWays*>(ways); }
  const ReferenceWays& Reference() const { return *static_cast<const ReferenceWays*>(ways); }
  const WrittenWays& Written() const { return *static_cast<const WrittenWays*>(ways); }

  /// Copies the whole value; none for records, which are copied member by member.
  void (*assign)(void* to, const void* from) = nullptr;
};

/// Names of an enum's values, from BOOST_DESCRIBE_ENUM. It takes 52 at most; a longer enum has a table beside it:
/// `constexpr std::span<const EnumName> NamesOf(BoneId*)`.
template <class E>
std::span<const EnumName> EnumNames();

namespace Detail {

template <class T>
void Assign(void* to, const void* from) {
  *static_cast<T*>(to) = *static_cast<const T*>(from);
}

template <class T>
concept WrittenAsText = requires(const T& value, T& target, std::string_view text) {
  { ToText(value) } -> std::convertible_to<std::string>;
  { FromText(text, target) } -> std::same_as<bool>;
};

template <class T>
struct TypeMaker;

}  // namespace Detail

template <class T>
inline constexpr TypeInfo typeOf = Detail::TypeMaker<T>::Make();

namespace Detail {

template <class T>
struct WrittenMaker {
  static constexpr TypeInfo::WrittenWays ways{
      [](const void* value) -> std::string { return ToText(*static_cast<const T*>(value)); },
      [](std::string_view text, void* value) { return FromText(text, *static_cast<T*>(value)); }};
};

template <class T>
struct TypeMaker {
  static constexpr TypeInfo Make() {
    if constexpr (std::is_same_v<T, bool>) {
      return {.kind = Kind::Bool, .size = 1, .assign = Assign<T>};
    } else if constexpr (std::is_integral_v<T>) {
      return {.kind = Kind::Int, .isSigned = std::is_signed_v<T>, .size = sizeof(T), .assign = Assign<T>};
    } else if constexpr (std::is_floating_point_v<T>) {
      return {.kind = Kind::Real, .size = sizeof(T), .assign = Assign<T>};
    } else if constexpr (WrittenAsText<T>) {
      return {.kind = Kind::Written, .ways = &WrittenMaker<T>::ways, .assign = Assign<T>};
    } else if constexpr (std::is_enum_v<T>) {
      return {.kind = Kind::Enum,
              .isSigned = std::is_signed_v<std::underlying_type_t<T>>,
              .size = sizeof(T),
              .names = EnumNames<T>,
              .assign = Assign<T>};
    } else {
      static_assert(boost::describe::has_describe_members<T>::value,
                    "a record needs BOOST_DESCRIBE_CLASS inside it, or BOOST_DESCRIBE_STRUCT behind it");
      return {.kind = Kind::Record, .type = ClassOf<T>};
    }
  }
};

template <>
struct TypeMaker<std::string> {
  static constexpr TypeInfo Make() { return {.kind = Kind::Text, .assign = Assign<std::string>}; }
};

template <>
struct TypeMaker<JsonText> {
  static constexpr TypeInfo Make() { return {.kind = Kind::Json, .assign = Assign<JsonText>}; }
};

template <glm::length_t N, class T, glm::qualifier Q>
struct TypeMaker<glm::vec<N, T, Q>> {
  static constexpr TypeInfo Make() {
    return {.kind = Kind::Vector, .size = N, .item = &typeOf<T>, .assign = Assign<glm::vec<N, T, Q>>};
  }
};

template <>
struct TypeMaker<glm::quat> {
  static constexpr TypeInfo Make() {
    return {.kind = Kind::Rotation, .size = 4, .item = &typeOf<float>, .assign = Assign<glm::quat>};
  }
};

template <class List, class T, bool isFixed>
struct ListMaker {
  static constexpr TypeInfo::ListWays ways{
      [](const void* list) { return static_cast<const List*>(list)->size(); },
      [](void* list, size_t index) -> void* { return static_cast<List*>(list)->data() + index; },
      [](void* list, size_t count) {
        if constexpr (!isFixed) static_cast<List*>(list)->resize(count);
      }};
  static constexpr TypeInfo Make() {
    return {.kind = Kind::List, .item = &typeOf<T>, .ways = &ways, .assign = Assign<List>};
  }
};
template <class T>
struct TypeMaker<std::vector<T>> : ListMaker<std::vector<T>, T, false> {
  static_assert(!std::is_same_v<T, bool>, "a list of bool has no addresses: use std::vector<char>");
};
template <class T, size_t N>
struct TypeMaker<std::array<T, N>> : ListMaker<std::array<T, N>, T, true> {};

template <class Map, class K, class V>
struct MapMaker {
  static constexpr TypeInfo::MapWays ways{
      [](void* map) { static_cast<Map*>(map)->clear(); },
      [](void* map, const void* key) -> void* {
        if constexpr (requires(Map & m, const K& k) { m[k]; } && !std::is_same_v<Map, std::vector<std::pair<K, V>>>) {
          return &(*static_cast<Map*>(map))[*static_cast<const K*>(key)];
        } else {
          auto& pairs = *static_cast<Map*>(map);
          for (auto& pair : pairs)
            if (pair.first == *static_cast<const K*>(key)) return &pair.second;
          return &pairs.emplace_back(*static_cast<const K*>(key), V()).second;
        }
      },
      [](void* map, void* context, void (*visitor)(void*, const void*, void*)) {
        for (auto& [key, value] : *static_cast<Map*>(map)) visitor(context, &key, &value);
      }};
  static constexpr TypeInfo Make() {
    return {.kind = Kind::Map, .item = &typeOf<V>, .key = &typeOf<K>, .ways = &ways, .assign = Assign<Map>};
  }
};
template <class K, class V, class L>
struct TypeMaker<std::map<K, V, L>> : MapMaker<std::map<K, V, L>, K, V> {};
template <class K, class V, class H, class E>
struct TypeMaker<std::unordered_map<K, V, H, E>> : MapMaker<std::unordered_map<K, V, H, E>, K, V> {};
/// A short map that keeps the order of its members.
template <class K, class V>
struct TypeMaker<std::vector<std::pair<K, V>>> : MapMaker<std::vector<std::pair<K, V>>, K, V> {};

template <class T>
struct TypeMaker<std::optional<T>> {
  using Holder = std::optional<T>;
  static constexpr TypeInfo::OptionalWays ways{
      [](void* holder) -> void* {
        auto& held = *static_cast<Holder*>(holder);
        return held ? &*held : nullptr;
      },
      [](void* holder) -> void* { return &static_cast<Holder*>(holder)->emplace(); },
      [](void* holder) { static_cast<Holder*>(holder)->reset(); }};
  static constexpr TypeInfo Make() {
    return {.kind = Kind::Optional, .item = &typeOf<T>, .ways = &ways, .assign = Assign<Holder>};
  }
};

template <class T>
struct SharedMaker {
  using Holder = std::shared_ptr<T>;
  static constexpr TypeInfo::OptionalWays ways{
      [](void* holder) -> void* { return static_cast<Holder*>(holder)->get(); },
      [](void* holder) -> void* { return (*static_cast<Holder*>(holder) = std::make_shared<T>()).get(); },
      [](void* holder) { static_cast<Holder*>(holder)->reset(); }};
};

template <class T>
struct AssetMaker {
  using Holder = std::shared_ptr<T>;
  static constexpr TypeInfo::ReferenceWays ways{
      [](const void* holder) -> Thing* {
        return const_cast<std::remove_const_t<T>*>(static_cast<const Holder*>(holder)->get());
      },
      [](void* holder, Thing* thing) {
        auto* wanted = dynamic_cast<T*>(thing);
        *static_cast<Holder*>(holder) = wanted ? Holder(thing->shared_from_this(), wanted) : nullptr;
        return wanted || !thing;
      }};
};

/// T has to be complete here: include its header in the .cpp that describes the class.
template <class T>
struct TypeMaker<std::shared_ptr<T>> {
  static constexpr TypeInfo Make() {
    if constexpr (std::is_base_of_v<Thing, T>) {
      return {.kind = Kind::Asset,
              .type = ClassOf<std::remove_const_t<T>>,
              .ways = &AssetMaker<T>::ways,
              .assign = Assign<std::shared_ptr<T>>};
    } else {
      return {.kind = Kind::Shared,
              .item = &typeOf<T>,
              .ways = &SharedMaker<T>::ways,
              .assign = Assign<std::shared_ptr<T>>};
    }
  }
};

/// T has to be complete here: include its header in the .cpp that describes the class.
template <class T>
struct TypeMaker<Ref<T>> {
  static constexpr TypeInfo::ReferenceWays ways{[](const void* reference) -> Thing* {
                                                  auto* target = static_cast<const Ref<T>*>(reference)->Get();
                                                  if constexpr (std::is_base_of_v<Thing, T>) {
                                                    return target;
                                                  } else {
                                                    return dynamic_cast<Thing*>(target);
                                                  }
                                                },
                                                [](void* reference, Thing* thing) {
                                                  auto* wanted = dynamic_cast<T*>(thing);
                                                  *static_cast<Ref<T>*>(reference) = wanted;
                                                  return wanted || !thing;
                                                }};
  static constexpr TypeInfo Make() {
    return {.kind = Kind::Reference, .type = ClassOf<T>, .ways = &ways, .assign = Assign<Ref<T>>};
  }
};

template <class E, template <class...> class L, class... D>
std::span<const EnumName> NamesFrom(L<D...>*) {
  static constexpr std::array<EnumName, sizeof...(D)> names{EnumName{D::name, static_cast<int64_t>(D::value)}...};
  return names;
}

}  // namespace Detail

template <class E>
std::span<const EnumName> EnumNames() {
  if constexpr (requires { NamesOf(static_cast<E*>(nullptr)); }) {
    return NamesOf(static_cast<E*>(nullptr));
  } else {
    static_assert(boost::describe::has_describe_enumerators<E>::value,
                  "no names in sight: include the enum's own header, where BOOST_DESCRIBE_ENUM stands behind it");
    return Detail::NamesFrom<E>(static_cast<boost::describe::describe_enumerators<E>*>(nullptr));
  }
}

}  // namespace Engine
