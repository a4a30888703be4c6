#pragma once

#include <concepts>
#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>
#include <variant>

namespace Engine {

class NativeObject;

/// What goes over to the device's native side and comes back: nothing, a truth, a number, a text or an object.
class NativeValue {
 public:
  NativeValue() = default;
  template <std::integral T>
  NativeValue(T value) {
    if constexpr (std::is_same_v<T, bool>) held = value;
    else held = static_cast<int64_t>(value);
  }
  NativeValue(std::string value) : held(std::move(value)) {}
  NativeValue(const char* value) : held(std::string(value)) {}
  NativeValue(std::shared_ptr<NativeObject> value);

  bool IsNone() const { return held.index() == 0; }
  // Another kind reads as false, 0, "" or none.
  bool Bool() const { return Get<bool>(); }
  int Int() const { return static_cast<int>(Get<int64_t>()); }
  int64_t Long() const { return Get<int64_t>(); }
  std::string Text() const { return Get<std::string>(); }
  std::shared_ptr<NativeObject> Object() const { return Get<std::shared_ptr<NativeObject>>(); }

 private:
  template <class T>
  T Get() const {
    auto* value = std::get_if<T>(&held);
    return value ? *value : T();
  }
  std::variant<std::monostate, bool, int64_t, std::string, std::shared_ptr<NativeObject>> held;
};

using NativeArguments = std::span<const NativeValue>;

/// An object of the native side, or the game's own that the native side is to call: methods and fields by name.
class NativeObject {
 public:
  using Method = std::function<NativeValue(NativeArguments)>;

  explicit NativeObject(std::string name, std::map<std::string, Method, std::less<>> methods = {},
                        std::map<std::string, NativeValue, std::less<>> fields = {})
      : name(std::move(name)), methods(std::move(methods)), fields(std::move(fields)) {}

  /// An unknown name is logged and gives none. An argument that is missing reads as none.
  template <class... Values>
  NativeValue Call(std::string_view method, const Values&... arguments) const {
    const NativeValue all[] = {NativeValue(arguments)..., NativeValue()};
    return CallWith(method, NativeArguments(all, sizeof...(arguments)));
  }
  NativeValue CallWith(std::string_view method, NativeArguments arguments) const;
  NativeValue Read(std::string_view field) const;

  const std::string name;
  std::map<std::string, Method, std::less<>> methods;
  std::map<std::string, NativeValue, std::less<>> fields;
};

inline NativeValue::NativeValue(std::shared_ptr<NativeObject> value) {
  if (value) held = std::move(value);
}

}  // namespace Engine
