/*
 * Keeps a tree of objects with their poses, active flags and components. The local pose is what is
 * stored; the world matrix is worked out on demand through the parents and kept until PoseChanged
 * marks it stale. An object in the tree is owned by its parent's children or its scene's roots,
 * while parent pointers own nothing. When SetActive, SetParent or Add changes what is active in
 * the scene, the world's LifeCycle is told.
 */
#include "engine/world/object.h"

#include <glm/gtc/matrix_transform.hpp>

#include <algorithm>
#include <cmath>

#include "engine/base/log.h"
#include "engine/world/world.h"

namespace Engine {
namespace {

// Undoes RotationOf: for the order y * x * z, m[2][1] is minus the sine of x, and y and z come
// from ratios in which the cosine of x cancels out. The clamp keeps a rounded 1.0000001 from
// turning asin into NaN.
glm::vec3 AnglesOf(const glm::quat& rotation) {
  const glm::mat3 m = glm::mat3_cast(rotation);
  const float sine = std::clamp(-m[2][1], -1.0f, 1.0f);
  glm::vec3 radians(std::asin(sine), 0, 0);
  if (std::abs(sine) < 0.99999f) {
    radians.y = std::atan2(m[2][0], m[2][2]);
    radians.z = std::atan2(m[0][1], m[1][1]);
  } else {
    // Looking straight up or down, turns about y and z are the same: all of it counts as y.
    radians.y = std::atan2(-m[0][2], m[0][0]);
  }
  glm::vec3 degrees = glm::degrees(radians);
  // Makes -30 into 330, but leaves a tiny negative from rounding alone, which would otherwise show
  // as nearly 360.
  for (int i = 0; i < 3; ++i)
    if (degrees[i] < -0.0005f) degrees[i] += 360;
  return degrees;
}

glm::quat RotationOf(const glm::vec3& degrees) {
  const glm::vec3 r = glm::radians(degrees);
  return glm::angleAxis(r.y, glm::vec3(0, 1, 0)) * glm::angleAxis(r.x, glm::vec3(1, 0, 0)) *
         glm::angleAxis(r.z, glm::vec3(0, 0, 1));
}

}  // namespace

// Others may still hold a child or a component, so their raw pointers back to this object are
// cleared.
Object::~Object() {
  for (auto& child : children) child->parent = nullptr;
  for (auto& component : components) component->object = nullptr;
}

void Object::SetLayerOfAll(int value) {
  Visit([value](Object& object) {
    object.layer = value;
    return true;
  });
}

std::string Object::Path() const { return parent ? parent->Path() + "/" + name : name; }

World& Object::GetWorld() const {
  if (!world) throw MissingError("[" + Path() + "] is part of a template and has no world");
  return *world;
}

Scene* Object::GetScene() const { return scene; }

bool Object::IsActiveInScene() const {
  if (!world) return false;
  for (auto* at = this; at; at = at->parent)
    if (!at->active) return false;
  return true;
}

void Object::SetActive(bool value) {
  if (active == value) return;
  active = value;
  // Below an inactive parent only the flag changes; the hooks wait until the whole chain above is
  // active.
  if (!world || gone || (parent && !parent->IsActiveInScene())) return;
  if (value) world->life.Awaken(*this);
  else world->life.PutToSleep(*this);
}

std::vector<std::shared_ptr<Object>>* Object::Siblings() const {
  if (parent) return &parent->children;
  return scene ? &scene->roots : nullptr;
}

void Object::SetParent(Object* newParent, Keep keep) {
  if (newParent == this || (newParent && newParent->IsBelow(*this))) {
    Log::Warning("[{}] cannot hang below itself", Path());
    return;
  }
  // Holds the object through the move, as the erase below may drop the last other pointer that
  // owns it.
  const auto self = std::static_pointer_cast<Object>(shared_from_this());
  const bool wasActive = IsActiveInScene();
  // Read before the tree changes, since these are worked out through the old parent.
  const glm::vec3 place = Position(), size = WorldScale();
  const glm::quat turn = Rotation();

  if (auto* siblings = Siblings()) std::erase(*siblings, self);
  parent = newParent;
  if (newParent) {
    newParent->children.push_back(self);
    if (newParent->scene != scene || newParent->world != world) SetScene(newParent->world, newParent->scene);
  } else if (scene) {
    scene->roots.push_back(self);
  }

  if (keep == Keep::Nothing) {
    localPosition = glm::vec3(0);
    localRotation = glm::quat(1, 0, 0, 0);
    localScale = glm::vec3(1);
  }
  PoseChanged();
  if (keep == Keep::World) {
    SetPosition(place);
    SetRotation(turn);
    const glm::vec3 outer = parent ? parent->WorldScale() : glm::vec3(1);
    // A world scale of 2 below an outer scale of 4 gives a local 0.5; where the outer scale is
    // about 0, the local one stays as it is.
    for (int i = 0; i < 3; ++i)
      if (std::abs(outer[i]) > 1e-9f) localScale[i] = size[i] / outer[i];
    PoseChanged();
  }
  for (auto& component : components) component->OnParentChanged(keep);
  // Taken away from below a dying parent, it still ends with it.
  if (gone && world) world->life.EndAtSweep(self);

  // Compared only once tree, scene and pose are settled, so that hooks see the final place.
  if (const bool isActive = IsActiveInScene(); isActive != wasActive && !gone) {
    if (isActive) world->life.Awaken(*this);
    else world->life.PutToSleep(*this);
  }
}

void Object::SetScene(World* newWorld, Scene* newScene) {
  world = newWorld;
  scene = newScene;
  for (auto& child : children) child->SetScene(newWorld, newScene);
}

Object* Object::Child(int index) const { return index >= 0 && index < ChildCount() ? children[index].get() : nullptr; }

int Object::SiblingIndex() const {
  auto* siblings = Siblings();
  if (!siblings) return 0;
  auto at = std::find_if(siblings->begin(), siblings->end(), [this](auto& one) { return one.get() == this; });
  return static_cast<int>(at - siblings->begin());
}

void Object::SetSiblingIndex(int index) {
  auto* siblings = Siblings();
  if (!siblings) return;
  const int from = SiblingIndex(), to = std::clamp(index, 0, static_cast<int>(siblings->size()) - 1);
  auto begin = siblings->begin();
  // Moves one entry and shifts those between: in A B C D, moving B to 3 gives A C D B, and moving
  // D to 1 gives A D B C.
  if (from < to) std::rotate(begin + from, begin + from + 1, begin + to + 1);
  else std::rotate(begin + to, begin + from, begin + from + 1);
  // Whoever draws or lays out in order sees this as a change of place.
  if (parent) parent->PoseChanged();
}

bool Object::IsBelow(const Object& other) const {
  for (auto* at = parent; at; at = at->parent)
    if (at == &other) return true;
  return false;
}

// Children that share a name are tried in turn: for "a/b", a first "a" without a "b" does not end
// the search.
Object* Object::Find(std::string_view path) const {
  const auto cut = path.find('/');
  const auto first = path.substr(0, cut);
  for (auto& child : children) {
    if (child->gone || child->name != first) continue;
    if (cut == std::string_view::npos) return child.get();
    if (auto* found = child->Find(path.substr(cut + 1))) return found;
  }
  return nullptr;
}

void Object::Visit(const std::function<bool(Object&)>& visitor) {
  if (!visitor(*this)) return;
  // By index and with a held copy, since the visitor may add children or drop this one while it
  // runs.
  for (size_t i = 0; i < children.size(); ++i) {
    auto child = children[i];
    child->Visit(visitor);
  }
}

Component& Object::Add(const ClassInfo& type) {
  if (!type.createComponent) throw MissingError("[" + type.name + "] is no component that can be made");
  auto component = type.createComponent();
  component->object = this;
  component->info = &type;
  components.push_back(component);
  // Owner and class are set before this, as the hooks that run here may ask for them.
  if (world && !gone && IsActiveInScene()) {
    world->life.Awaken(*component);
  }
  return *component;
}

void Object::SetLocalPosition(const glm::vec3& value) {
  if (localPosition == value) return;
  localPosition = value;
  PoseChanged();
}

void Object::SetLocalRotation(const glm::quat& value) {
  if (localRotation == value) return;
  localRotation = value;
  PoseChanged();
}

void Object::SetLocalScale(const glm::vec3& value) {
  if (localScale == value) return;
  localScale = value;
  PoseChanged();
}

glm::quat Object::Rotation() const { return parent ? parent->Rotation() * localRotation : localRotation; }

glm::vec3 Object::WorldScale() const { return parent ? parent->WorldScale() * localScale : localScale; }

void Object::SetPosition(const glm::vec3& value) { SetLocalPosition(parent ? parent->ToLocal(value) : value); }

void Object::SetRotation(const glm::quat& value) {
  SetLocalRotation(parent ? glm::inverse(parent->Rotation()) * value : value);
}

glm::vec3 Object::LocalAngles() const { return AnglesOf(localRotation); }
glm::vec3 Object::Angles() const { return AnglesOf(Rotation()); }
void Object::SetLocalAngles(const glm::vec3& degrees) { SetLocalRotation(RotationOf(degrees)); }
void Object::SetAngles(const glm::vec3& degrees) { SetRotation(RotationOf(degrees)); }

// Scaling the rotation's columns and then setting the fourth gives translate * rotate * scale. The
// version rises here and not in the setters, so three changes between two reads count as one.
const glm::mat4& Object::WorldMatrix() const {
  if (!poseStale) return worldMatrix;
  glm::mat4 local = glm::mat4_cast(localRotation);
  for (int i = 0; i < 3; ++i) local[i] *= localScale[i];
  local[3] = glm::vec4(localPosition, 1);
  worldMatrix = parent ? parent->WorldMatrix() * local : local;
  poseStale = false;
  ++poseVersion;
  return worldMatrix;
}

glm::vec3 Object::ToLocal(const glm::vec3& worldPoint) const {
  return glm::vec3(glm::inverse(WorldMatrix()) * glm::vec4(worldPoint, 1));
}

unsigned Object::PoseVersion() const {
  WorldMatrix();
  return poseVersion;
}

// The early return relies on WorldMatrix refreshing the parent first, so that reading a child
// leaves no stale object above it.
void Object::PoseChanged() {
  // What is stale has only stale things below it.
  if (poseStale) return;
  poseStale = true;
  for (auto& child : children) child->PoseChanged();
}

}  // namespace Engine
