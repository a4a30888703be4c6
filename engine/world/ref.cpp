/*
 * Makes and throws the error for an empty reference, with the wanted type's name in its message.
 */
#include "engine/world/ref.h"

#include "engine/classes/class_info.h"

namespace Engine {

EmptyRefError::EmptyRefError(const std::type_info& type)
    : MissingError("there is no " + ClassInfo::NameOf(type)), wanted(ClassInfo::NameOf(type)) {}

void ThrowMissing(const std::type_info& wanted) { throw EmptyRefError(wanted); }

}  // namespace Engine
