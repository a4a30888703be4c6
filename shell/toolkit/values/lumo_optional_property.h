#pragma once

#include <boost/describe/class.hpp>

#include <utility>

namespace RezeZedi {

/// A value that can be switched off and comes back as it was. What needn't come back is a `std::optional`.
template <class T>
class LumoOptionalProperty {
 public:
  LumoOptionalProperty() = default;
  LumoOptionalProperty(T value) : Used(true), value(std::move(value)) {}

  bool Used = false;

  /// While it is off: the type's own default, and nothing can be set.
  T Value() const { return Used ? value : T(); }
  void SetValue(T next) {
    if (Used) value = std::move(next);
  }

  bool operator==(const LumoOptionalProperty& other) const { return Used == other.Used && Value() == other.Value(); }

 private:
  T value{};

  BOOST_DESCRIBE_CLASS(LumoOptionalProperty, (), (Used), (), (value))
};

}  // namespace RezeZedi
