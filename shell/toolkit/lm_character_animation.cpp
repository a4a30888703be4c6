/*
 * Runs a character's animations as routines, one step at a time. Play, PlayList and StartPlay all
 * lead to Begin, which stops the running step and starts PlayStep for the new one. PlayStep finds
 * or loads the clip, starts movement and sound, and waits for the clip's length. Then it takes the
 * next step from the list or, when that is empty, asks the scene's data for one.
 */
#include "shell/toolkit/lm_character_animation.h"

#include <algorithm>

#include "engine/base/log.h"
#include "engine/content/resources.h"
#include "engine/world/world.h"
#include "shell/audio/lumo_audio.h"
#include "shell/resources/resource_manager.h"

LUMO_CLASS(LMCharacterAnimation);

using Engine::AnimatorController;
using Engine::Log;
using RezeZedi::LumoAudio;

Engine::Animator* LMCharacterAnimation::Animator() {
  // Searches again as long as nothing was found, so a model that is added later is still picked
  // up.
  if (!m_Animator) m_Animator = GetInChildren<Engine::Animator>(true);
  return m_Animator.Get();
}

bool LMCharacterAnimation::SetAnimatorController(const std::string& name) {
  const auto controller = RezeZedi::ResourceManagement::ResourceManager::Load<AnimatorController>(name);
  if (!controller) {
    Log::Error("AnimatorController is null : {}", name);
    return false;
  }
  if (!Animator()) {
    Log::Error("{} has no model for the animator {}", GetObject().Path(), name);
    return false;
  }
  // AddOverrideClip later changes the controller, which must not reach other characters that
  // loaded the same one.
  Animator()->controller = controller->Copy();
  return true;
}

void LMCharacterAnimation::CleanAnimatorController() {
  if (auto* animator = Animator()) animator->controller = nullptr;
}

// Starts no animation itself; a call to Play or SwitchAnimation has to follow.
void LMCharacterAnimation::BeginScene(const std::string& controller, std::shared_ptr<ISceneAnimationData> habits) {
  SetAnimatorController(controller);
  m_AniData = std::move(habits);
  m_AutoSwitchEanble = m_CrossEnable = true;
}

void LMCharacterAnimation::EndScene() {
  Stop();
  m_AniData = nullptr;
}

std::shared_ptr<Engine::Clip> LMCharacterAnimation::GetAnimationClip(const std::string& name) {
  auto* animator = Animator();
  return animator && animator->controller ? animator->controller->FindClip(KnownAs(name)) : nullptr;
}

std::shared_ptr<Engine::Clip> LMCharacterAnimation::AddOverrideClip(const LMAnimationData& step,
                                                                    const std::string& state) {
  auto* animator = Animator();
  if (!animator || !animator->controller || step.AssetsPath.empty()) return nullptr;
  // The first clip with the right name that the controller accepts wins; a refused one doesn't end
  // the search.
  for (auto& clip : Engine::Resources::LoadAll<Engine::Clip>(step.AssetsPath))
    if (clip->name == step.AnimName && animator->controller->Override(state, clip)) return clip;
  return nullptr;
}

float LMCharacterAnimation::GetAnimatinClipLength(const LMAnimationData& step) {
  const auto clip = GetAnimationClip(step.AnimName);
  const float speed = clip ? Animator()->speed : 0;
  // A clip of 2 seconds begun at 0.25 with speed 1.5 takes 2 * 0.75 / 1.5 = 1 second. A speed of 0
  // gives 0 instead of a division by zero.
  return speed > 0 ? clip->length * (1 - step.normalizedTime) / speed : 0;
}

// Needs an animator with a controller, which the callers make sure of. If "wave" replaces "idle",
// "wave" is known as "idle"; a clip that replaces nothing keeps its name.
std::string LMCharacterAnimation::KnownAs(const std::string& clip) {
  for (auto& [replaced, by] : Animator()->controller->overrides)
    if (by && by->name == clip) return replaced;
  return clip;
}

std::string LMCharacterAnimation::StateOf(const std::string& clip) {
  const auto known = KnownAs(clip);
  const auto& states = Animator()->controller->states;
  const auto found = std::find_if(states.begin(), states.end(), [&](auto& state) { return state.clip == known; });
  // When no state holds the clip, its name is used as the state's name.
  return found == states.end() ? known : found->name;
}

void LMCharacterAnimation::Play(const LMAnimationData& step) {
  if (!GetObject().IsActiveInScene()) return;
  // A single step discards what is left of a list.
  m_PlayAnimationList.clear();
  Begin(step);
}

void LMCharacterAnimation::PlayList(std::vector<LMAnimationData> steps) {
  if (steps.empty()) return;
  m_PlayAnimationList = std::move(steps);
  PlayNext();
}

void LMCharacterAnimation::PlayNext() {
  // Copied and removed before it begins, since a listener called from there may change the list.
  // The list must not be empty, which both callers check.
  const auto next = m_PlayAnimationList.front();
  m_PlayAnimationList.erase(m_PlayAnimationList.begin());
  Begin(next);
}

Routine LMCharacterAnimation::StartPlay(LMAnimationData step) {
  m_PlayAnimationList.clear();
  Begin(step);
  // Waits on whatever Begin left in the handle, which is a listener's step if one cut in.
  co_yield m_Routine;
}

void LMCharacterAnimation::Begin(const LMAnimationData& step) {
  m_Routine.Stop();
  // StartRoutine runs PlayStep up to its first wait, and so calls the listeners. If one of them
  // plays something, the nested Begin raises the count and sets m_Routine; the outer call then
  // sees that its number is old and stops its own routine.
  const int number = ++begun;
  auto run = StartRoutine(PlayStep(step));
  // A listener may have asked for something else already.
  if (number == begun) m_Routine = run;
  else run.Stop();
}

void LMCharacterAnimation::Stop() { m_Routine.Stop(); }

void LMCharacterAnimation::SwitchAnimation() {
  if (!m_AniData || !GetObject().IsActiveInScene()) return;
  // When the scene has nothing to offer, nothing new begins.
  if (const auto next = m_AniData->GetNextAnimData()) Play(*next);
}

void LMCharacterAnimation::StopSound() { LumoAudio::StopOnTarget(GetObject()); }

void LMCharacterAnimation::PlaySound(const LMAnimationData& step) {
  if (m_SoundEnable) LumoAudio::PlayOnTarget(GetObject(), step.Audio);
}

Routine LMCharacterAnimation::PlayStep(LMAnimationData step) {
  m_CurrAnimData = step;
  // The controller's own clips come first; the step's folder is loaded only when they lack the
  // name. Past this check an animator and a controller exist, which StateOf relies on.
  if (!GetAnimationClip(step.AnimName) && !AddOverrideClip(step)) {
    if (step.AssetsPath.empty()) Log::Error("Animation lost : {}", step.AnimName);
    else Log::Error("AddOverrideClip null : {}", step.AssetsPath);
    co_return;
  }
  const auto state = StateOf(step.AnimName);
  if (m_CrossEnable) Animator()->CrossFade(state, 0.1f, step.normalizedTime);
  else Animator()->Play(state, step.normalizedTime);
  // Before the new sound, or that would be silenced along with the old one.
  if (m_SoundEnable) StopSound();
  PlaySound(step);
  m_OnPlayAnimation.Raise(step);

  const float length = GetAnimatinClipLength(step);
  co_yield Engine::Seconds(length);
  // Such a step leaves only when its routine is stopped, so the list and the scene don't get their
  // turn by themselves. Loop repeats the sound each round; ClampForever just waits.
  while (step.mWrapMode == Engine::WrapMode::Loop || step.mWrapMode == Engine::WrapMode::ClampForever) {
    if (step.mWrapMode == Engine::WrapMode::Loop) PlaySound(step);
    co_yield Engine::Seconds(length);
  }

  m_CurrAnimData.reset();
  // The rest of the list goes before the scene's choice.
  if (!m_PlayAnimationList.empty()) PlayNext();
  else if (m_AutoSwitchEanble) SwitchAnimation();
  m_OnFinishAnimation.Raise(step);
}
