/*
 * Looks up an operation by name in the class description of a component and calls it with an
 * argument read from text. CallOperation finds it, CallWith turns the text into the type that the
 * operation takes, and Call::Run does the same for a call that content has stored. An unknown name
 * and a text that doesn't fit end alike: nothing is called, and an error is logged.
 */
#include "engine/content/call.h"

#include <charconv>

#include "engine/base/log.h"
#include "engine/classes/enum_names.h"
#include "engine/classes/numbers.h"
#include "engine/world/object.h"

namespace Engine {
namespace {

template <class T>
bool Parse(std::string_view text, T& number) {
  // from_chars stops at the first character that doesn't fit, so the end counts too: "2x" is
  // refused, not read as 2.
  auto [end, problem] = std::from_chars(text.data(), text.data() + text.size(), number);
  return problem == std::errc() && end == text.data() + text.size();
}

bool CallWith(const OperationInfo& operation, void* instance, std::string_view with) {
  if (!operation.argument) {
    operation.Call(instance, nullptr);
    return true;
  }
  const TypeInfo& type = *operation.argument;
  alignas(8) char value[8];
  switch (type.kind) {
    case Kind::Text: {
      const std::string text(with);
      operation.Call(instance, &text);
      return true;
    }
    case Kind::Bool:
      if (with != "true" && with != "false") return false;
      *reinterpret_cast<bool*>(value) = with == "true";
      break;
    case Kind::Int: {
      int64_t number = 0;
      if (!Parse(with, number) || !StoreInt(type, value, number)) return false;
      break;
    }
    case Kind::Enum: {
      auto number = FlagsFromNames(type.names(), with);
      if (!number || !HasValue(type.names(), *number) || !StoreInt(type, value, *number)) return false;
      break;
    }
    case Kind::Real: {
      double number = 0;
      if (!Parse(with, number)) return false;
      StoreReal(type, value, number);
      break;
    }
    default: return false;
  }
  operation.Call(instance, value);
  return true;
}

}  // namespace

bool CallOperation(Component& component, std::string_view name, std::string_view with) {
  const OperationInfo* operation = component.GetClass().FindOperation(name);
  // The cast to void* gives the start of the whole object, which is what an untyped instance has
  // to be.
  if (operation && CallWith(*operation, dynamic_cast<void*>(&component), with)) return true;
  Log::Error("[{}] {} has no operation {}({})", component.GetObject().Path(), component.GetClass().shortName, name,
             with);
  return false;
}

void Call::Run() const {
  if (auto* component = target.Get()) CallOperation(*component, operation, with);
}

}  // namespace Engine
