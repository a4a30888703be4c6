#pragma once

#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "framework/publishing/core/core_initializer.h"
#include "game/guides/lm_guide_manager.h"
#include "game/orders/diy_request_signals.h"
#include "game/scenes/game_avatar_camera.h"
#include "game/scenes/game_generic_scene_base.h"
#include "game/town/game_map_scene_module.h"
#include "game/town/intro_manager.h"
#include "game/town/map/game_map_role_control.h"
#include "game/town/map/map_bubble_ui_control.h"
#include "game/town/map/map_houses.h"

namespace Quarvel {
class IModalityManager;
}

namespace RezeZedi {
struct LumoSceneInitFinishSignal;
}

/// The map: Lumo among the five houses of the town. A new player is led from one to the next.
class GameMapSceneManager : public Game::GameGenericSceneBase {
 protected:
  void initCharacter() override;
  void cleanCharacter() override;
  void initUI() override;
  void PlayStart() override;
  void PlayEnd() override;
  void OnButtonClick(RezeZedi::LumoUINormalButton& button) override;
  void OnPopupClose(const std::string& key) override;

  void AddListeners() override;

 private:
  void Enter(const Game::MapHouse& house, RezeZedi::LumoUINormalButton& button);

  /// Straight from the story.
  Routine PlayIntro();
  /// Wherever she is on her first way through the game.
  void PlayFTUEGuide();
  /// With ring and hand, which comes from the side where it has a "Tip"; false when there is no such button.
  bool PointAt(std::string_view buttonKey);
  Routine ShowGuideOrder(double delay = 0);
  Routine ShowGuideOrderStart();
  void FollowOrderPanel(bool opens);

  void OnRequestSystemProcessFinish();
  /// Once, when her first order is done.
  Routine ShowRateUs();
  void MapUpdateRank();

  void UpdateAvatarImage() { StartRoutine(TakeCharacterAvatarImage()); }
  Routine TakeCharacterAvatarImage();

  Ref<Game::GameMapRoleControl> mapRoleControl;
  Ref<RezeZedi::LumoSceneObjectFollow> camera;
  Ref<Game::MapBubbleUIControl> signs;
  Ref<Engine::Object> town, menu;
  Ref<Engine::Text> rankingText;
  Ref<Engine::Image> avatarImage;
  Ref<Game::GameAvatarCamera> avatarCamera;
  /// Over the town while an order is read.
  Ref<Engine::Object> missionMask;
  /// Above her head; and on top of everything.
  Ref<Engine::Object> thought, storyRoot;

  /// While it plays.
  Ref<IntroManager> story;
  Ref<LMGuideManager> guide;
  const Game::MapHouse* guidedHouse = nullptr;
  bool hearsButtons = false, isOrderPanelShowing = false;

  Inject<Game::DIY::DIYConfigData> DIYConfigData;
  Inject<Game::DIY::Request::DIYRequestSystemStartupSignal> requestSystemStartup;
  Inject<Game::DIY::Request::DIYRequestSystemProcessFinishSignal> requestSystemFinished;
  Inject<Game::DIY::Request::DIYRequestContentShowSignal> orderShown;
  Inject<Game::DIY::Request::DIYRequestContentShowHideSignal> orderHidden;
  Inject<Game::GameUpdateAvatarImageSignal> updateAvatarImage;
  Inject<RezeZedi::LumoSceneInitFinishSignal> sceneInitFinished;
  Inject<Quarvel::OrvoSessionStartSignal> sessionStart;
  Inject<Quarvel::IModalityManager> modalityManager;

  BOOST_DESCRIBE_CLASS(GameMapSceneManager, (Game::GameGenericSceneBase), (), (),
                       (mapRoleControl, camera, signs, town, menu, rankingText, avatarImage, avatarCamera, missionMask,
                        thought, storyRoot))
};
