#pragma once

#include <map>
#include <optional>

#include "framework/views/game_view.h"
#include "game/guides/lm_guide_manager.h"
#include "shell/modules/lumo_module_base.h"

namespace Game {

/// Where a hand may tap, or pull from one thing to another.
struct GameSceneIdlePos {
  Ref<Engine::Object> StartPos, EndPos;
};
struct GameSceneIdlePosData {
  std::string Key;
  std::vector<GameSceneIdlePos> Poses;
};

/// Whether the player is to be shown something when she does nothing.
struct GameSceneIdleSignal : Signal<bool> {};
/// What comes next, after so many seconds. Unless it is shown only once, it may come again later.
struct GameSceneIdleSetPosDataSignal : Signal<const GameSceneIdlePosData&, float, bool> {};
struct GameSceneIdleRemovePosDataSignal : Signal<const std::string&> {};
struct GameSceneIdleCleanPosDataSignal : Signal<> {};

/// For scenes that want such hands. They also need the control among their objects.
class GameSceneIdleModule : public RezeZedi::LumoModuleBase {
 protected:
  void InitSignals() override;

  BOOST_DESCRIBE_CLASS(GameSceneIdleModule, (RezeZedi::LumoModuleBase), (), (), ())
};

/// Shows a hand where something can be done, each time that the player has done nothing for a while.
class GameSceneIdleControl : public Quarvel::GameView {
 public:
  void OnStart() override;
  void OnUpdate() override;

 protected:
  void AddListeners() override;

 private:
  void OnIdle(bool isIdle);
  void OnSetPosData(const GameSceneIdlePosData& data, float seconds, bool once);
  void OnRemovePosData(const std::string& key);
  void OnCleanPosData();

  std::optional<GameSceneIdlePosData> TakeNext();
  Routine ShowPrompt(GameSceneIdlePosData data);
  void StopPrompt();
  bool IsInScreen(const GameSceneIdlePos& pos) const;

  float m_StartDuration = 1, m_IdleDuration = 5;
  /// Left, lower edge, width and height, as shares of the screen: elsewhere no hand comes.
  glm::vec4 m_PromptArea{0, 0, 1, 1};

  bool m_IsIdlingEnabled = false;
  float m_IdleTime = 0;
  Ref<LMGuideManager> m_Guide;
  RoutineHandle prompt;
  std::string shownKey;
  std::optional<GameSceneIdlePosData> expected;
  std::map<std::string, GameSceneIdlePosData> known;

  Inject<GameSceneIdleSignal> idle;
  Inject<GameSceneIdleSetPosDataSignal> setPosData;
  Inject<GameSceneIdleRemovePosDataSignal> removePosData;
  Inject<GameSceneIdleCleanPosDataSignal> cleanPosData;

  BOOST_DESCRIBE_CLASS(GameSceneIdleControl, (Quarvel::GameView), (), (),
                       (m_StartDuration, m_IdleDuration, m_PromptArea))
};

}  // namespace Game
