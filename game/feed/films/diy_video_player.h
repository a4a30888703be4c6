#pragma once

#include "engine/ui/image.h"
#include "game/feed/films/diy_video_play_avatar_unit.h"
#include "game/feed/films/diy_video_player_signals.h"
#include "game/feed/films/diy_video_record_data.h"
#include "game/workshop/camera/cutscene_control.h"

namespace Game::DIY::Video {

class DIYVideoPlayStepUnit;

/// Shows the film that the page has open: Lumo before and after each step of the garment, with transitions between.
class DIYVideoPlayer : public Quarvel::GameView {
 public:
  void OnStart() override;
  void OnDestroy() override;

 protected:
  void AddListeners() override;

 private:
  Routine Play();
  /// The next scene stands ready behind the transition's cover.
  void Show();
  Engine::Object* CameraPlace() const;

  /// Of the player's films, the one that is shown while the page has none open; none below 0.
  int _initVideoIndex = -1;
  Ref<DIYVideoPlayStepUnit> _stepUnit;
  Ref<DIYVideoPlayAvatarUnit> _avatarUnit;
  Ref<CameraCutscene::CutsceneControl> cutsceneControl;
  Ref<Engine::Camera> sceneCamera;
  /// From where the garment is filmed.
  Ref<Engine::Object> stepCameraPoint;
  /// All that stands around the garment, and what is painted behind Lumo.
  std::vector<Ref<Engine::Object>> workshop;
  Ref<Engine::Image> ground;
  /// So long before the end of a clip the next transition begins.
  float _endTime = 0.5f;

  std::shared_ptr<const DIYVideoContentData> content;
  /// Without the effects, which stand between all of them.
  std::vector<DIYVideoUnitType> units;
  size_t unit = 0, steps = 0;
  float clipLength = 0;
  /// Behind the transition's cover.
  double clipBegin = 0;
  RoutineHandle playing;

  Inject<DIYVideoRecordData> _recordData;
  Inject<DIYVideoConfigData> config;
  Inject<DIYVideoStartPlayerSignal> StartPlayerSignal;
  Inject<DIYVideoPlayerEndSignal> PlayerEndSignal;

  BOOST_DESCRIBE_CLASS(DIYVideoPlayer, (Quarvel::GameView), (), (),
                       (_initVideoIndex, _stepUnit, _avatarUnit, cutsceneControl, sceneCamera, stepCameraPoint,
                        workshop, ground, _endTime))
};

}  // namespace Game::DIY::Video
