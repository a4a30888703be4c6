/*
 * Runs a state machine over clips. Requests such as Play and CrossFade, and transitions too, only
 * note a wanted state; Animate enters it, or else moves the present one on, and then poses the
 * object. Moving on calls the clip's events, tells of its end and looks for a transition. The
 * behaviours of a state hear when it is entered and left.
 */
#include "engine/animate/animator.h"

#include <cmath>

#include "engine/base/log.h"
#include "engine/world/world.h"

namespace Engine {

LUMO_CLASS(Animator);

namespace {
int HashOf(const std::string& state) {
  return AnimatorController::Hash(std::string(AnimatorController::layer) + state);
}
}  // namespace

void Animator::OnDisable() {
  Animated::OnDisable();
  // Switched on again it begins anew.
  wanted = {};
  present.clear();
  clip = nullptr;
  // Triggers are forgotten here, but numbers and bools stay.
  triggers.clear();
  // Set directly, so no behaviour hears OnStateExit for a state cut off this way.
  hasLeft = true;
}

void Animator::OnDestroy() { behaviours.clear(); }

// Notices a new controller by comparing it with the one last taken, and makes the behaviours anew.
// A wish made before is kept only if the new controller has that state.
void Animator::TakeController() {
  if (taken == controller) return;
  taken = controller;
  behaviours.clear();
  if (!controller || !controller->FindState(wanted.state)) wanted = {};
  present.clear();
  clip = nullptr;
  hasLeft = true;
  if (!controller) return;
  for (auto& state : controller->states) {
    for (auto& row : state.behaviours) {
      auto* type = ClassInfo::Find(row.type);
      auto made = type && type->create && type->Is<StateBehaviour>() ? type->create() : nullptr;
      if (!made) {
        Log::Error("animator {}: {} is no behaviour of states", controller->name, row.type);
        continue;
      }
      auto* behaviour = static_cast<StateBehaviour*>(type->Upcast(made.get(), ClassOf<StateBehaviour>()));
      behaviour->key = row.key;
      // This pointer shares ownership of the whole object made but points to its StateBehaviour
      // part.
      behaviours.emplace_back(state.name, std::shared_ptr<StateBehaviour>(made, behaviour));
    }
  }
}

bool Animator::Want(std::string_view name, float seconds, float fade) {
  TakeController();
  const auto* state = controller ? controller->FindState(name) : nullptr;
  if (!state) {
    Log::Warning("[{}] the animator has no state {}", GetObject().Path(), name);
    return false;
  }
  // A later wish replaces an earlier one. The name comes from the state found, as the one asked
  // for may carry the layer's prefix.
  wanted = {state->name, seconds, fade};
  return true;
}

bool Animator::Play(std::string_view state, float normalizedTime) {
  return Want(state, normalizedTime == 0 ? 0 : normalizedTime * ClipLength(state), 0);
}

bool Animator::PlayAt(std::string_view state, float seconds) { return Want(state, seconds, 0); }

bool Animator::CrossFade(std::string_view state, float share, float normalizedTime) {
  const float length = ClipLength(state);
  // Both shares refer to the state gone to: a share of 0.1 with a clip of 2 s fades for 0.2 s.
  return Want(state, normalizedTime * length, share * length);
}

int Animator::GetInteger(const std::string& name) const {
  auto found = numbers.find(name);
  return found == numbers.end() ? 0 : found->second;
}

float Animator::NormalizedTime() const { return clip && clip->length > 0 ? time / clip->length : 0; }

float Animator::ClipLength(std::string_view name) const {
  if (!controller) return 0;
  auto* state = controller->FindState(name);
  auto found = controller->FindClip(state && !state->clip.empty() ? std::string_view(state->clip) : name);
  return found ? found->length : 0;
}

void Animator::Leave() {
  if (hasLeft) return;
  // Set before the calls, so that a behaviour that leads back here doesn't cause a second exit.
  hasLeft = true;
  const std::string left = present;
  for (size_t i = 0; i < behaviours.size(); ++i) {
    // A copy keeps the behaviour alive if its own call makes TakeController clear the list.
    auto [state, behaviour] = behaviours[i];
    if (state == left) World::Guard(this, "OnStateExit", [&] { behaviour->OnStateExit(*this, HashOf(left)); });
  }
}

void Animator::EnterWanted() {
  // Emptied first, so that what behaviours or events ask for during the entry stays as the next
  // wish.
  const Wanted next = std::exchange(wanted, {});
  Leave();
  const auto* state = controller ? controller->FindState(next.state) : nullptr;
  if (!state) return;
  present = state->name;
  clip = controller->FindClip(state->clip.empty() ? state->name : state->clip);
  stateSpeed = state->speed;
  // Below 0 the clip decides; 0 means once, and more means round and round.
  loops = state->loops < 0 ? clip && clip->loops : state->loops != 0;
  time = next.time;
  fadeLeft = next.fade;
  hasLeft = hasEnded = false;
  for (size_t i = 0; i < behaviours.size(); ++i) {
    auto [of, behaviour] = behaviours[i];
    if (of == present) World::Guard(this, "OnStateEnter", [&] { behaviour->OnStateEnter(*this, HashOf(present)); });
  }
  // CallEvents leaves out the start of its span, so this begins a little earlier to catch an event
  // exactly at the entry time.
  if (clip) CallEvents(clip, time - 1e-4f, time);
}

void Animator::Animate(float seconds) {
  TakeController();
  if (!controller) return;
  if (present.empty() && wanted.state.empty() && !controller->start.empty()) wanted.state = controller->start;
  if (wanted.state.empty() && !present.empty()) Step(seconds * speed * stateSpeed);
  // States without a clip hand on at once; a circle of them must not hold the frame.
  for (int i = 0; i < 8 && !wanted.state.empty(); ++i) {
    EnterWanted();
    // Without a clip the length is 0, so a state that doesn't loop is over at once and its ways at
    // the end may start in this frame.
    if (wanted.state.empty() && !clip) Step(0);
  }
  if (!clip) return;
  const float length = clip->length;
  // In a loop of 2 s, a time of 2.5 shows 0.5; without a loop the last pose is held.
  const float now = loops && length > 0 ? time - std::floor(time / length) * length : std::clamp(time, 0.0f, length);
  // The share grows as the fade runs out: with 0.2 s left and frames of 0.05 s it is about 1/4,
  // 1/3, 1/2, then 1.
  Pose(clip, now, fadeLeft > 0 ? seconds / fadeLeft : 1);
  fadeLeft -= seconds;
}

void Animator::Step(float seconds) {
  const float length = clip ? clip->length : 0;
  const auto playing = clip;
  const float before = time;
  time += seconds;
  const int rounds = length > 0 ? static_cast<int>(std::floor(time / length) - std::floor(before / length)) : 0;
  if (playing && loops && rounds > 0) {
    // From 1.9 to 2.1 in a loop of 2 s, this calls the events up to 2, and the next line those up
    // to 0.1; its -1 lets in an event at 0.
    CallEvents(playing, before - std::floor(before / length) * length, length);
    CallEvents(playing, -1, time - std::floor(time / length) * length);
  } else if (playing && !hasEnded) {
    const float from = loops && length > 0 ? std::floor(before / length) * length : 0;
    CallEvents(playing, before - from, time - from);
  }

  const bool isRound = loops && rounds > 0;
  const bool isOver = !loops && time >= length;
  if (isOver && !hasEnded) {
    hasEnded = true;
    Leave();
  } else if (!isRound) {
    // Also reached in later frames after the end was told, so a way at the end can still start
    // once its conditions hold.
    return ChooseWay(isOver);
  }
  const std::string ended = present;
  clipEnded.Raise(ended);
  // A listener's wish goes before the controller's transitions.
  if (wanted.state.empty()) ChooseWay(true);
  // What goes on from its end shows it, however far before it the last frame was.
  if (clip == playing && !wanted.state.empty()) Pose(playing, length);
}

// Takes the first transition in the list that fits. One without a `from` starts in any state but
// its own target. A trigger is used up only when the numbers match too.
void Animator::ChooseWay(bool atEnd) {
  // Whoever was told of the end may have taken it away.
  if (!controller) return;
  for (auto& way : controller->transitions) {
    const bool starts = way.from.empty() ? way.to != present : way.from == present;
    if (!starts || (way.atEnd && !atEnd)) continue;
    if (!way.trigger.empty() && !triggers.contains(way.trigger)) continue;
    const bool holds = std::all_of(way.when.begin(), way.when.end(),
                                   [this](auto& one) { return GetInteger(one.first) == one.second; });
    if (!holds) continue;
    triggers.erase(way.trigger);
    Want(way.to, 0, way.fade);
    return;
  }
}

}  // namespace Engine
