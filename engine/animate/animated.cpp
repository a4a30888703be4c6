/*
 * Moves the enabled players of clips once a frame and calls what the clips' events ask for. The
 * players stand in one shared list, which a callback at the frame's animation moment walks
 * through; each player poses its object and calls events with the helpers here. Checks of
 * templates and scenes report tracks and events that an object can't serve.
 */
#include "engine/animate/animated.h"

#include <algorithm>

#include "engine/base/log.h"
#include "engine/content/content_check.h"
#include "engine/content/object_tree.h"
#include "engine/content/resources.h"
#include "engine/world/world.h"

namespace Engine {

LUMO_CLASS(Animated);

namespace {

// A player that is switched off leaves a null behind, so the places of the others hold during a
// walk; AnimateAll removes the nulls afterwards.
std::vector<Animated*> live;

void AnimateAll() {
  // A clip's event may end players or begin new ones.
  const float seconds = World::Get().clock.Delta();
  // Goes by index, since a new player may move the vector's storage. One that joins during the
  // walk still has its turn in this frame.
  for (size_t i = 0; i < live.size(); ++i)
    if (auto* one = live[i]; one && one->IsLive()) World::Guard(one, "Animate", [&] { one->Animate(seconds); });
  std::erase(live, nullptr);
}

/// The frame knows of clips from the first player on.
void JoinFrame() {
  // Only the callback keeps the token. Once the callback is dropped the token expires, and the
  // next player joins anew.
  static std::weak_ptr<bool> joined;
  if (!joined.expired()) return;
  auto token = std::make_shared<bool>(true);
  joined = token;
  World::Get().At(Moment::Animate, [token] { AnimateAll(); });
}

/// What a component does at an event; none when it does nothing.
const OperationInfo* AnswerOf(const Component& component, const ClipEvent& event) {
  const auto* operation = component.GetClass().FindOperation(event.call);
  // The event's text is handed over as it is, so an operation that takes another kind of argument
  // doesn't count.
  const bool fits = operation && (!operation->argument || operation->argument->kind == Kind::Text);
  return fits ? operation : nullptr;
}

void CheckClip(const Clip& clip, Object& object) {
  for (auto& track : clip.tracks)
    if (!Puppet::Has(object, track))
      Log::Error("animations/{}: {} has no \"{}\" to move", clip.name, object.name, track.object);
  for (auto& event : clip.events)
    if (std::ranges::none_of(object.Components(), [&](auto& one) { return AnswerOf(*one, event); }))
      Log::Error("animations/{}: {} has no \"{}\" to call", clip.name, object.name, event.call);
}

void CheckClips(const std::string& file) {
  const auto root = ObjectTree::Read(file).root;
  if (!root) return;
  for (auto* animated : root->GetAllInChildren<Animated>(true))
    for (auto& clip : animated->Clips())
      if (Resources::Has<Clip>(clip->name)) CheckClip(*clip, animated->GetObject());
}
const bool checksTemplates = AddContentCheck("templates/", CheckClips);
const bool checksScenes = AddContentCheck("scenes/", CheckClips);

}  // namespace

void Animated::OnEnable() {
  JoinFrame();
  live.push_back(this);
}

void Animated::OnDisable() { std::replace(live.begin(), live.end(), this, static_cast<Animated*>(nullptr)); }

void Animated::Pose(const std::shared_ptr<const Clip>& clip, float time, float share) {
  puppet.Pose(GetObject(), clip, time, share);
}

void Animated::CallEvents(const std::shared_ptr<const Clip>& clip, float after, float upTo) {
  for (auto& event : clip->events) {
    // The start is left out and the end included, so an event at 0.5 is called for 0.4 to 0.5 but
    // not again for 0.5 to 0.6.
    if (event.time <= after || event.time > upTo) continue;
    bool heard = false;
    // A copy, as an operation may change the object's components; one that is gone by its turn is
    // passed over.
    const auto components = GetObject().Components();
    for (auto& component : components) {
      const auto* operation = component->IsGone() ? nullptr : AnswerOf(*component, event);
      if (!operation) continue;
      heard = true;
      World::Guard(component.get(), event.call, [&] {
        operation->Call(dynamic_cast<void*>(component.get()), operation->argument ? &event.with : nullptr);
      });
    }
    if (!heard) Log::Warning("[{}] nobody answers {} of clip {}", GetObject().Path(), event.call, clip->name);
  }
}

}  // namespace Engine
