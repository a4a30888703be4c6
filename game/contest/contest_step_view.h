#pragma once

#include "framework/views/game_view.h"
#include "game/contest/contest_data.h"

class LMGuideManager;

namespace Game {

class ContestSceneManager;

/// The screen of one step of a contest.
class ContestStepView : public Quarvel::GameView {
 public:
  void Begin(ContestSceneManager& contest);
  /// Nothing more can be done here, though it may still be seen behind a pop-up.
  virtual void EndStep() { HideHand(); }

 protected:
  virtual void BeginStep() {}
  ContestSceneManager& Contest() const;

  /// After some seconds a hand taps on each thing that is found then, now and again until it is hidden.
  void ShowHand(double delay, std::function<std::vector<Engine::Object*>()> find);
  void HideHand();

  Inject<ContestData> contestData;

 private:
  Routine PlayHand(double delay, std::function<std::vector<Engine::Object*>()> find);

  Ref<ContestSceneManager> owner;
  std::vector<Ref<LMGuideManager>> hands;
  Engine::RoutineHandle showingHand;

  BOOST_DESCRIBE_CLASS(ContestStepView, (Quarvel::GameView), (), (), ())
};

}  // namespace Game
