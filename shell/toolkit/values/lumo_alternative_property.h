#pragma once

#include <boost/describe/class.hpp>

#include <utility>

namespace RezeZedi {

/// One of two values, such as an id or a name. Only the one in force can be read and set; the other one rests.
template <class T, class U>
class LumoAlternativeProperty {
 public:
  LumoAlternativeProperty() = default;
  LumoAlternativeProperty(T value) : first(std::move(value)) {}
  LumoAlternativeProperty(U value) : FirstUsed(false), second(std::move(value)) {}

  bool FirstUsed = true;

  T First() const { return FirstUsed ? first : T(); }
  void SetFirst(T next) {
    if (FirstUsed) first = std::move(next);
  }
  U Second() const { return FirstUsed ? U() : second; }
  void SetSecond(U next) {
    if (!FirstUsed) second = std::move(next);
  }

  bool operator==(const LumoAlternativeProperty& other) const {
    return FirstUsed == other.FirstUsed && First() == other.First() && Second() == other.Second();
  }

 private:
  T first{};
  U second{};

  BOOST_DESCRIBE_CLASS(LumoAlternativeProperty, (), (FirstUsed), (), (first, second))
};

}  // namespace RezeZedi
