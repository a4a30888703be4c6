#pragma once

#include <functional>
#include <string>
#include <vector>

#include "game/gold/game_move_star.h"
#include "shell/gestures/gesture_signals.h"

namespace Game {

/// Lets stars drop in, one after the other, that fly into a title and bring it a score.
class AddStarControl : public Quarvel::GameView {
 public:
  /// Passed over while others are still dropping.
  void CreateStar(int count, int score, const std::function<void(int)>& action);

  void OnDisable() override;

 protected:
  void AddListeners() override;
  void RemoveListeners() override;
  void TakeStarsAt(const glm::vec2& screenPoint);

  /// The template of its stars, and how far apart they wait.
  std::string star;
  float spacing = 0;

 private:
  void OnDrag(const Engine::DragGesture& drag);
  Routine DropStars(int count);
  void DropStar(int value);
  /// While nobody can see them fall.
  void BringTheRest();
  int ChooseSlot() const;

  Ref<Engine::Object> Title_Star, StarTempRoot;

  std::function<void(int)> AddScore;
  std::vector<Ref<GameMoveStar>> mListStars;
  RoutineHandle dropping;
  /// What stars will bring that haven't dropped yet.
  int scoreLeft = 0;

  Inject<RezeZedi::DragGestureSignal> dragGestureSignal;

  BOOST_DESCRIBE_CLASS(AddStarControl, (Quarvel::GameView), (), (), (Title_Star, StarTempRoot))
};

/// For fans.
class FansAddStarControl : public AddStarControl {
 public:
  FansAddStarControl() {
    star = "UITemplates/FansAddStar";
    spacing = 150;
  }

 protected:
  void AddListeners() override;

 private:
  Inject<FansCreateAddStarSignal> crateStarSignal;

  BOOST_DESCRIBE_CLASS(FansAddStarControl, (AddStarControl), (), (), ())
};

}  // namespace Game

/// For gold; these stars can be tapped, too.
class GoldAddStarControl : public Game::AddStarControl {
 public:
  GoldAddStarControl() {
    star = "GoldAddStar";
    spacing = 100;
  }

 protected:
  void AddListeners() override;

 private:
  void OnTap(const Engine::TapGesture& tap) { TakeStarsAt(tap.position); }

  Inject<Game::GoldCreateAddStarSignal> crateStarSignal;
  Inject<RezeZedi::TapGestureSignal> tapGestureSignal;

  BOOST_DESCRIBE_CLASS(GoldAddStarControl, (Game::AddStarControl), (), (), ())
};
