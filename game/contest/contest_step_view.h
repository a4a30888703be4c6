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
  virtual void EndStep() { HideHands(); }

 protected:
  virtual void BeginStep() {}
  ContestSceneManager& Contest() const;

  /// After some seconds hands tap on what is found then, now and again until they are hidden.
  void ShowHands(double delay, std::function<std::vector<Engine::Object*>()> find);
  void HideHands();

  Inject<ContestData> contestData;

 private:
  Routine PlayHands(double delay, std::function<std::vector<Engine::Object*>()> find);

  Ref<ContestSceneManager> owner;
  std::vector<Ref<LMGuideManager>> hands;
  Engine::RoutineHandle showingHands;

  BOOST_DESCRIBE_CLASS(ContestStepView, (Quarvel::GameView), (), (), ())
};

}  // namespace Game
