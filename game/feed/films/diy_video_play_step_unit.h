#pragma once

#include "engine/paint/mesh_painter.h"
#include "game/feed/films/diy_video_content_data.h"
#include "game/workshop/cut/diy_mesh_cutter.h"
#include "game/workshop/designs/diy_customized_control.h"
#include "game/workshop/diy_scene_target_group.h"

namespace Game::DIY::Video {

/// Makes a garment again, step by step, as a film remembers it.
class DIYVideoPlayStepUnit : public Quarvel::GameView {
 public:
  /// False when the garment is no longer made.
  bool Init(std::shared_ptr<const DIYVideoContentData> content, Engine::Camera& eye);
  /// The garment hangs there as the step begins. Each call for the same step is its next visit.
  void Prepare(DIYStepType step);
  Routine Play();

 private:
  void PrepareCut();
  void PreparePaint();
  Routine PlayCut(const DIYVideoCutData& record);
  Routine PlayPaint(const DIYVideoPaintData& record);
  Routine PlayPatterns(const DIYVideoPatternData& record);
  Routine PlayDecorations(const DIYVideoDecorationData& record);
  void Turn(float angle);
  /// None when the player has thrown it away since.
  const DIYPatternData* FindPattern(const std::string& id) const;

  Ref<DIYSceneTargetGroup> targetGroup;
  Ref<DIYCameraControl> cameraControl;
  std::string lineTemplate = "diy/cut_line";
  /// Between two things that are put on the garment.
  float _playInterval = 0.35f;

  std::shared_ptr<const DIYVideoContentData> content;
  Ref<Engine::Camera> eye;
  std::map<DIYStepType, size_t> visits;
  DIYStepType step = DIYStepType::None;
  Ref<Engine::Object> garment;
  std::vector<Ref<DIYMeshCutter>> cutters;
  Ref<Engine::MeshPainter> cloth;

  Inject<DIYConfigData> workshop;
  Inject<Customized::DIYCustomizedControl> customizedControl;

  BOOST_DESCRIBE_CLASS(DIYVideoPlayStepUnit, (Quarvel::GameView), (), (),
                       (targetGroup, cameraControl, lineTemplate, _playInterval))
};

}  // namespace Game::DIY::Video
