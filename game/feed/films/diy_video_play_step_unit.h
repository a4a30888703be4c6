#pragma once

#include "engine/paint/mesh_painter.h"
#include "game/designs/diy_customized_control.h"
#include "game/feed/films/diy_video_content_data.h"
#include "game/workshop/cloth/diy_paint_ui_brush.h"
#include "game/workshop/cut/diy_cut_ui_scissor.h"
#include "game/workshop/cut/diy_mesh_cutter.h"
#include "game/workshop/diy_scene_target_group.h"

namespace Game::DIY {
class DIYCameraControl;
}

namespace Game::DIY::Video {

/// Makes a garment again, step by step, as a film remembers it. What has left the catalogue since is left out.
class DIYVideoPlayStepUnit : public Quarvel::GameView {
 public:
  /// False when the garment is no longer made, or has no place here.
  bool Init(std::shared_ptr<const DIYVideoContentData> content, Engine::Camera& eye);
  /// The garment hangs there as the step begins. Each call for the same step is its next visit.
  void Prepare(DIYStepType step);
  Routine Play();
  void OnDestroy() override;

 private:
  void PrepareCut();
  Routine PlayCut(const DIYVideoCutData& record);
  Routine PlayPaint(const DIYVideoPaintData& record);
  /// Prints, stickers or gems: the maker gives none for one that can't be had any more.
  template <class Tick, class Make>
  Routine PlayElements(const DIYVideoStepData<Tick>& record, Make make);
  void Turn(float angle) { targetGroup->GetTargetItemParent()->SetLocalAngles({0, angle, 0}); }
  /// To a place of the garment; away when there is none.
  void LeadHand(const std::optional<glm::vec3>& place, float seconds);
  glm::vec2 ScreenOf(const glm::vec3& place) const;
  /// None when the player has thrown it away since.
  const DIYPatternData* FindPattern(const std::string& id) const;

  Ref<DIYSceneTargetGroup> targetGroup;
  Ref<DIYCameraControl> cameraControl;
  std::string lineTemplate = "diy/cut_line";
  // They lead the work.
  Ref<DIYCutUIScissor> scissor;
  Ref<DIYPaintUIBrush> brush;
  Ref<Engine::Object> hand;
  /// Seconds from one thing that is put on the garment to the next, and from one point of a stroke to the next.
  float _playInterval = 0.2f, paintInterval = 0.2f;
  /// So many times faster all of it runs.
  float _playSpeedMultiple = 1;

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
                       (targetGroup, cameraControl, lineTemplate, scissor, brush, hand, _playInterval, paintInterval,
                        _playSpeedMultiple))
};

}  // namespace Game::DIY::Video
