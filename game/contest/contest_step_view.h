#pragma once

#include "framework/views/game_view.h"
#include "game/contest/contest_data.h"

namespace Game {

class ContestSceneManager;

/// The screen of one step of a contest.
class ContestStepView : public Quarvel::GameView {
 public:
  void Begin(ContestSceneManager& contest);

 protected:
  virtual void BeginStep() {}
  ContestSceneManager& Contest() const { return *owner; }

  Inject<ContestData> contestData;

 private:
  Ref<ContestSceneManager> owner;

  BOOST_DESCRIBE_CLASS(ContestStepView, (Quarvel::GameView), (), (), ())
};

}  // namespace Game
