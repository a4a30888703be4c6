#pragma once

#include "engine/inject/signal.h"
#include "engine/touch/pointer_event.h"
#include "engine/ui/rect.h"

namespace Game {

/// A tape measure without an end that the finger turns; the higher numbers come from above. What lies in its middle is
/// chosen; it always comes to rest on a whole number.
class GameAgeGateDragView : public Engine::Component, public Engine::DragHandler, public Engine::ClickHandler,
                            public Engine::WheelHandler {
 public:
  void OnStart() override;
  void OnUpdate() override;

  /// A finger stops it.
  void OnDragPossible(Engine::PointerEvent& event) override;
  void OnBeginDrag(Engine::PointerEvent& event) override;
  void OnDrag(Engine::PointerEvent& event) override;
  void OnEndDrag(Engine::PointerEvent& event) override;
  void OnPointerClick(Engine::PointerEvent& event) override;
  void OnWheel(float steps) override { Turn(steps < 0 ? -1 : 1); }

  /// So many numbers on, or back.
  void Turn(int rows);
  /// So many numbers a second, until told 0: then it stops at the next one.
  void Roll(double pace);
  /// -1 while "--" stands there: nothing is chosen yet.
  int TargetAge() const;
  HandlerList<> Changed;

 private:
  double RowAt(const Engine::PointerEvent& event) const;
  /// How many rows a second the finger turned when it let go.
  double Pace() const;
  /// To the number next to there.
  void Run(double to);
  void Show();
  int AgeAt(int row) const;

  int minAge = 1, maxAge = 99;
  /// "--" covers it until the tape is touched: children and grown-ups have about as far to go from there.
  int firstAge = 15;
  float itemSizeY = 88;
  /// As many as can be seen, and one more; each with its number.
  std::vector<Ref<Engine::Rect>> rows;

  /// In rows from the first, without an end on both sides: what is in the middle, and what it runs to.
  double place = 0, goal = 0;
  /// What part of the way it runs in a second.
  double speed = 0;
  double grip = 0, rolling = 0;
  struct Moment {
    double seconds, place;
  };
  /// Where the finger had it lately.
  std::vector<Moment> trail;
  int middle = 0;
  bool isDragged = false, isChosen = false;

  BOOST_DESCRIBE_CLASS(GameAgeGateDragView,
                       (Engine::Component, Engine::DragHandler, Engine::ClickHandler, Engine::WheelHandler), (), (),
                       (minAge, maxAge, firstAge, itemSizeY, rows))
};

}  // namespace Game
