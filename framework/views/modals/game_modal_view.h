#pragma once

#include "engine/animate/animator.h"
#include "framework/views/game_view.h"
#include "framework/views/modals/app_modal_view.h"

namespace Quarvel {

/// A pop-up whose panel moves by itself: in when the pop-up has opened, and out before it closes.
class GameModalView : public MainView {
 public:
  void OnCreate() override;

  /// For the panel's close button.
  void Close();
  /// Called by the clip in which the panel leaves.
  void OnCloseAnimationComplete();

 protected:
  void AddListeners() override;
  void RemoveListeners() override;

 private:
  void OnOpenComplete();

  Ref<AppModalView> appModalView;
  Ref<Engine::Animator> animator;

  BOOST_DESCRIBE_CLASS(GameModalView, (MainView), (Close, OnCloseAnimationComplete), (), ())
};

}  // namespace Quarvel
