/*
 * Turns JSON into the fields of described classes. SetMembers matches keys with fields, SetMember
 * writes one field, and Set picks the way by the kind of its type, calling itself for items, parts
 * and records. The path to the current value is kept in member, so that Problem can say where
 * something went wrong; reading then goes on with the next value. References and calls need At
 * first, which says where in the tree the search starts. LoadData uses the reader for a single
 * asset without a tree.
 */
#include "engine/content/data_reader.h"

#include <nlohmann/json.hpp>

#include <charconv>

#include "engine/base/log.h"
#include "engine/classes/enum_names.h"
#include "engine/classes/json.h"
#include "engine/classes/numbers.h"
#include "engine/content/call.h"
#include "engine/content/content_check.h"
#include "engine/content/resources.h"
#include "engine/files/content_files.h"
#include "engine/world/object.h"

namespace Engine {
namespace {

/// "#RRGGBB" or "#RRGGBBAA".
bool ParseColour(std::string_view text, float* parts, int count) {
  uint32_t bits = 0;
  if ((text.size() != 7 && text.size() != 9) || text[0] != '#') return false;
  auto [end, problem] = std::from_chars(text.data() + 1, text.data() + text.size(), bits, 16);
  if (problem != std::errc() || end != text.data() + text.size()) return false;
  // Six digits get a full alpha: "#FF8000" becomes 0xFF8000FF, whose bytes from the top give 1,
  // 0.502, 0 and 1. With a count of 3 the alpha is dropped.
  if (text.size() == 7) bits = bits << 8 | 0xFF;
  for (int i = 0; i < count; ++i) parts[i] = static_cast<float>(bits >> (24 - 8 * i) & 0xFF) / 255;
  return true;
}

// Goes by way of a temporary object, so that degrees mean here what they mean in SetLocalAngles.
glm::quat RotationOf(const glm::vec3& degrees) {
  Object turned;
  turned.SetLocalAngles(degrees);
  return turned.LocalRotation();
}

// The first component that is of the class or derives from it; none when the class name is
// unknown.
Component* FindComponent(Object& object, std::string_view className) {
  const ClassInfo* wanted = ClassInfo::Find(className);
  for (auto& component : object.Components())
    if (wanted && component->GetClass().Is(*wanted)) return component.get();
  return nullptr;
}

}  // namespace

std::unique_ptr<DataReader::Json> DataReader::Parse(const std::string& path) {
  auto text = ContentFiles::Read(path);
  if (!text) {
    Problem("there is no file " + path);
    return nullptr;
  }
  // Refused before parsing, because nested values are later walked by recursion, as in Set and
  // SetList, and depth costs stack.
  if (IsTooDeep(*text)) {
    Problem("it is nested too deep");
    return nullptr;
  }
  try {
    // No callback, errors as exceptions, and comments in the JSON are skipped.
    return std::make_unique<Json>(Json::parse(*text, nullptr, true, true));
  } catch (const nlohmann::json::parse_error& error) {
    // The line is one more than the newlines before the error. At an unexpected end the position
    // can lie past the text, hence the min.
    const auto line = 1 + std::count(text->begin(), text->begin() + std::min(error.byte, text->size()), '\n');
    std::string_view what = error.what();
    // The library's message opens with its own tag and position; what follows the first ": " is
    // kept.
    if (auto end = what.find(": "); end != std::string_view::npos) what.remove_prefix(end + 2);
    problems.push_back(fmt::format("{}:{}: {}", path, line, what));
  } catch (const nlohmann::json::exception& error) {
    // A number that no type can hold.
    problems.push_back(fmt::format("{}: {}", path, error.what()));
  }
  return nullptr;
}

void DataReader::Problem(const std::string& what) {
  std::string text = file + ": ";
  if (!where.empty()) text += where + ": ";
  if (!member.empty()) text += member + ": ";
  problems.push_back(text + what);
}

// Both are kept as bare pointers, so they must live until the next At or AtNothing.
void DataReader::At(Object& newObject, Object& newTop, const std::string& newWhere) {
  object = &newObject;
  top = &newTop;
  where = newWhere;
}

void DataReader::AtNothing() {
  object = top = nullptr;
  where.clear();
}

bool DataReader::SetMember(const FieldInfo& field, void* instance, const Json& value, const std::string& label) {
  // Records come back here from within Set, so the outer label is kept and restored at the end.
  const std::string outer = std::exchange(member, label);
  const auto known = problems.size();
  // A field with a getter but no setter is computed and can't be written.
  bool isSet = !field.getter || field.setter;
  if (!isSet) Problem("it can only be read");
  isSet = isSet && field.Write(instance, [&](void* place) { return Set(*field.type, place, value); });
  // Set may have told the precise cause already; the general message is added only when the number
  // of problems hasn't grown.
  if (!isSet && problems.size() == known) Problem(value.dump() + " can't be its value");
  // In a check the text also goes to the checks that were added for this label, such as
  // "LumoShelfList.itemTemplate".
  if (isSet && checksOnly && value.is_string())
    for (auto& problem : CheckPlace(label, value.get_ref<const std::string&>())) Problem(problem);
  member = outer;
  return isSet;
}

void DataReader::SetMembers(const ClassInfo& type, void* instance, const Json& members) {
  // Outermost, the label starts with the class, as in "PanelView."; for a record in its field row
  // it goes on from there, as "PanelView.row.".
  const std::string label = (member.empty() ? type.shortName : member) + ".";
  if (!members.is_object()) {
    if (const FieldInfo* field = type.MainField())
      SetMember(*field, instance, members, label + std::string(field->name));
    else Problem(type.shortName + " has no fields");
    return;
  }
  for (auto& [name, value] : members.items()) {
    // This is no field of the class: the tree reader has already applied it to the component.
    if (name == "enabled" && type.Is<Component>()) continue;
    if (const FieldInfo* field = type.FindField(name)) SetMember(*field, instance, value, label + name);
    else Problem(type.shortName + " has no field \"" + name + "\"");
  }
}

// False means that the value doesn't fit. The callers, SetMember, SetList and SetMap, then word
// the problem unless a deeper call has done so.
bool DataReader::Set(const TypeInfo& type, void* place, const Json& value) {
  switch (type.kind) {
    case Kind::Bool:
      if (!value.is_boolean()) return false;
      *static_cast<bool*>(place) = value.get<bool>();
      return true;
    case Kind::Int: return SetInt(type, place, value);
    case Kind::Enum: return SetEnum(type, place, value);
    case Kind::Real:
      if (!value.is_number()) return false;
      StoreReal(type, place, value.get<double>());
      return true;
    case Kind::Text:
      if (!value.is_string()) return false;
      *static_cast<std::string*>(place) = value.get<std::string>();
      return true;
    case Kind::Written: return value.is_string() && type.Written().fromText(value.get_ref<const std::string&>(), place);
    case Kind::Json: static_cast<JsonText*>(place)->text = value.dump(); return true;
    case Kind::Vector:
    case Kind::Rotation: return SetVector(type, place, value);
    case Kind::List: return SetList(type, place, value);
    case Kind::Map: return SetMap(type, place, value);
    case Kind::Optional:
    case Kind::Shared:
      // Null empties it; otherwise fill provides the place for the inner value, which is read by
      // the item's type.
      if (!value.is_null()) return Set(*type.item, type.Optional().fill(place), value);
      type.Optional().clear(place);
      return true;
    case Kind::Record:
      // A call may be written as one text; as a JSON object it is read member by member like other
      // records.
      if (value.is_string() && &type.type() == &ClassOf<Call>()) return SetCall(place, value.get<std::string>());
      // The fields of a record report for themselves, so the record counts as set even when one of
      // them doesn't fit.
      SetMembers(type.type(), place, value);
      return true;
    case Kind::Reference: return SetReference(type, place, value);
    case Kind::Asset: return SetAsset(type, place, value);
  }
  return false;
}

bool DataReader::SetInt(const TypeInfo& type, void* place, const Json& value) {
  // Unsigned comes first, since numbers from 2^63 up don't fit into int64_t. Parsed whole numbers
  // without a minus sign count as unsigned.
  if (value.is_number_unsigned()) return StoreUnsigned(type, place, value.get<uint64_t>());
  if (value.is_number_integer()) return StoreInt(type, place, value.get<int64_t>());
  if (!value.is_array()) return false;
  // A mask, as the numbers of its layers.
  uint64_t mask = 0;
  // [0, 3] gives 1 | 8 = 9. A bit has to lie inside the type, below 32 for four bytes.
  for (auto& bit : value) {
    if (!bit.is_number_unsigned() || bit.get<uint64_t>() >= 8u * type.size) return false;
    mask |= uint64_t{1} << bit.get<uint64_t>();
  }
  return StoreUnsigned(type, place, mask);
}

bool DataReader::SetEnum(const TypeInfo& type, void* place, const Json& value) {
  int64_t flags = 0;
  // A single value is treated as a list of one. The flags are joined: 1 and 4 give 5, and the sum
  // must still pass HasValue. An empty list gives 0.
  for (auto& one : value.is_array() ? value : Json::array({value})) {
    std::optional<int64_t> flag;
    if (one.is_number_integer()) flag = one.get<int64_t>();
    else if (one.is_string()) flag = FlagsFromNames(type.names(), one.get_ref<const std::string&>());
    if (!flag) {
      std::string names;
      for (auto& known : type.names()) names.append(names.empty() ? "" : ", ").append(known.name);
      Problem(one.dump() + " can't be its value, only " + names);
      return false;
    }
    flags |= *flag;
  }
  return HasValue(type.names(), flags) && StoreInt(type, place, flags);
}

bool DataReader::SetVector(const TypeInfo& type, void* place, const Json& value) {
  // A rotation is written as three angles in degrees, so it is read as a vec3 first.
  if (type.kind == Kind::Rotation) {
    glm::vec3 degrees;
    if (!SetVector(typeOf<glm::vec3>, &degrees, value)) return false;
    *static_cast<glm::quat*>(place) = RotationOf(degrees);
    return true;
  }
  // Text is taken as a colour, and only for vectors of at least three floats.
  if (value.is_string())
    return type.size >= 3 && type.item->kind == Kind::Real && type.item->size == 4 &&
           ParseColour(value.get_ref<const std::string&>(), static_cast<float*>(place), type.size);
  // A list needs exactly one item for each part, while a single value goes to all of them: 2 for a
  // vec3 gives 2, 2, 2.
  if (value.is_array() && value.size() != type.size) return false;
  for (int i = 0; i < type.size; ++i)
    if (!Set(*type.item, VectorPart(type, place, i), value.is_array() ? value[i] : value)) return false;
  return true;
}

bool DataReader::SetList(const TypeInfo& type, void* place, const Json& value) {
  // A single item may stand without brackets.
  const size_t count = value.is_array() ? value.size() : 1;
  type.List().resize(place, count);
  // If resize couldn't make enough places, at would reach past the end below.
  if (type.List().count(place) < count) return false;
  const std::string outer = member;
  bool fits = true;
  for (size_t i = 0; i < count; ++i) {
    // Problems inside name the item, as in "PanelView.rows[2]".
    member = outer + "[" + std::to_string(i) + "]";
    const Json& item = value.is_array() ? value[i] : value;
    const auto known = problems.size();
    // An item whose own problem is already recorded gets no general one on top, and the loop goes
    // on so that the other items are read too.
    if (Set(*type.item, type.List().at(place, i), item) || problems.size() > known) continue;
    Problem(item.dump() + " can't be its value");
    fits = false;
  }
  member = outer;
  return fits;
}

bool DataReader::SetMap(const TypeInfo& type, void* place, const Json& value) {
  if (!value.is_object()) return false;
  // What the map held before, from a template for instance, is replaced and not merged.
  type.Map().clear(place);
  const std::string outer = member;
  bool fits = true;
  for (auto& [name, item] : value.items()) {
    member = outer + "." + name;
    // The key's text has to become a key of the map's type; without a slot it is told as no key.
    void* slot = InsertByName(type, place, name);
    const auto known = problems.size();
    if ((slot && Set(*type.item, slot, item)) || problems.size() > known) continue;
    Problem(slot ? item.dump() + " can't be its value" : "this is no key of the map");
    fits = false;
  }
  member = outer;
  return fits;
}

// Paths that begin with a dot start at the current object, others at the top. From "Row/Icon",
// "../Label" climbs to Row and then looks for "Label" there.
Object* DataReader::Find(const std::string& path) const {
  if (!object) return nullptr;
  if (path == "/") return top;
  if (path[0] != '.') return top->Find(path);
  Object* at = object;
  std::string_view rest = path;
  while (at && !rest.empty()) {
    if (rest == "." || rest.starts_with("./")) {
      // The min covers a closing "." that has no slash after it.
      rest.remove_prefix(std::min<size_t>(2, rest.size()));
    } else if (rest == ".." || rest.starts_with("../")) {
      // The climb ends at the top, so a file can't refer to the tree that it is nested in.
      at = at == top ? nullptr : at->Parent();
      rest.remove_prefix(std::min<size_t>(3, rest.size()));
    } else {
      return at->Find(rest);
    }
  }
  return at;
}

bool DataReader::SetReference(const TypeInfo& type, void* place, const Json& value) {
  const auto& ways = type.Reference();
  if (value.is_null()) return ways.set(place, nullptr);
  if (!value.is_string()) return false;
  const auto& path = value.get_ref<const std::string&>();
  // An empty path is told as a missing object; null is the way to write no reference.
  Object* target = path.empty() ? nullptr : Find(path);
  if (!target) {
    Problem("there is no object \"" + path + "\"");
    return false;
  }
  // The object itself is tried first, then its components in order, and the first that the field
  // accepts wins. So the path of an object is enough for a field that wants a component.
  if (ways.set(place, target)) return true;
  for (auto& component : target->Components())
    if (ways.set(place, component.get())) return true;
  Problem("\"" + path + "\" has no " + type.type().shortName);
  return false;
}

bool DataReader::SetAsset(const TypeInfo& type, void* place, const Json& value) {
  const auto& ways = type.Reference();
  if (value.is_null()) return ways.set(place, nullptr);
  if (!value.is_string()) return false;
  const auto& path = value.get_ref<const std::string&>();
  if (!Resources::Has(type.type(), path)) {
    Problem("there is no " + type.type().shortName + " \"" + path + "\"");
    return false;
  }
  if (!checksOnly) return ways.set(place, Resources::Load(type.type(), path).get());
  // In a check the field stays untouched; class and path are noted for whoever asked for the
  // check.
  needed.emplace_back(&type.type(), path);
  return true;
}

/// "PanelView.Open(2)": the nearest one on the object or above it, else the first in the file. "Path:PanelView.Open"
/// names the object.
bool DataReader::SetCall(void* place, const std::string& text) {
  // Without a tree, as in LoadData, there is nothing to search for the component.
  if (!object) return false;
  const auto bracket = std::min(text.find('('), text.size());
  if (bracket < text.size() && text.back() != ')') return false;
  // Both are looked for before the bracket, so that the argument may contain them. In
  // "Side:PanelView.Open(2)" the colon is at 4, the dot at 14 and the bracket at 19, which gives
  // the class PanelView, the operation Open and the argument "2".
  const auto colon = text.substr(0, bracket).find(':'), dot = text.substr(0, bracket).rfind('.');
  if (dot == std::string::npos) return false;
  const auto begin = colon == std::string::npos ? 0 : colon + 1;
  // In "../Side:Open" the last dot belongs to the path, so no class is named.
  if (dot < begin) return false;

  auto& call = *static_cast<Call*>(place);
  const std::string className = text.substr(begin, dot - begin);
  call.operation = text.substr(dot + 1, bracket - dot - 1);
  call.with = bracket < text.size() ? text.substr(bracket + 1, text.size() - bracket - 2) : "";

  Component* target = nullptr;
  if (begin) {
    if (Object* named = Find(text.substr(0, colon))) target = FindComponent(*named, className);
  } else {
    for (Object* at = object; at && !target; at = at == top ? nullptr : at->Parent())
      target = FindComponent(*at, className);
    if (!target)
      top->Visit([&](Object& below) {
        // The first match stays, even if further objects are visited.
        if (!target) target = FindComponent(below, className);
        return !target;
      });
  }
  if (!target) Problem("there is no component for \"" + text + "\"");
  else if (!target->GetClass().FindOperation(call.operation))
    Problem(target->GetClass().shortName + " has no operation \"" + call.operation + "\"");
  call.target = target;
  return target;
}

std::shared_ptr<Asset> LoadData(const ClassInfo& type, const std::string& file) {
  DataReader reader(file);
  std::shared_ptr<Asset> asset;
  if (auto json = reader.Parse(file)) {
    auto made = type.create();
    if (auto* base = static_cast<Asset*>(type.Upcast(made.get(), ClassOf<Asset>()))) {
      // Shares ownership with the made object but points at its Asset part, which may lie at
      // another address.
      asset = std::shared_ptr<Asset>(made, base);
      asset->name = file;
      // Fields that don't fit don't cost the asset: it is returned with the others set. None comes
      // back when the file can't be parsed or the class is no Asset.
      reader.SetMembers(type, made.get(), *json);
    } else {
      reader.Problem(type.name + " is not described as an Asset");
    }
  }
  for (const std::string& problem : reader.problems) Log::Error("{}", problem);
  return asset;
}

}  // namespace Engine
