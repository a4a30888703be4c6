#pragma once

#include "engine/draw/camera.h"
#include "engine/ui/raw_image.h"
#include "game/contest/aside_signals.h"
#include "game/contest/contest_data.h"
#include "game/guides/lm_guide_manager.h"
#include "game/roles/dress/lumo_role_control.h"
#include "game/scenes/diy_popup_base.h"
#include "game/social/gld_control.h"
#include "shell/buttons/lumo_ui_tween_scale_button.h"
#include "shell/gestures/gesture_signals.h"
#include "shell/state/lumo_global_data.h"

namespace RezeZedi {
class LumoRoleEntity;
}

namespace Game {

/// Before the catwalk: Lumo turns on a platform, and ticks tell what has been styled since the last contest. What is
/// missing can still be done.
class ContestBonusPanel : public DIYPopupBase {
 public:
  /// The contest begins.
  std::function<void()> OnReady;

 protected:
  void Init() override;
  void Clean() override;
  void CloseBtnClick() override;
  void AddListeners() override;

 private:
  /// Films her for the picture on the card.
  void Film(RezeZedi::LumoRoleEntity& lumo);
  Routine ShowAside();
  Routine PointAtReady();
  void OnHideAside();
  void OnTap(const Engine::TapGesture&) { OnHideAside(); }
  void OnDrag(const Engine::DragGesture& drag);
  void Restyle(LumoSceneID room);

  Ref<Engine::RawImage> m_RawIamge;
  Ref<LumoUITweenScaleButton> btnOK;
  Ref<Engine::Object> readyTip;

  Ref<Engine::Camera> m_RawCamera;
  Ref<Engine::Object> turntable;
  Ref<LMGuideManager> guideManager;
  glm::vec3 shadowSize{1};
  bool isCanDrag = false, _ClickOK = false, isHidedAside = true;

  Inject<ContestData> contestData;
  Inject<RezeZedi::LumoGlobalData> globalData;
  Inject<RezeZedi::LumoRoleControl> roleControl;
  Inject<GLD::GLDControl> gldControl;
  Inject<RezeZedi::DragGestureSignal> dragGestureSignal;
  Inject<RezeZedi::TapGestureSignal> tapGestureSignal;
  Inject<AsideShowSignal> asideShowSignal;
  Inject<AsideHideSignal> asideHideSignal;

  BOOST_DESCRIBE_CLASS(ContestBonusPanel, (DIYPopupBase), (), (), (m_RawIamge, btnOK, readyTip))
};

}  // namespace Game
