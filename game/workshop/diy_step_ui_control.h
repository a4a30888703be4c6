#pragma once

#include "framework/views/game_view.h"
#include "shell/layout/lumo_tween_show_or_hide.h"

namespace RezeZedi {
class LumoShelfList;
}

namespace Game::DIY {

/// The sheet at the side with what a step has to choose from. All steps share it.
class DIYStepUIControl : public Quarvel::GameView {
 public:
  /// Empty until the step fills it.
  RezeZedi::LumoShelfList& List() const;

  Routine Show();
  Routine Hide();
  bool IsShowed() const;
  /// How much of the screen it takes, from the right edge on.
  float ShareOfScreen() const;

 private:
  Ref<RezeZedi::LumoTweenShowOrHide> showOrHide;
  Ref<RezeZedi::LumoShelfList> list;
  Ref<Engine::Object> sheet;

  BOOST_DESCRIBE_CLASS(DIYStepUIControl, (Quarvel::GameView), (), (), (showOrHide, list, sheet))
};

}  // namespace Game::DIY
