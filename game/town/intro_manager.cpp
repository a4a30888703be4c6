/*
 * Sets up and plays the opening story. Init hides the bubble, creates the role and puts the
 * entrance clip at its beginning; Play then runs as a routine and depends on what Init prepared.
 * Create does both making and Init, but the caller still has to run Play.
 */
#include "game/town/intro_manager.h"

#include "engine/tween/tweens.h"
#include "game/analytics/game_ddna.h"
#include "game/data/game_global_data.h"
#include "game/roles/dress/lumo_role_entity.h"
#include "shell/audio/lumo_audio.h"
#include "shell/load/lumo_load.h"
#include "shell/toolkit/lm_character_animation.h"

LUMO_CLASS(IntroManager);

using Engine::Ease;
using Engine::Tweens;
using Game::GameGlobalData;
using Game::LumoAudioID;
using Game::DDNA::GameDDNAFlowStepData;
using Game::DDNA::GameDDNAStepType;
using RezeZedi::LumoAudio;

IntroManager* IntroManager::Create() {
  auto* story = RezeZedi::LumoLoad::Instantiate<IntroManager>("Intro", nullptr, Engine::Keep::Local);
  // A failed load is handed on as null, so callers have to check.
  if (story) story->Init();
  return story;
}

void IntroManager::Init() {
  m_Bubble->SetLocalScale(glm::vec3(0));
  m_Role = roleControl->CreateTempRole(GameGlobalData::heroineRoleId, "intro", GetObject().Find("Entrance"));
  if (!m_Role) return;
  m_Role->Animation().SetAnimatorController("intro_animator");
  // She waits behind the door.
  auto& walk = *Get<Engine::ClipPlayer>();
  // Play, Sample and Stop in one go apply the clip's first moment without letting it run; Play
  // starts it properly later.
  walk.Play();
  walk.Sample();
  walk.Stop();
}

Routine IntroManager::Play() {
  // Without her there is nothing to tell, and the player goes on.
  if (!m_Role) co_return;
  constexpr double thinking = 2;
  GameDDNAFlowStepData::LunchDDNA(GameDDNAStepType::Intro_start);
  auto& lumo = m_Role->Animation();
  Get<Engine::ClipPlayer>()->Play();
  co_yield lumo.StartPlay("intro_001");

  for (auto& cloth : {m_Cloth_001, m_Cloth_002, m_Cloth_003}) cloth->Play();
  LumoAudio::PlaySound(LumoAudioID::Contest_Cards_In);
  const LMAnimationData idea{"intro_002"};
  lumo.Play(idea);
  // Wakes two seconds before the clip ends, so that bubble and camera move during its last part. A
  // clip of 5 seconds gives 3 here and 2 in the wait below.
  co_yield Engine::Seconds(lumo.GetAnimatinClipLength(idea) - thinking);

  LumoAudio::PlaySound(LumoAudioID::Button_Click_06);
  Tweens::Scale(*m_Bubble, 1, 0.3).Ease(Ease::InSine);
  Tweens::Move(*camera, cameraEnd->Position(), 1);
  co_yield Engine::Seconds(thinking);
  GameDDNAFlowStepData::LunchDDNA(GameDDNAStepType::Intro_end);
}
