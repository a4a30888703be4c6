#pragma once

#include "engine/ui/image.h"
#include "game/feed/films/diy_video_play_avatar_unit.h"
#include "game/feed/films/diy_video_play_step_unit.h"
#include "game/feed/films/diy_video_player_signals.h"
#include "game/feed/films/diy_video_record_data.h"
#include "game/workshop/camera/cutscene_control.h"

namespace Game::DIY::Video {

/// Shows the film that the page has open: Lumo, then each step of the garment between two transitions, then Lumo again.
class DIYVideoPlayer : public Quarvel::GameView {
 public:
  void OnStart() override;
  void OnDestroy() override;

 protected:
  void AddListeners() override;

 private:
  Routine Play();
  /// What comes after the next transition stands ready behind its cover.
  void Show(size_t unit);
  Engine::Object* CameraPlaceOf(size_t unit) const;

  Ref<DIYVideoPlayStepUnit> _stepUnit;
  Ref<DIYVideoPlayAvatarUnit> _avatarUnit;
  Ref<CameraCutscene::CutsceneControl> cutsceneControl;
  Ref<Engine::Camera> sceneCamera;
  /// From where the garment is filmed, and all that stands around it.
  Ref<Engine::Object> stepCameraPoint, workshop;
  Ref<Engine::Image> backdrop;
  std::string workshopPicture = "room";
  /// So long before the end of a clip the next transition begins.
  float _endTime = 0.5f;

  std::shared_ptr<const DIYVideoContentData> content;
  std::vector<DIYVideoUnitType> units;
  size_t steps = 0, effects = 0;
  float clipLength = 0;

  Inject<DIYVideoRecordData> _recordData;
  Inject<DIYVideoConfigData> config;
  Inject<DIYVideoStartPlayerSignal> StartPlayerSignal;
  Inject<DIYVideoPlayerEndSignal> PlayerEndSignal;

  BOOST_DESCRIBE_CLASS(DIYVideoPlayer, (Quarvel::GameView), (), (),
                       (_stepUnit, _avatarUnit, cutsceneControl, sceneCamera, stepCameraPoint, workshop, backdrop,
                        workshopPicture, _endTime))
};

}  // namespace Game::DIY::Video
