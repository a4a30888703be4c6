#include "engine/classes/class_info.h"
#include "engine/world/component.h"

namespace Engine {
namespace {

void VisitIn(const TypeInfo& type, void* value, const std::function<void(RefSlot&)>& visitor) {
  switch (type.kind) {
    case Kind::Reference: {
      RefSlot slot(type, value);
      return visitor(slot);
    }
    case Kind::List:
      for (size_t i = 0, count = type.List().count(value); i < count; ++i)
        VisitIn(*type.item, type.List().at(value, i), visitor);
      return;
    case Kind::Map: {
      auto visitItem = [&](const void*, void* item) { VisitIn(*type.item, item, visitor); };
      return type.Map().Visit(value, visitItem);
    }
    case Kind::Optional:
    case Kind::Shared:
      if (void* held = type.Optional().get(value)) VisitIn(*type.item, held, visitor);
      return;
    case Kind::Record: return VisitRefs(type.type(), value, visitor);
    default: return;
  }
}

void CopyPart(const TypeInfo& type, void* from, void* to) {
  switch (type.kind) {
    case Kind::List: {
      const size_t count = type.List().count(from);
      type.List().resize(to, count);
      for (size_t i = 0; i < count; ++i) CopyPart(*type.item, type.List().at(from, i), type.List().at(to, i));
      return;
    }
    case Kind::Map: {
      type.Map().clear(to);
      auto copyItem = [&](const void* key, void* item) { CopyPart(*type.item, item, type.Map().insert(to, key)); };
      return type.Map().Visit(from, copyItem);
    }
    case Kind::Optional:
    case Kind::Shared:
      if (void* held = type.Optional().get(from)) return CopyPart(*type.item, held, type.Optional().fill(to));
      return type.Optional().clear(to);
    case Kind::Record: return CopyFields(type.type(), from, to);
    default: return type.assign(to, from);
  }
}

}  // namespace

void CopyFields(const ClassInfo& type, const void* from, void* to) {
  for (const FieldInfo& field : type.Fields()) {
    if (field.getter) continue;
    void* source = field.In(const_cast<void*>(from));
    if (field.type->assign && !field.holdsShared) field.type->assign(field.In(to), source);
    else CopyPart(*field.type, source, field.In(to));
  }
}

void CopyFields(const Component& from, Component& to) {
  CopyFields(from.GetClass(), dynamic_cast<const void*>(&from), dynamic_cast<void*>(&to));
}

void VisitRefs(const ClassInfo& type, void* instance, const std::function<void(RefSlot&)>& visitor) {
  for (const FieldInfo& field : type.Fields())
    if (field.holdsRefs) VisitIn(*field.type, field.In(instance), visitor);
}

void VisitRefs(Component& component, const std::function<void(RefSlot&)>& visitor) {
  VisitRefs(component.GetClass(), dynamic_cast<void*>(&component), visitor);
}

}  // namespace Engine
