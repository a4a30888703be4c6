#pragma once

#include "game/data/game_record_state_model.h"
#include "game/feed/films/diy_video_record_data.h"
#include "game/feed/page/diy_video_ui_popup.h"
#include "game/orders/diy_request_content_panel.h"
#include "game/orders/diy_request_result_panel.h"
#include "game/orders/diy_request_signals.h"
#include "game/orders/game_map_missions_control.h"
#include "game/social/gld_control.h"
#include "shell/scenes/scene_signals.h"
#include "shell/toolkit/values/lumo_range.h"

namespace Game::DIY::Video {
class DIYVideoLikes;
}

namespace Game::DIY::Request {

/// On the map: followers order garments, the player takes an order along to the workshop, and what she sewed is shown
/// as a film when she comes back.
class DIYRequestSystem : public Quarvel::GameView {
 public:
  /// An order or the films lie over the town.
  bool IsCoveringTown() const { return _isPanelProcessing; }
  /// The order that is being hidden gives way to another.
  bool IsSwitching() const { return _isSwitching; }

 protected:
  void AddListeners() override;

 private:
  /// Whoever comes from the workshop finds the film below the loading page, and no map in between.
  void PrepareFilm();
  void Startup();
  /// One new order for each visit, a little later.
  Routine WaitForContent();
  void GenerateContent();
  std::vector<std::string> WaitingFollowerIds() const;
  /// Sewn without a result being shown, or for a thing that is no longer made: nobody waits for these.
  void RemoveObsolete();

  void OnButtonClick(RezeZedi::LumoUINormalButton& button);
  void SwitchContentPanel(DIYRequestFollowerAvatar* avatar);
  void ShowContentPanel(DIYRequestFollowerAvatar& avatar);
  void HideContentPanel(std::function<void()> then);
  void GoToWorkshop();

  void CreateVideoPopup();
  void ShowVideoPopup();
  void ShowRequestResult(const DIYRequestContentData& order);
  void FinishCurrContent(int stepCompleteCount);
  void ShowVideoStatus();
  void PostCurrVideo();
  /// Not while it is still coming, nor while a film plays.
  bool CanLeavePage() const;
  void CloseVideoPopup();

  RezeZedi::LumoFloatRange _contentGenerateDelayTime{1, 2};
  Ref<Engine::Object> _panelParent;
  Ref<GameMapMissionsControl> missions;

  Ref<DIYRequestContentPanel> _contentPanel;
  std::optional<DIYRequestContentData> _currContentData;
  Ref<Video::DIYVideoUIPopup> _videoPopup;
  bool _isPanelProcessing = false, _isSwitching = false;

  Inject<RezeZedi::LumoSceneInitFinishSignal> SceneInitFinishSignal;
  Inject<DIYRequestSystemStartupSignal> RequestSystemStartupSignal;
  Inject<DIYRequestSystemProcessFinishSignal> RequestSystemProcessFinishSignal;
  Inject<DIYRequestContentAmountChangedSignal> ContentAmountChangedSignal;
  Inject<DIYRequestContentShowSignal> ContentShowSignal;
  Inject<DIYRequestContentShowHideSignal> ContentShowHideSignal;
  Inject<DIYRequestConfigData> ConfigData;
  Inject<DIYRequestData> RequestData;
  Inject<DIYConfigData> workshop;
  Inject<GameRecordStateModel> RecordStateModel;
  Inject<GLD::GLDControl> GLDControl;
  Inject<Video::DIYVideoRecordData> VideoRecordData;
  Inject<Video::DIYVideoLikes> likes;
  Inject<GoldUpdateSignal> goldUpdate;
  Inject<RezeZedi::LumoUIButtonClickSignal> ButtonClickSignal;

  BOOST_DESCRIBE_CLASS(DIYRequestSystem, (Quarvel::GameView), (), (),
                       (_contentGenerateDelayTime, _panelParent, missions))
};

}  // namespace Game::DIY::Request
