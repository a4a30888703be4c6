#pragma once

#include "engine/draw/camera.h"
#include "engine/ui/raw_image.h"
#include "game/styling/salon/hair_salon_role_control.h"
#include "game/styling/styling_scene_base.h"

namespace Game {

class HairSalonAllItemView;
class HairSalonUIControl;

/// The hair salon: the player stands behind Lumo's chair, and sees her face in the mirror.
class GameHairSalonScenceManager : public StylingSceneBase {
 public:
  GameHairSalonScenceManager() : StylingSceneBase(GLD::GLDStatisticsFlagType::Hair) {}

  void OnUpdate() override;
  /// One more step is done, for the statistics.
  void HairSalonStep() { ++finishStepCount; }
  void EnterNextScene() override;

 protected:
  bool HasChanged() const override { return m_RoleControl->hair_updated; }

  void initCharacter() override;
  void initUI() override;
  void cleanCharacter() override;
  void DDNASceneExit() override;
  void PlayStart() override;
  void OnSceneDrag(const Engine::DragGesture& drag) override;

 private:
  /// Turns her, wherever it is.
  void OnTwoFingerDrag(const Engine::DragGesture& drag);

  Ref<HairSalonRoleControl> m_RoleControl;
  Ref<HairSalonAllItemView> tools;
  Ref<HairSalonUIControl> styling;
  Ref<Engine::Camera> m_MirCam;
  Ref<Engine::RawImage> m_MirImage;
  glm::vec3 rolePos{0};

  int finishStepCount = 0;
  /// Which of its pictures the mirror showed in the last frame.
  unsigned mirrored = 0;
  /// The finger that is down turns her.
  bool InRotateRole = false;

  BOOST_DESCRIBE_CLASS(GameHairSalonScenceManager, (StylingSceneBase), (), (),
                       (m_RoleControl, tools, styling, m_MirCam, m_MirImage, rolePos))
};

}  // namespace Game
