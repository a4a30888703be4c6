#pragma once

#include "engine/ui/controls/scroll_view.h"
#include "game/data/game_record_state_model.h"
#include "game/feed/films/diy_video_player_signals.h"
#include "game/feed/page/comment_writers.h"
#include "game/feed/page/diy_video_ui_status_area.h"
#include "game/feed/page/diy_video_ui_video_area.h"
#include "game/gold/gold_signals.h"
#include "game/guides/lm_guide_manager.h"
#include "shell/buttons/i_back_button_owner.h"
#include "shell/buttons/lumo_ui_tween_scale_button.h"

namespace Game::DIY::Video {

/// The player's page: one of her films with its numbers and what people write, and the others beside it.
class DIYVideoUIPopup : public Quarvel::GameView, public RezeZedi::IBackButtonOwner {
 public:
  /// Puts the page there, where nobody sees it yet.
  void Lay();
  /// Lets it grow out of the map, unless it lies there already.
  void Show(std::function<void()> then);
  void Close(std::function<void()> then);
  void OnUpdate() override;

  /// Where others may put something over the page.
  Engine::Object& PanelCanvas() const { return *front; }
  /// Where comments appear.
  glm::vec3 CommentAreaWorldPos() const { return comments->Position(); }
  bool IsInFullScreenMode() const { return isPlaying; }

  /// The numbers may be seen. The first time a new film is played at once, and people begin to write.
  void ShowStatus(bool isFirst);
  void AddComment(const DIYVideoCommentData& comment);

  bool IsShowed() const override { return isShowed; }
  bool IsBackButtonHeld() const override { return true; }
  void TriggerCloseButton() override;

 protected:
  void AddListeners() override;
  void OnUnRegister() override;

 private:
  /// The page and its films cover the map, which would cost ten times as much as they do.
  void ShowMap(bool shown);
  void InitContents();
  /// An empty page, on which another film appears a moment later.
  void CleanContents();
  Routine SwitchTo(std::shared_ptr<DIYVideoData> next);
  /// Whose film it is.
  void ShowOwner();
  void ShowOthers();
  /// A new film is posted before she goes on.
  void ShowButtons();
  void OnSwitchCurrVideo(DIYVideoUIVideoArea& area);
  void OnButtonClick(RezeZedi::LumoUINormalButton& button);
  Routine ShowNewVideoFlow();
  Routine ShowRandomComments();
  void ShowPostButtonEffect();

  void ShowComment(const DIYVideoCommentData& comment, bool isNew);
  /// To the last one, or back to the first.
  void ScrollComments(bool toEnd);

  Routine PlayVideo();
  Routine ExitVideo();
  /// When the film is over, or couldn't be shown.
  Routine ShowPage();

  Ref<Engine::Object> body, front, comments, recommended;
  /// Where the first ones are going to write. They don't scroll along, and go when all are taken.
  Ref<Engine::Object> places;
  Ref<DIYVideoUIVideoArea> videoArea;
  Ref<DIYVideoUIStatusArea> statusArea;
  Ref<Engine::Text> _titleText, _ownerText;
  Ref<Engine::Image> _avatarImage;
  Ref<LumoUITweenScaleButton> _postButton;
  Ref<Engine::Object> _playButton, _closeButton;
  /// Invites to make the first film, and what is seen once there is one.
  Ref<Engine::Object> invitation;
  std::vector<Ref<Engine::Object>> sheets;
  /// Where a hand shows the way to the others.
  Ref<Engine::Object> postTip;
  std::string _commentsAreaTemplate = "video/comment", _videoAreaTemplate = "video/small_film";

  std::shared_ptr<DIYVideoData> film;
  CommentWriters writers;
  RoutineHandle newVideoFlow, playing;
  bool isShowed = false;
  /// From the moment when it is called until its scene has gone, and while it runs.
  bool isPlaying = false, hasFilm = false;
  /// She wanted to go back before it began.
  bool isFilmUnwanted = false;
  Ref<LMGuideManager> guide;

  Inject<DIYVideoRecordData> RecordData;
  Inject<Request::DIYRequestConfigData> requests;
  Inject<GLD::GLDControl> GLDControl;
  Inject<GoldUpdateSignal> goldUpdate;
  Inject<GameRecordStateModel> gameRecordStateModel;
  Inject<RezeZedi::LumoUIButtonClickSignal> ButtonClickSignal;
  Inject<RezeZedi::LumoUIButtonTriggerClickSignal> triggerClick;
  Inject<DIYVideoStartPlayerSignal> StartPlayerSignal;
  Inject<DIYVideoPlayerEndSignal> PlayerEndSignal;

  BOOST_DESCRIBE_CLASS(DIYVideoUIPopup, (Quarvel::GameView, RezeZedi::IBackButtonOwner), (), (),
                       (body, front, comments, recommended, places, videoArea, statusArea, _titleText, _ownerText,
                        _avatarImage, _postButton, _playButton, _closeButton, invitation, sheets, postTip,
                        _commentsAreaTemplate, _videoAreaTemplate))
};

}  // namespace Game::DIY::Video
