#pragma once

#include "engine/animate/animator.h"
#include "framework/views/modals/app_modal_view.h"

namespace Quarvel {

/// A pop-up that moves in and out: its animator plays, and the clips' last events say when it is done.
/// Without a controller it comes and goes at once.
class AnimatorModalView : public AppModalView {
 public:
  void OnCreate() override;
  void OnEnable() override;

  /// What the animator is told.
  std::string openTrigger = "open", closeTrigger = "close";

  // Called by the clips.
  void OnOpenAnimationComplete();
  void OnCloseAnimationComplete();

 protected:
  void OnOpen() override;
  void OnClose() override;

 private:
  Ref<Engine::Animator> animator;

  BOOST_DESCRIBE_CLASS(AnimatorModalView, (AppModalView),
                       (openTrigger, closeTrigger, OnOpenAnimationComplete, OnCloseAnimationComplete), (), ())
};

}  // namespace Quarvel
