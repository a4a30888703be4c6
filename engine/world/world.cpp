/*
 * Runs the frame and owns what lives in it. `RunFrame` applies scene changes, then leads the life
 * cycle, the routines and the work registered with `At` through a fixed order. Work given to
 * `Later` waits in `arrivals` for the next frame, which is how focus, pause and quit reach the
 * components. New objects get their parent and scene in `Place` before they awaken. What `Guard`
 * catches ends in `Report`.
 */
#include "engine/world/world.h"

#include <algorithm>
#include <unordered_map>

#include "engine/base/log.h"

namespace Engine {
namespace {

World* living = nullptr;

/// " (empty: title, icon)": which members of a component may point to this and don't.
std::string EmptyMembers(const Component& component, const std::string& wanted) {
  std::string names;
  // The cast yields the start of the whole object, whatever its class; the fields are looked up
  // from there, not from the `Component` part.
  void* const instance = const_cast<void*>(dynamic_cast<const void*>(&component));
  for (auto& field : component.GetClass().Fields()) {
    if (field.getter || field.type->kind != Kind::Reference || field.type->type().name != wanted) continue;
    if (!field.type->Reference().get(field.In(instance))) names.append(names.empty() ? "" : ", ").append(field.name);
  }
  return names.empty() ? "" : " (empty: " + names + ")";
}

}  // namespace

World::World() : scenes(*this), routines(clock), life(*this) {
  // Thrown before `living` is set; as the destructor does not run then, the first world stays in
  // place.
  if (living) throw std::logic_error("there is a world already");
  living = this;
  Clock::SetCurrent(&clock);
}

World::~World() {
  // Destroying only asks for it, the sweep does it. `living` is cleared last, so that destroy
  // hooks can still reach the world.
  EachRoot([this](Object& root) { Destroy(root); });
  life.Sweep();
  // What their destroy hooks have created.
  for (auto& scene : scenes.open) life.Clear(*scene);
  life.Clear(*scenes.kept);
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

  life.StartWaiting();
  life.Update();
  Run(Moment::Tweens);
  routines.StepDue();

  life.StartAll();
  Run(Moment::Animate);
  life.LateUpdate();
  life.StartAll();
  // Ends what was destroyed so far before the picture is drawn; the second sweep takes what
  // drawing and end-of-frame routines have destroyed.
  life.Sweep();

  Run(Moment::Draw);
  routines.StepEndOfFrame();
  life.Sweep();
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
  // The list is taken out first, so work that calls `Later` again fills a new one and runs in the
  // next frame instead of in this loop.
  if (moment == Moment::Arrivals && !arrivals.empty())
    for (auto& work : std::exchange(arrivals, {})) Guard(nullptr, "what arrived", work);
  for (auto& work : moments[static_cast<int>(moment)]) Guard(nullptr, "the frame", work);
}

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
      // Layer 0 stands for none: below a parent on 5, the layers 0, 3, 0 become 5, 3, 5.
      if (one.layer == 0) one.layer = parent->layer;
      return true;
    });
  for (auto& component : object->components) component->OnParentChanged(Keep::Local);
}

Object& World::Instantiate(const Object& original, Object* parent) {
  auto copy = CopyTree(original);
  Place(copy, parent);
  if (copy->IsActiveInScene()) life.Awaken(*copy);
  return *copy;
}

Object& World::Instantiate(const Object& original, const glm::vec3& position, const glm::quat& rotation,
                           Object* parent) {
  auto copy = CopyTree(original);
  Place(copy, parent);
  // The pose is set before the copy awakens, so that its created-hooks find it where it belongs.
  copy->SetPosition(position);
  copy->SetRotation(rotation);
  if (copy->IsActiveInScene()) life.Awaken(*copy);
  return *copy;
}

std::shared_ptr<Object> World::CopyTree(const Object& original) {
  // Done in two passes: all objects and components are built first and the fields follow, as a
  // component may refer to one that stands later in the tree. `copies` leads from each original to
  // its copy.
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
      // If a component refers to the original's child, its copy gets the copied child. An empty
      // slot finds nothing and stays empty.
      if (auto at = copies.find(slot.Get()); at != copies.end()) slot.Set(at->second);
    });
  }
  return root;
}

void World::EachRoot(const std::function<void(Object&)>& visitor) const {
  auto each = [&](const Scene& scene) {
    // By index and with a pointer of its own, since a visitor may add roots, which are then
    // visited too, or let go of this one.
    for (size_t i = 0; i < scene.roots.size(); ++i) {
      auto root = scene.roots[i];
      visitor(*root);
    }
  };
  for (size_t i = 0; i < scenes.Open().size(); ++i) each(*scenes.Open()[i]);
  each(scenes.Kept());
}

Object* World::Find(std::string_view nameOrPath) const {
  // "menu/title" looks for an object "menu" and lets it find "title"; if that fails, the search
  // goes on to the next "menu".
  const auto cut = nameOrPath.find('/');
  const auto first = nameOrPath.substr(0, cut);
  Object* found = nullptr;
  EachRoot([&](Object& root) {
    if (found) return;
    root.Visit([&](Object& object) {
      // An inactive object hides all below it.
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

void World::SetFocus(bool focused) {
  Later([=, this] { life.TellAll("OnFocus", [=](Component& one) { one.OnFocus(focused); }); });
}

void World::SetPaused(bool paused) {
  Later([=, this] {
    isPaused = paused;
    life.TellAll("OnPause", [=](Component& one) { one.OnPause(paused); });
  });
}

void World::Quit() {
  Later([this] {
    life.TellAll("OnQuit", [](Component& one) { one.OnQuit(); });
    hasQuit = true;
  });
}

void World::Report(const Component* where, std::string_view hook) {
  std::string text;
  try {
    throw;
  } catch (const EmptyRefError& error) {
    text = error.what();
    if (where) text += EmptyMembers(*where, error.wanted);
  } catch (const std::exception& error) {
    text = error.what();
  } catch (...) {
    text = "something unknown was thrown";
  }
  if (where) {
    auto& object = where->GetObject();
    // This text is also the key by which repeats are left out, so a message with a changing number
    // counts as new each time.
    text = fmt::format("[{}<{}>] {}: {}", object.Path(), where->GetClass().shortName, hook, text);
  } else {
    text = fmt::format("{}: {}", hook, text);
  }
  // What fails in every frame is told once.
  if (!living || living->reported.insert(text).second) Log::Write(LogLevel::Exception, {}, text);
}

}  // namespace Engine
