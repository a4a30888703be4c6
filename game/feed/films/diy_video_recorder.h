#pragma once

#include "engine/ui/image.h"
#include "game/feed/films/diy_video_record_data.h"
#include "game/orders/diy_request_data.h"
#include "game/roles/dress/lumo_role_control.h"
#include "game/roles/look/shaping_role_data.h"
#include "game/social/gld_control.h"

namespace Engine {
class Camera;
}

namespace Game::DIY {
class DIYCameraControl;
}

namespace Game::DIY::Video {

/// Films the player in the workshop: all that she does to a garment, and at last the garment itself for the cover.
class DIYVideoRecorder : public Quarvel::GameView {
 public:
  /// What the film holds so far; none before there is a garment.
  const DIYVideoContentData* Content() const { return _data ? &*_data : nullptr; }

 protected:
  void AddListeners() override;

 private:
  void OnInitRecord(DIYSceneType garment, const std::string& itemId);
  void OnStartStepRecord(DIYStepType step);
  void OnEndStepRecord();
  void OnCleanStepRecord();
  void OnCaptureRecordCover(DIYCameraControl& camera);
  void OnCommitRecord();
  void FillVideoContent();
  /// Chooses what the cover shows behind the garment. That takes longer to draw than a frame, and is begun early.
  void PrepareGround();

  /// Hides the room for the cover, and who films it.
  Ref<Engine::Image> ground;
  Ref<Engine::Camera> groundCamera;
  /// Above and below the garment.
  glm::vec2 _cameraEdgeRatioY{0.1f};

  std::optional<DIYVideoContentData> _data;
  DIYStepType step = DIYStepType::None;
  // Of the step that is being filmed, only one of them.
  DIYVideoCutData cut;
  DIYVideoPaintData paint;
  DIYVideoPatternData pattern;
  DIYVideoDecorationData decoration;
  std::shared_ptr<Engine::Texture> _coverTexture, _smallCoverTexture;
  std::string _bgId;

  Inject<DIYVideoRecordData> RecordData;
  Inject<DIYVideoConfigData> config;
  Inject<DIYVideoAvatarConfigData> avatars;
  Inject<DIYVideoEffectConfigData> effects;
  Inject<Request::DIYRequestData> requestData;
  Inject<ShapingRoleData> shapingRoleData;
  Inject<RezeZedi::LumoRoleControl> RoleControl;
  Inject<GLD::GLDControl> GLDControl;
  Inject<DIYVideoInitRecordSignal> InitRecordSignal;
  Inject<DIYVideoStartStepRecordSignal> StartStepRecordSignal;
  Inject<DIYVideoEndStepRecordSignal> EndStepRecordSignal;
  Inject<DIYVideoCleanStepRecordSignal> cleanStepRecord;
  Inject<DIYVideoCaptureRecordCoverSignal> CaptureRecordCoverSignal;
  Inject<DIYVideoCommitRecordSignal> CommitRecordSignal;
  Inject<DIYVideoRecordCutTickSignal> cutTick;
  Inject<DIYVideoRecordPaintTickSignal> paintTick;
  Inject<DIYVideoRecordPatternTickSignal> patternTick;
  Inject<DIYVideoRecordDecorationTickSignal> decorationTick;

  BOOST_DESCRIBE_CLASS(DIYVideoRecorder, (Quarvel::GameView), (), (), (ground, groundCamera, _cameraEdgeRatioY))
};

}  // namespace Game::DIY::Video
