/*
 * Moves the camera on request, behind a cover or along chained flights, and reports progress by
 * signals. A request for a flight is first put into `waiting`; it becomes `current` when the
 * screen is covered, or at once if no cover was asked for, but not before a running flight has
 * ended. One routine plays the cover and another the flight, so both can run at the same time.
 */
#include "game/workshop/camera/cutscene_control.h"

#include <algorithm>

#include "engine/base/random.h"
#include "game/workshop/camera/cutscene_module.h"

namespace CameraCutscene {

LUMO_CLASS(CutsceneControl);

using Engine::Object;

void CutsceneControl::OnRegister() {
  GameView::OnRegister();
  module->Control = this;
}

void CutsceneControl::AddListeners() {
  playTransition->AddListener(this, &CutsceneControl::OnPlayTransition);
  playCutscene->AddListener(this, &CutsceneControl::OnPlayCutscene);
  stopCutscene->AddListener(this, &CutsceneControl::OnStopCutscene);
}

// The first transition with that id wins, fades before animators; without a match chance decides,
// and with none set up a plain fade serves. The result points into the lists, so they must not
// change while a transition runs.
Transition& CutsceneControl::Choose(const std::string& id) {
  static FadeTransition plain;
  std::vector<Transition*> all;
  for (auto& one : fadeTransitions) all.push_back(&one);
  for (auto& one : animatorTransitions) all.push_back(&one);
  const auto named = std::ranges::find(all, id, &Transition::id);
  if (named != all.end()) return **named;
  return all.empty() ? plain : *Engine::Random::Shared().Pick(all);
}

RoutineHandle CutsceneControl::PlayTransition(Object* target, const std::string& id, std::function<void()> covered) {
  if (transition) {
    playing.Stop();
    // The old goal is still reached, so that whoever hears the end finds the camera there. The old
    // `covered` is dropped if its moment had not come.
    if (!isCovered) MoveCamera();
    EndTransition();
  }
  transition = &Choose(id);
  goal = target;
  isCovered = false;
  return playing = StartRoutine(Play(std::move(covered)));
}

Routine CutsceneControl::Play(std::function<void()> covered) {
  co_yield transition->PlayIn(*fadeMask);
  MoveCamera();
  isCovered = true;
  if (covered) covered();
  transitionIn->Dispatch(goal.Get(), transition->id);
  // A flight still under way keeps the new one waiting; EndCutscene starts it then.
  if (!current) StartWaiting();
  // What was just made is drawn for the first time behind the cover.
  co_yield Engine::Frames{2};
  co_yield transition->PlayOut(*fadeMask);
  EndTransition();
}

void CutsceneControl::MoveCamera() {
  if (TargetCamera) TargetCamera->GetObject().SetParent(goal.Get(), Engine::Keep::Nothing);
}

void CutsceneControl::EndTransition() {
  // Emptied before the signal goes out, so that a listener sees no transition running and may
  // start another. There must be one when this is called.
  auto& ended = *std::exchange(transition, nullptr);
  ended.End(*fadeMask);
  transitionEnd->Dispatch(goal.Get(), ended.id);
}

bool CutsceneControl::HasValidCutscene(const CutsceneFromToPoint& points) const {
  return points.From != points.To && !FindSequence(points.From, points.To).empty();
}

// Searches backwards from the goal, depth first. With flights Show to Cut and Cut to Paint, Show
// to Paint finds no direct one, takes the second as the last leg, then looks for Show to Cut and
// puts it in front. A direct flight wins; otherwise the order of the list decides, not the length
// of the chain.
CutsceneControl::Sequence CutsceneControl::FindSequence(CameraPoint from, CameraPoint to,
                                                        std::set<CameraPoint> visited) const {
  for (auto& last : cutscenes)
    if (last.from == from && last.to == to) return {&last};
  // Points already aimed at are not entered again, which keeps circles of flights from recursing
  // without end.
  visited.insert(to);
  for (auto& last : cutscenes) {
    if (last.to != to || visited.contains(last.from)) continue;
    auto way = FindSequence(from, last.from, visited);
    if (way.empty()) continue;
    way.push_back(&last);
    return way;
  }
  return {};
}

void CutsceneControl::OnPlayCutscene(const CutsceneFromToPoint& points, bool showTransition) {
  if (!HasValidCutscene(points)) {
    // What flies on from there is to find its rig as it was.
    const auto next = std::ranges::find(cutscenes, points.To, &TweenCutscene::from);
    if (points.From != points.To && next != cutscenes.end()) next->Prepare();
    // Without a way the request counts as arrived, so that listeners can go on.
    return cutsceneEnd->Dispatch(points, true);
  }
  const auto sequence = FindSequence(points.From, points.To);
  if (showTransition) PlayTransition(sequence.front()->target.Get(), "");
  waiting = {points, sequence};
  // Breaks off a running flight, reports it as not arrived, and starts the new one.
  if (!showTransition) EndCutscene();
}

// Drops both flights without any end signal.
void CutsceneControl::OnStopCutscene(Object* cameraParent) {
  flying.Stop();
  current.reset();
  waiting.reset();
  if (cameraParent) PlayTransition(cameraParent, "");
}

void CutsceneControl::StartWaiting() {
  if (!waiting) return;
  current = std::exchange(waiting, std::nullopt);
  flying = StartRoutine(Fly());
}

Routine CutsceneControl::Fly() {
  for (; current->CurrIndex < current->sequence.size(); ++current->CurrIndex) {
    const auto& flight = *current->sequence[current->CurrIndex];
    flight.Prepare();
    if (TargetCamera) TargetCamera->GetObject().SetParent(flight.target.Get(), Engine::Keep::Nothing);
    // A flight of 3 seconds with an exit time of 1 is announced after 2; one of 0.5 is announced
    // at once, as the wait can't be negative.
    const float length = flight.Start(), exit = std::min(flight.exitTime, length);
    co_yield Engine::RealSeconds(length - exit);
    if (&flight == current->sequence.back()) {
      // Copied, and the mark set first, because a listener may end or replace `current` during the
      // dispatch.
      const auto points = current->FromToPoint;
      current->IsWillEnded = true;
      cutsceneWillEnd->Dispatch(points);
    }
    co_yield Engine::RealSeconds(exit);
  }
  EndCutscene();
}

void CutsceneControl::EndCutscene() {
  flying.Stop();
  if (const auto ended = std::exchange(current, std::nullopt)) {
    if (!ended->IsWillEnded) cutsceneWillEnd->Dispatch(ended->FromToPoint);
    // The index passes the last leg only when the whole chain was flown; a flight broken off
    // reports false.
    cutsceneEnd->Dispatch(ended->FromToPoint, ended->CurrIndex >= ended->sequence.size());
  }
  // Whoever heard it may have asked for another one.
  if (!current) StartWaiting();
}

}  // namespace CameraCutscene
