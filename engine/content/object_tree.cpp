/*
 * Builds a tree of objects from a JSON file and the templates and models that it names. Build
 * makes or nests an object, Apply gives it its own members, components, changes and children, and
 * component fields wait in fillings until FillFields runs over the finished tree. A template gets
 * a TreeReader of its own, whose problems and needed assets are passed outwards. Loading logs the
 * problems; a check reads the same way with checksOnly, so that assets named in fields aren't
 * loaded.
 */
#include "engine/content/object_tree.h"

#include <nlohmann/json.hpp>

#include <algorithm>
#include <cctype>

#include "engine/base/log.h"
#include "engine/content/content_check.h"
#include "engine/content/data_reader.h"
#include "engine/content/resources.h"
#include "engine/files/content_files.h"
#include "engine/models/model.h"
#include "engine/world/world.h"

namespace Engine {
namespace {

using Json = DataReader::Json;

/// What content says of an object itself.
struct ObjectMembers {
  // The names of these fields are the keys that content may write. SetOwnMembers fills them from
  // the object, lets DataReader change them and writes them back.
  std::string name, tag;
  int layer = 0;
  bool active = true;
  glm::vec3 at{0}, turn{0}, scale{1};

  BOOST_DESCRIBE_CLASS(ObjectMembers, (), (name, tag, layer, active, at, turn, scale), (), ())
};

// A capital letter marks a component; other keys are about the object. The cast is needed because
// isupper isn't defined for negative characters.
bool IsComponent(const std::string& name) { return !name.empty() && std::isupper(static_cast<unsigned char>(name[0])); }

/// Who has no name is called after the first component.
std::string NameIn(const Json& json) {
  // The JSON type keeps the order of the file, so this is the component written first.
  for (auto& [name, value] : json.items())
    if (IsComponent(name)) return name;
  return "Object";
}

/// Builds one file: first the objects and their components, then, when all that references may mean is there, the
/// fields.
class TreeReader {
 public:
  TreeReader(const std::string& file, bool checksOnly, const TreeReader* outer = nullptr)
      : file(file), outer(outer), data(file) {
    data.checksOnly = checksOnly;
  }

  /// On a layer of its own, or on its parent's.
  std::shared_ptr<Object> Read(Object* parent, int layer) {
    // A template that contains itself, directly or through others, would nest without end. The
    // chain of outer readers holds the files that are being read right now.
    for (auto* reader = outer; reader; reader = reader->outer)
      if (reader->file == file) {
        data.Problem("it contains itself");
        return nullptr;
      }
    auto json = data.Parse(file);
    if (!json) return nullptr;
    // Without a slash, npos + 1 is 0 and the name starts at the front. "templates/ui/pill.json"
    // gives "pill".
    const auto slash = file.rfind('/') + 1;
    auto root = Build(*json, parent, layer, file.substr(slash, file.rfind('.') - slash));
    top = root.get();
    // This has to happen before json goes out of scope, since the fillings point into it.
    if (top) FillFields();
    return root;
  }

  std::vector<std::string>& Problems() { return data.problems; }
  std::vector<ObjectTree::Needed>& Needed() { return data.needed; }

 private:
  struct Filling {
    Object* object;
    Component* component;
    const Json* members;
  };

  std::shared_ptr<Object> Build(const Json& json, Object* parent, int layer, const std::string& name) {
    if (!json.is_object()) {
      data.Problem(json.dump() + " is no object");
      return nullptr;
    }
    // Read ahead of the other members, because the template below is already built on this layer.
    if (auto own = json.find("layer"); own != json.end() && own->is_number_integer()) layer = own->get<int>();

    std::shared_ptr<Object> object;
    if (auto original = json.find("template"); original != json.end()) {
      object = Nest(*original, parent, layer);
      // Without what it is built on, a scene stays black.
      if (!object && !parent && file.starts_with("scenes/")) return nullptr;
    }
    // When the template is missing, a plain object takes its place, so that the rest of the JSON
    // is still read and its problems are told too.
    if (!object) {
      // The root comes with the file's name, children with none; a "name" in the JSON replaces
      // either in SetOwnMembers.
      object = std::make_shared<Object>(name.empty() ? NameIn(json) : name);
      object->layer = layer;
      if (parent) object->SetParent(parent, Keep::Local);
    }
    Apply(json, *object);
    return object;
  }

  std::shared_ptr<Object> Nest(const Json& value, Object* parent, int layer) {
    const std::string original = value.is_string() ? value.get<std::string>() : value.dump();
    if (original.starts_with("models/")) return NestModel(original.substr(7), parent, layer);
    const std::string path = "templates/" + original + ".json";
    if (!ContentFiles::Exists(path)) {
      missing = "there is no template \"" + original + "\"";
      return nullptr;
    }
    // The inner reader fills its fields before Read returns. What this file says about the same
    // components is filled later and so wins over the template.
    TreeReader inner(path, data.checksOnly, this);
    auto object = inner.Read(parent, layer);
    // Taken over even when there is no object, since the problems then say why.
    data.problems.insert(data.problems.end(), inner.data.problems.begin(), inner.data.problems.end());
    data.needed.insert(data.needed.end(), inner.data.needed.begin(), inner.data.needed.end());
    return object;
  }

  /// A model's bones and meshes, so that content can name them.
  std::shared_ptr<Object> NestModel(const std::string& name, Object* parent, int layer) {
    const auto model = Resources::Has<Model>(name) ? Resources::Load<Model>(name) : nullptr;
    if (!model) {
      missing = "there is no model \"" + name + "\"";
      return nullptr;
    }
    // A copy, so that the layer and the changes made here leave the model's own tree as it is.
    auto object = World::CopyTree(*model->root);
    object->SetLayerOfAll(layer);
    if (parent) object->SetParent(parent, Keep::Local);
    return object;
  }

  void Apply(const Json& json, Object& object) {
    // Taken before anything is added, so that AddComponents can tell what the template brought
    // from what this JSON adds.
    const auto there = object.Components();
    SetOwnMembers(json, object);
    // Keys are handled in the order of the file: a "set" that stands before "children" doesn't
    // find those children yet.
    for (auto& [name, value] : json.items()) {
      if (IsComponent(name)) AddComponents(object, there, name, value);
      else if (name == "set") SetBelow(object, value);
      else if (name == "children") AddChildren(object, value);
    }
  }

  void AddChildren(Object& object, const Json& children) {
    // The fillings point into the JSON: no copies here.
    if (!children.is_array()) {
      Build(children, &object, object.layer, "");
      return;
    }
    for (auto& child : children) Build(child, &object, object.layer, "");
  }

  void SetOwnMembers(const Json& json, Object& object) {
    // Starts from the present values, so that keys left out keep what the template gave.
    ObjectMembers members{
        object.name,          object.tag,         object.layer, object.IsActive(), object.LocalPosition(),
        object.LocalAngles(), object.LocalScale()};
    const ClassInfo& type = ClassOf<ObjectMembers>();
    // The name comes first, because the path in the problems below is made from it.
    if (auto name = json.find("name"); name != json.end() && name->is_string()) object.name = name->get<std::string>();
    // The tree isn't finished, so the object stands in for the top as well.
    data.At(object, object, object.Path());
    if (!missing.empty()) data.Problem(std::exchange(missing, {}));
    bool isTurned = false;
    for (auto& [name, value] : json.items()) {
      if (name == "children" || name == "template" || name == "set") continue;
      if (IsComponent(name)) continue;
      isTurned |= name == "turn";
      if (const FieldInfo* field = type.FindField(name)) data.SetMember(*field, &members, value, name);
      else data.Problem("an object has no \"" + name + "\"");
    }
    object.tag = members.tag;
    object.layer = members.layer;
    object.SetActive(members.active);
    object.SetLocalPosition(members.at);
    // Written only when given; otherwise a rotation from a template would pass through angles and
    // back and might come out different.
    if (isTurned) object.SetLocalAngles(members.turn);
    object.SetLocalScale(members.scale);
  }

  /// Those that a template brought along get the fields; others are added.
  void AddComponents(Object& object, const std::vector<std::shared_ptr<Component>>& there, const std::string& className,
                     const Json& value) {
    data.At(object, object, object.Path());
    const ClassInfo* type = ClassInfo::Find(className);
    if (!type || !type->Is<Component>())
      return data.Problem("there is no component \"" + className + "\"; its .cpp needs LUMO_CLASS(" + className + ")");

    // A list made of objects means several components of this class. Another list stays whole and
    // goes to the main field in SetMembers.
    std::vector<const Json*> each{&value};
    if (value.is_array() && !value.empty() &&
        std::all_of(value.begin(), value.end(), [](auto& one) { return one.is_object(); })) {
      each.clear();
      for (auto& one : value) each.push_back(&one);
    }
    // Moves forward through the components that were there. With one of them and two entries, the
    // first entry changes it and the second adds another.
    size_t next = 0;
    for (const Json* members : each) {
      while (next < there.size() && !there[next]->GetClass().Is(*type)) next++;
      // A class that can't be created may still be named to change a component that derives from
      // it.
      if (next == there.size() && !type->createComponent)
        return data.Problem(className + " can't be made, only what derives from it");
      Component& component = next < there.size() ? *there[next++] : object.Add(*type);
      // Any value but false enables the component.
      if (members->is_object())
        if (auto enabled = members->find("enabled"); enabled != members->end()) component.SetEnabled(*enabled != false);
      fillings.push_back({&object, &component, members});
    }
  }

  void SetBelow(Object& object, const Json& changes) {
    for (auto& [path, change] : changes.items()) {
      Object* below = object.Find(path);
      if (below && change.is_object()) {
        // Runs the whole of Apply again, so a change may itself hold components, children and a
        // further "set".
        Apply(change, *below);
      } else {
        data.At(object, object, object.Path());
        data.Problem(below ? change.dump() + " is no object" : "there is no object \"" + path + "\" to set");
      }
    }
  }

  void FillFields() {
    // Filled in the order they were noted: when two set the same field of a component, the later
    // one stays.
    for (auto& [object, component, members] : fillings) {
      data.At(*object, *top, object->Path());
      // GetClass describes the actual class, so the pointer must be to the whole object and not to
      // its Component part.
      data.SetMembers(component->GetClass(), dynamic_cast<void*>(component), *members);
    }
    data.AtNothing();
  }

  const std::string file;
  const TreeReader* outer;
  DataReader data;
  Object* top = nullptr;
  /// The template that an object lacks; told once the object has its name.
  std::string missing;
  // Bare pointers to objects in the tree and to JSON that Read holds; they are used once, after
  // building.
  std::vector<Filling> fillings;
};

std::shared_ptr<Object> LoadTree(const std::string& file) {
  ObjectTree tree = ObjectTree::Read(file);
  for (const std::string& problem : tree.problems) Log::Error("{}", problem);
  return tree.root;
}

const bool loadsTemplates = Resources::AddLoader<Object>("templates/", {".json"}, LoadTree);

void CheckTree(const std::string& file) {
  // CheckPlace catches these errors with its handler and returns them as its problems.
  for (const std::string& problem : ObjectTree::Read(file, true).problems) Log::Error("{}", problem);
}
const bool checksTemplates = AddContentCheck("templates/", CheckTree);
const bool checksScenes = AddContentCheck("scenes/", CheckTree);

}  // namespace

ObjectTree ObjectTree::Read(const std::string& file, bool checksOnly) {
  TreeReader reader(file, checksOnly);
  // Values in braces are evaluated from left to right, so Read has finished before the needed
  // assets are moved out.
  ObjectTree tree{reader.Read(nullptr, 0), {}, std::move(reader.Needed())};
  // A template that is used often is told of once.
  for (std::string& problem : reader.Problems())
    if (std::find(tree.problems.begin(), tree.problems.end(), problem) == tree.problems.end())
      tree.problems.push_back(std::move(problem));
  return tree;
}

std::shared_ptr<Object> LoadSceneTree(const std::string& name) { return LoadTree("scenes/" + name + ".json"); }

}  // namespace Engine
