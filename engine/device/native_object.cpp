/*
 * Looks up a native object's methods and fields by name; an unknown name is logged with the
 * object's own and gives a none value, so that callers can read on without a check.
 */
#include "engine/device/native_object.h"

#include "engine/base/log.h"

namespace Engine {

NativeValue NativeObject::CallWith(std::string_view method, NativeArguments arguments) const {
  const auto found = methods.find(method);
  if (found != methods.end()) return found->second(arguments);
  Log::Warning("The device's {} has no method \"{}\"", name, method);
  return {};
}

NativeValue NativeObject::Read(std::string_view field) const {
  const auto found = fields.find(field);
  if (found != fields.end()) return found->second;
  Log::Warning("The device's {} has no field \"{}\"", name, field);
  return {};
}

}  // namespace Engine
