/*
 * Turns the signature text that the compiler wrote for a type into a readable dotted name.
 */
#include "engine/inject/type_key.h"

#include <string_view>

namespace Engine {

std::string TypeKey::Name() const {
  std::string_view text = signature;
  // From "[with T = A::B]" this cuts "A::B", which ends up as "A.B".
  auto begin = text.find("T = ") + 4;
  auto name = std::string(text.substr(begin, text.find_last_of(']') - begin));
  const std::string_view anonymous = "{anonymous}::";
  // Has to come before the dots, while the "::" of the marker is still there to match.
  for (size_t at; (at = name.find(anonymous)) != std::string::npos;) name.erase(at, anonymous.size());
  for (size_t at; (at = name.find("::")) != std::string::npos;) name.replace(at, 2, ".");
  return name;
}

}  // namespace Engine
