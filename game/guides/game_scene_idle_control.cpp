/*
 * Counts down while idling is enabled, then shows a hand at a random place from the data it was
 * given. OnUpdate holds the clock while a prompt is up; when time runs out, TakeNext picks the
 * data and ShowPrompt plays it and sets the clock anew. What is in expected goes first and is used
 * up, while known is a pool to draw from afterwards. The guide made in OnStart draws the hand, so
 * it must exist before the first prompt.
 */
#include "game/guides/game_scene_idle_control.h"

#include "engine/base/random.h"
#include "engine/world/world.h"

namespace Game {

LUMO_CLASS(GameSceneIdleModule);
LUMO_CLASS(GameSceneIdleControl);

using Engine::Random;
using Engine::Seconds;

void GameSceneIdleModule::InitSignals() {
  LumoModuleBase::InitSignals();
  Bind<GameSceneIdleSignal>();
  Bind<GameSceneIdleSetPosDataSignal>();
  Bind<GameSceneIdleRemovePosDataSignal>();
  Bind<GameSceneIdleCleanPosDataSignal>();
}

void GameSceneIdleControl::AddListeners() {
  GameView::AddListeners();
  idle->AddListener(this, &GameSceneIdleControl::OnIdle);
  setPosData->AddListener(this, &GameSceneIdleControl::OnSetPosData);
  removePosData->AddListener(this, &GameSceneIdleControl::OnRemovePosData);
  cleanPosData->AddListener(this, &GameSceneIdleControl::OnCleanPosData);
}

void GameSceneIdleControl::OnStart() {
  GameView::OnStart();
  m_Guide = LMGuideManager::Create(&GetObject());
}

void GameSceneIdleControl::OnUpdate() {
  if (!m_IsIdlingEnabled || prompt) return;
  m_IdleTime -= GetWorld().clock.Delta();
  if (m_IdleTime > 0) return;
  // With nothing to show, the full wait begins again, so that TakeNext isn't asked in every frame.
  if (auto next = TakeNext()) prompt = StartRoutine(ShowPrompt(std::move(*next)));
  else m_IdleTime = m_IdleDuration;
}

void GameSceneIdleControl::OnIdle(bool isIdle) {
  m_IsIdlingEnabled = isIdle;
  if (isIdle) m_IdleTime = m_StartDuration;
  else StopPrompt();
}

void GameSceneIdleControl::OnSetPosData(const GameSceneIdlePosData& data, float seconds, bool once) {
  // Data meant for one showing stays out of the pool and comes up through expected alone.
  if (!once) known[data.Key] = data;
  expected = data;
  // Before idling is enabled, the seconds become the first wait. Later they replace the wait that
  // is running, but during a prompt they are dropped, as its end sets m_IdleDuration.
  if (!m_IsIdlingEnabled) m_StartDuration = seconds;
  else if (!prompt) m_IdleTime = seconds;
}

void GameSceneIdleControl::OnRemovePosData(const std::string& key) {
  if (expected && expected->Key == key) expected.reset();
  // shownKey outlives its prompt, so it counts only while one is running.
  if (prompt && shownKey == key) StopPrompt();
  known.erase(key);
}

void GameSceneIdleControl::OnCleanPosData() {
  StopPrompt();
  expected.reset();
  known.clear();
}

std::optional<GameSceneIdlePosData> GameSceneIdleControl::TakeNext() {
  if (expected) return std::exchange(expected, std::nullopt);
  if (known.empty()) return std::nullopt;
  return std::next(known.begin(), Random::Shared().Int(0, static_cast<int>(known.size())))->second;
}

Routine GameSceneIdleControl::ShowPrompt(GameSceneIdlePosData data) {
  constexpr double tapping = 2.4, pulling = 6;
  shownKey = data.Key;
  // Checked just before showing, since things may have moved or gone by now. data is a copy, so
  // known keeps all its places for another time.
  std::erase_if(data.Poses, [this](auto& pos) { return !IsInScreen(pos); });
  if (!data.Poses.empty()) {
    const auto& pos = Random::Shared().Pick(data.Poses);
    const auto start = m_Guide->Over(*pos.StartPos);
    if (pos.EndPos) m_Guide->ShowFinger(start, m_Guide->Over(*pos.EndPos), true);
    else m_Guide->ShowHandClick(start);
    co_yield Seconds(pos.EndPos ? pulling : tapping);
  }
  m_Guide->Stop();
  m_IdleTime = m_IdleDuration;
}

void GameSceneIdleControl::StopPrompt() {
  if (!prompt) return;
  // This cuts ShowPrompt off before its last lines, so the hand and the clock are seen to here.
  prompt.Stop();
  m_Guide->Stop();
  m_IdleTime = m_IdleDuration;
}

bool GameSceneIdleControl::IsInScreen(const GameSceneIdlePos& pos) const {
  for (auto* place : {pos.StartPos.Get(), pos.EndPos.Get()}) {
    if (!place) continue;
    // Turns a place on the screen into a share of the area: with a left edge of 0.2 and a width of
    // 0.5, 0.45 becomes 0.5, and 0.8 becomes 1.2, which is outside.
    const auto at =
        (glm::vec2(m_Guide->GuideCamera()->WorldToViewport(m_Guide->Over(*place))) - glm::vec2(m_PromptArea)) /
        glm::vec2(m_PromptArea.z, m_PromptArea.w);
    if (at.x < 0 || at.y < 0 || at.x > 1 || at.y > 1) return false;
  }
  // A missing end makes it a tap, but without a start there is nowhere to show the hand.
  return pos.StartPos.Get() != nullptr;
}

}  // namespace Game
