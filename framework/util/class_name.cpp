/*
 * Demangles a type's name and drops all up to the last "::", so "Quarvel::LCAFinder" gives
 * "LCAFinder".
 */
#include "framework/util/class_name.h"

#include <boost/core/demangle.hpp>

namespace Quarvel {

std::string ClassNameOf(std::type_index type) {
  const std::string name = boost::core::demangle(type.name());
  const size_t scope = name.rfind("::");
  return scope == name.npos ? name : name.substr(scope + 2);
}

}  // namespace Quarvel
