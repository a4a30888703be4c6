#include "engine/world/ref.h"

#include <boost/core/demangle.hpp>

namespace Engine {

void ThrowMissing(const std::type_info& wanted) {
  throw MissingError("there is no " + boost::core::demangle(wanted.name()));
}

}  // namespace Engine
