#include "engine/world/world.h"

#include <algorithm>
#include <unordered_map>

#include "engine/base/log.h"

namespace Engine {
namespace {

World* living = nullptr;

int DepthOf(const Object& object) {
  int depth = 0;
  for (auto* at = object.Parent(); at; at = at->Parent()) ++depth;
  return depth;
}

std::vector<std::shared_ptr<Component>> ComponentsBelow(Object& object, bool activeOnly) {
  std::vector<std::shared_ptr<Component>> all;
  object.Visit([&](Object& one) {
    if (one.IsGone() || (activeOnly && !one.IsActive())) return false;
    all.insert(all.end(), one.Components().begin(), one.Components().end());
    return true;
  });
  return all;
}

}  // namespace

World::World()
    : scenes(*this), routines(clock), updates(&Component::updateSlot), lateUpdates(&Component::lateSlot),
      overlays(&Component::overlaySlot) {
  if (living) throw std::logic_error("there is a world already");
  living = this;
  Clock::SetCurrent(&clock);
}

World::~World() {
  EachRoot([this](Object& root) { Destroy(root); });
  Sweep();
  Clock::SetCurrent(nullptr);
  living = nullptr;
}

World& World::Get() {
  if (!living) throw MissingError("there is no world");
  return *living;
}

bool World::Exists() { return living != nullptr; }

void World::RunFrame() {
  clock.BeginFrame();
  scenes.Apply();

  Run(Moment::Arrivals);
  Run(Moment::Input);

  StartWaiting();
  updates.Run(&Component::OnUpdate, "OnUpdate");
  Run(Moment::Tweens);
  routines.StepDue();

  // Nothing is drawn before it has started, whoever created it.
  while (!waitingForStart.empty()) StartWaiting();
  Run(Moment::Animate);
  lateUpdates.Run(&Component::OnLateUpdate, "OnLateUpdate");
  Sweep();

  Run(Moment::Draw);
  routines.StepEndOfFrame();
  Sweep();
}

void World::StepFrame(double seconds) {
  clock.StepSeconds(seconds);
  RunFrame();
}

void World::At(Moment moment, std::function<void()> work) {
  moments[static_cast<int>(moment)].push_back(std::move(work));
}

void World::Later(std::function<void()> work) { arrivals.push_back(std::move(work)); }

void World::Run(Moment moment) {
  if (moment == Moment::Arrivals && !arrivals.empty())
    for (auto& work : std::exchange(arrivals, {})) Guard(nullptr, "what arrived", work);
  for (auto& work : moments[static_cast<int>(moment)]) Guard(nullptr, "the frame", work);
}

// ---- Creating

Object& World::Create(std::string name, Object* parent) {
  auto object = std::make_shared<Object>(std::move(name));
  Place(object, parent);
  return *object;
}

void World::Place(const std::shared_ptr<Object>& object, Object* parent) {
  object->parent = parent;
  object->SetScene(this, parent ? parent->scene : &scenes.Active());
  (parent ? parent->children : object->scene->roots).push_back(object);
  // As in content: who has no layer of its own is on its parent's.
  if (parent && parent->layer != 0)
    object->Visit([&](Object& one) {
      if (one.layer == 0) one.layer = parent->layer;
      return true;
    });
  for (auto& component : object->components) component->OnParentChanged(Keep::Local);
}

Object& World::Instantiate(const Object& original, Object* parent) {
  auto copy = CopyTree(original);
  Place(copy, parent);
  if (copy->IsActiveInScene()) Awaken(*copy);
  return *copy;
}

Object& World::Instantiate(const Object& original, const glm::vec3& position, const glm::quat& rotation,
                           Object* parent) {
  auto copy = CopyTree(original);
  Place(copy, parent);
  copy->SetPosition(position);
  copy->SetRotation(rotation);
  if (copy->IsActiveInScene()) Awaken(*copy);
  return *copy;
}

std::shared_ptr<Object> World::CopyTree(const Object& original) {
  std::unordered_map<const Thing*, Thing*> copies;
  std::vector<std::pair<const Component*, Component*>> pairs;
  std::function<std::shared_ptr<Object>(const Object&)> copyOne = [&](const Object& from) {
    auto to = std::make_shared<Object>(from.name);
    copies[&from] = to.get();
    to->tag = from.tag;
    to->layer = from.layer;
    to->active = from.active;
    to->localPosition = from.localPosition;
    to->localRotation = from.localRotation;
    to->localScale = from.localScale;
    for (auto& component : from.components) {
      if (component->IsGone()) continue;
      auto& copy = to->Add(component->GetClass());
      copy.enabled = component->enabled;
      copies[component.get()] = &copy;
      pairs.emplace_back(component.get(), &copy);
    }
    for (auto& child : from.children) {
      if (child->IsGone()) continue;
      auto copy = copyOne(*child);
      copy->parent = to.get();
      to->children.push_back(std::move(copy));
    }
    return to;
  };
  auto root = copyOne(original);
  for (auto& [from, to] : pairs) {
    CopyFields(*from, *to);
    // References inside point into the copy, those to the outside stay.
    VisitRefs(*to, [&](RefSlot& slot) {
      if (auto at = copies.find(slot.Get()); at != copies.end()) slot.Set(at->second);
    });
  }
  return root;
}

void World::Awaken(Object& object) { AwakenAll({std::static_pointer_cast<Object>(object.shared_from_this())}); }

void World::AwakenAll(const std::vector<std::shared_ptr<Object>>& roots) {
  std::vector<std::shared_ptr<Component>> all;
  for (auto& root : roots) {
    if (!root->IsActiveInScene()) continue;
    auto below = ComponentsBelow(*root, true);
    all.insert(all.end(), below.begin(), below.end());
  }
  // Any of these hooks may destroy or deactivate the others.
  for (auto& component : all)
    if (!component->IsGone() && component->object->IsActiveInScene()) CreateOne(*component);
  for (auto& component : all)
    if (component->IsLive()) SetLive(*component, true);
}

void World::CreateOne(Component& component) {
  if (component.created) return;
  component.created = true;
  if (inject) Guard(&component, "injection", [&] { inject(component); });
  Guard(&component, "OnCreate", [&] { component.OnCreate(); });
}

void World::SetLive(Component& component, bool live) {
  if (component.awake == live) return;
  component.awake = live;
  if (live) {
    if (component.started) Enlist(component);
    else waitingForStart.push_back(std::static_pointer_cast<Component>(component.shared_from_this()));
    Guard(&component, "OnEnable", [&] { component.OnEnable(); });
  } else {
    updates.Remove(component);
    lateUpdates.Remove(component);
    overlays.Remove(component);
    Guard(&component, "OnDisable", [&] { component.OnDisable(); });
  }
}

void World::Enlist(Component& component) {
  if (component.info->hooks & HookUpdate) updates.Add(component);
  if (component.info->hooks & HookLateUpdate) lateUpdates.Add(component);
  if (component.info->hooks & HookOverlay) overlays.Add(component);
}

void World::PutToSleep(Object& object) {
  for (auto& component : ComponentsBelow(object, false)) {
    routines.StopAll(*component);
    if (component->awake) SetLive(*component, false);
  }
}

void World::StartWaiting() {
  if (waitingForStart.empty()) return;
  auto waiting = std::exchange(waitingForStart, {});
  std::stable_sort(waiting.begin(), waiting.end(), [](auto& a, auto& b) {
    return a->object && b->object && DepthOf(*a->object) < DepthOf(*b->object);
  });
  for (auto& component : waiting) {
    // One that was put to sleep meanwhile comes back when it wakes.
    if (component->started || !component->awake || component->IsGone()) continue;
    component->started = true;
    Guard(component.get(), "OnStart", [&] { component->OnStart(); });
    if (component->awake && !component->IsGone()) Enlist(*component);
  }
}

// ---- Destroying

void World::Destroy(Object& object, double delay) {
  if (object.IsGone() || object.IsTemplate()) return;
  if (delay > 0) {
    delayed.push_back({object, clock.Game() + Clock::Length(delay)});
    return;
  }
  MarkGone(object);
  dyingObjects.push_back(std::static_pointer_cast<Object>(object.shared_from_this()));
}

void World::Destroy(Component& component) {
  if (component.IsGone() || !component.object || component.object->IsTemplate()) return;
  MarkGone(component);
  dyingComponents.push_back(std::static_pointer_cast<Component>(component.shared_from_this()));
}

void World::MarkGone(Object& object) {
  object.gone = true;
  for (auto& component : object.components) MarkGone(*component);
  for (auto& child : object.children) MarkGone(*child);
}

void World::MarkGone(Component& component) {
  component.gone = true;
  updates.Remove(component);
  lateUpdates.Remove(component);
  overlays.Remove(component);
  routines.StopAll(component);
}

void World::Sweep() {
  for (size_t i = 0; i < delayed.size();) {
    if (delayed[i].due > clock.Game()) {
      ++i;
      continue;
    }
    auto object = delayed[i].object;
    delayed.erase(delayed.begin() + static_cast<ptrdiff_t>(i));
    if (object) Destroy(*object);
  }
  // Destroy hooks may ask for more ends; all of them come before anything is let go.
  std::vector<std::shared_ptr<Object>> objects;
  std::vector<std::shared_ptr<Component>> components;
  while (!dyingObjects.empty() || !dyingComponents.empty()) {
    for (auto& component : std::exchange(dyingComponents, {})) {
      EndComponent(*component);
      components.push_back(component);
    }
    for (auto& object : std::exchange(dyingObjects, {})) {
      object->Visit([this](Object& one) {
        for (size_t i = 0; i < one.components.size(); ++i) EndComponent(*one.components[i]);
        return true;
      });
      objects.push_back(object);
    }
  }
  for (auto& component : components) {
    component->ended = true;
    if (!component->object) continue;
    component->lastObject = std::static_pointer_cast<Object>(component->object->shared_from_this());
    std::erase(component->object->components, component);
  }
  for (auto& object : objects) {
    if (auto* siblings = object->Siblings()) std::erase(*siblings, object);
    object->parent = nullptr;
    Bury(object);
  }
}

void World::Clear(Scene& scene) {
  // Destroy hooks may create new objects; one that always does so must not keep the scene for ever.
  for (int round = 0; round < 4 && !scene.roots.empty(); ++round) {
    for (auto& root : scene.roots) Destroy(*root);
    Sweep();
  }
  for (auto& root : std::exchange(scene.roots, {})) {
    MarkGone(*root);
    Bury(root);
  }
}

void World::EndComponent(Component& component) {
  if (component.awake) SetLive(component, false);
  if (component.created) {
    component.created = false;
    Guard(&component, "OnDestroy", [&] { component.OnDestroy(); });
  }
}

void World::Bury(const std::shared_ptr<Object>& object) {
  // Also what was hung below a dying one and never marked itself.
  object->gone = object->ended = true;
  object->scene = nullptr;
  // Whoever still holds a component keeps its object's memory too; the object holds nothing any more.
  for (auto& component : std::exchange(object->components, {})) {
    component->gone = component->ended = true;
    component->lastObject = object;
  }
  for (auto& child : std::exchange(object->children, {})) {
    child->parent = nullptr;
    Bury(child);
  }
}

// ---- Finding

void World::EachRoot(const std::function<void(Object&)>& visitor) const {
  auto each = [&](const Scene& scene) {
    for (size_t i = 0; i < scene.roots.size(); ++i) {
      auto root = scene.roots[i];
      visitor(*root);
    }
  };
  for (size_t i = 0; i < scenes.Open().size(); ++i) each(*scenes.Open()[i]);
  each(scenes.Kept());
}

Object* World::Find(std::string_view nameOrPath) const {
  const auto cut = nameOrPath.find('/');
  const auto first = nameOrPath.substr(0, cut);
  Object* found = nullptr;
  EachRoot([&](Object& root) {
    if (found) return;
    root.Visit([&](Object& object) {
      if (found || object.IsGone() || !object.IsActive()) return false;
      if (object.name == first)
        found = cut == std::string_view::npos ? &object : object.Find(nameOrPath.substr(cut + 1));
      return !found;
    });
  });
  return found;
}

Object* World::FindByTag(std::string_view tag) const {
  auto all = FindAllByTag(tag);
  return all.empty() ? nullptr : all.front();
}

std::vector<Object*> World::FindAllByTag(std::string_view tag) const {
  std::vector<Object*> all;
  EachRoot([&](Object& root) {
    root.Visit([&](Object& object) {
      if (object.IsGone() || !object.IsActive()) return false;
      if (object.tag == tag) all.push_back(&object);
      return true;
    });
  });
  return all;
}

// ---- Telling

void World::TellAll(std::string_view hook, const std::function<void(Component&)>& call) {
  std::vector<std::shared_ptr<Component>> all;
  EachRoot([&](Object& root) {
    auto below = ComponentsBelow(root, true);
    all.insert(all.end(), below.begin(), below.end());
  });
  for (auto& component : all)
    if (component->IsLive()) Guard(component.get(), hook, [&] { call(*component); });
}

void World::SetFocus(bool focused) {
  Later([=, this] { TellAll("OnFocus", [=](Component& one) { one.OnFocus(focused); }); });
}

void World::SetPaused(bool paused) {
  Later([=, this] { TellAll("OnPause", [=](Component& one) { one.OnPause(paused); }); });
}

void World::Quit() {
  Later([this] {
    TellAll("OnQuit", [](Component& one) { one.OnQuit(); });
    hasQuit = true;
  });
}

void World::Report(const Component* where, std::string_view hook) {
  std::string text;
  try {
    throw;
  } catch (const std::exception& error) {
    text = error.what();
  } catch (...) {
    text = "something unknown was thrown";
  }
  if (where) {
    auto& object = where->GetObject();
    text = fmt::format("[{}<{}>] {}: {}", object.Path(), where->GetClass().shortName, hook, text);
  } else {
    text = fmt::format("{}: {}", hook, text);
  }
  // What fails in every frame is told once.
  if (!living || living->reported.insert(text).second) Log::Write(LogLevel::Exception, {}, text);
}

}  // namespace Engine
