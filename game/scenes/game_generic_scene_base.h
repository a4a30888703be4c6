#pragma once

#include "game/social/gld_state_model.h"
#include "shell/scenes/lumo_generic_scene_base.h"

class ShapingRoleData;

namespace Game::GLD {
class GLDControl;
}

namespace RezeZedi {
struct LumoPopupClosedSignal;
struct LumoPopupShowSignal;
class LumoRoleControl;
class LumoRoleEntity;
}

namespace Game {

class GameRecordStateModel;

/// What all scenes of the game have in common: Lumo, their music, and where the player goes from here.
class GameGenericSceneBase : public RezeZedi::LumoGenericSceneBase {
 public:
  void OnStart() override;
  /// Leaves for `NextScene`.
  virtual void EnterNextScene();

 protected:
  /// Lumo, hidden, at this scene manager's disposal; none before `initCharacter`.
  RezeZedi::LumoRoleEntity* CurRole() const { return m_CurRole.Get(); }
  /// On the way that leads from room to room; while the player is new, always back to the map.
  LumoSceneID NextScene() const;

  void initCharacter() override;
  void cleanCharacter() override;
  void PlayStart() override;
  void OnBackButtonClick() override;
  void PlaySceneBgMusic();
  void ResumeBGMusic();
  void ShowSettings();
  /// This room's styling counts in the next contest.
  void MarkStylingSceneCompleted();

  // Counted, and told to the statistics.
  virtual void IncreaseSceneNumber();
  virtual void DDNASceneEnter();
  virtual void DDNASceneExit() {}

  virtual void OnPopupShow(const std::string& /*key*/) {}
  virtual void OnPopupClose(const std::string& /*key*/) {}

  void AddListeners() override;

  GLD::GLDStatisticsFlagType m_StylistSceneType = GLD::GLDStatisticsFlagType::None;

  Inject<RezeZedi::LumoRoleControl> roleControl;
  Inject<GLD::GLDControl> gldControl;
  Inject<GameRecordStateModel> gameRecordStateModel;
  Inject<ShapingRoleData> shapingRoleData;

 private:
  Ref<RezeZedi::LumoRoleEntity> m_CurRole;
  Inject<RezeZedi::LumoPopupShowSignal> popupShowSignal;
  Inject<RezeZedi::LumoPopupClosedSignal> popupCloseSignal;

  BOOST_DESCRIBE_CLASS(GameGenericSceneBase, (RezeZedi::LumoGenericSceneBase), (), (), ())
};

}  // namespace Game
