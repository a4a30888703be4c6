/*
 * Writes objects, their components and fields as text, using the type information of the classes
 * instead of code for each of them. Fields are read through untyped pointers, and the kind of the
 * type decides how the value is written. Both reports on a single object settle its place first,
 * so asking for them can write to its Rect.
 */
#include "engine/run/scene_report.h"

#include "engine/classes/enum_names.h"
#include "engine/classes/json.h"
#include "engine/classes/numbers.h"
#include "engine/content/asset.h"
#include "engine/ui/rect.h"
#include "engine/world/world.h"

namespace Engine {
namespace {

// References are written as the path of the object, or of the object that bears the component, and
// assets as their name, since their contents would say little and could lead on without end. Lists
// call this again for every item.
std::string TextOf(const TypeInfo& type, const void* value) {
  switch (type.kind) {
    case Kind::Text: return *static_cast<const std::string*>(value);
    case Kind::Enum: return std::string(NameFromValue(type.names(), LoadInt(type, value)));
    case Kind::Reference: {
      auto* thing = type.Reference().get(value);
      if (auto* object = dynamic_cast<Object*>(thing)) return object->Path();
      if (auto* component = dynamic_cast<Component*>(thing)) return component->GetObject().Path();
      return "none";
    }
    case Kind::Asset: {
      auto* asset = dynamic_cast<Asset*>(type.Reference().get(value));
      return asset ? asset->name : "none";
    }
    case Kind::List: {
      std::string items;
      // The list functions take a pointer that isn't const; here they only count and look up.
      auto* list = const_cast<void*>(value);
      // Three items become "[1, 2, 3]", none "[]".
      for (size_t i = 0; i < type.List().count(list); ++i)
        (items += i ? ", " : "") += TextOf(*type.item, type.List().at(list, i));
      return "[" + items + "]";
    }
    default: return WriteJson(type, value, false);
  }
}

std::string TextOf(const FieldInfo& field, const Component& component) {
  std::string text;
  // The cast gives the address of the whole object, which may differ from that of its Component
  // part.
  field.Read(dynamic_cast<const void*>(&component), [&](const void* value) { text = TextOf(*field.type, value); });
  return text;
}

/// What was moved takes its new place in its parent only when somebody looks.
void Settle(const Object& object) {
  // Setting the position to what it already is looks idle, but it is the look that brings the
  // place up to date.
  if (auto* rect = Rect::Of(object)) rect->SetAnchoredPosition(rect->AnchoredPosition());
}

// Parents come before their children, two spaces further in for each level: an inactive "Menu"
// with an Image, one below the root, gives "  (Menu) Image".
void AddLines(std::string& text, const Object& object, int depth) {
  text.append(static_cast<size_t>(depth) * 2, ' ');
  text += object.IsActive() ? object.name : "(" + object.name + ")";
  for (auto& component : object.Components()) text += " " + component->GetClass().shortName;
  text += "\n";
  for (auto& child : object.Children()) AddLines(text, *child, depth + 1);
}

}  // namespace

std::string SceneReport::Tree() {
  std::string text;
  World::Get().EachRoot([&](Object& root) { AddLines(text, root, 0); });
  return text;
}

std::string SceneReport::Of(const Object& object) {
  // Has to come before the position is read, or the old place would be reported.
  Settle(object);
  const auto place = object.Position();
  std::string text = fmt::format("{}{} at {:.2f}, {:.2f}, {:.2f}\n", object.Path(),
                                 object.IsActive() ? "" : " (inactive)", place.x, place.y, place.z);
  for (auto& component : object.Components()) {
    text += "  " + component->GetClass().shortName + (component->IsEnabled() ? "\n" : " (off)\n");
    for (auto& field : component->GetClass().Fields())
      text += fmt::format("    {} = {}\n", field.name, TextOf(field, *component));
  }
  return text;
}

std::string SceneReport::Field(const Object& object, std::string_view path) {
  Settle(object);
  // Only the first dot divides: "Image.colour" becomes "Image" and "colour". Without a dot the
  // whole path is the class and the field's name is empty.
  const auto dot = path.find('.');
  const auto className = path.substr(0, dot);
  const auto fieldName = dot == std::string_view::npos ? std::string_view() : path.substr(dot + 1);
  for (auto& component : object.Components()) {
    if (component->GetClass().shortName != className && component->GetClass().name != className) continue;
    if (auto* field = component->GetClass().FindField(fieldName)) return TextOf(*field, *component);
    // The first component of that class decides; a second one of the same class isn't asked.
    throw MissingError(fmt::format("{} has no field [{}]", className, fieldName));
  }
  throw MissingError(fmt::format("[{}] has no {}", object.Path(), className));
}

}  // namespace Engine
