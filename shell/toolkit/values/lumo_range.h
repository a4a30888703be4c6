#pragma once

#include <boost/describe/class.hpp>

namespace RezeZedi {

/// Two ends; either may be the larger one.
template <class T>
struct LumoRange {
  T From{}, To{};

  BOOST_DESCRIBE_CLASS(LumoRange, (), (From, To), (), ())
};
using LumoFloatRange = LumoRange<float>;

}  // namespace RezeZedi
