#pragma once

#include "engine/inject/signal.h"
#include "engine/touch/pointer_event.h"
#include "engine/ui/rect.h"

namespace Game {

/// A tape measure without an end that the finger turns. What lies in its middle is chosen; it always comes to rest on a
/// whole number.
class GameAgeGateDragView : public Engine::Component,
                            public Engine::DragHandler,
                            public Engine::ClickHandler,
                            public Engine::WheelHandler {
 public:
  void OnStart() override;
  void OnUpdate() override;

  void OnBeginDrag(Engine::PointerEvent& event) override;
  void OnDrag(Engine::PointerEvent& event) override;
  void OnEndDrag(Engine::PointerEvent& event) override;
  void OnPointerClick(Engine::PointerEvent& event) override;
  void OnWheel(float steps) override { Turn(steps < 0 ? 1 : -1); }

  /// So many numbers on, or back.
  void Turn(int rows);
  /// -1 at "--", where it begins.
  int TargetAge() const;
  HandlerList<> Changed;

 private:
  double RowAt(const Engine::PointerEvent& event) const;
  /// To the number next to there; a second takes it so many times the way that is left.
  void Run(double to, double fraction);
  void Show();
  int AgeAt(int row) const;

  int minAge = 1, maxAge = 99;
  float itemSizeY = 88;
  double clickScrollSpeed = 15, dragScrollSpeed = 15;
  /// How many times the finger's last movement a fling goes.
  double dragFactor = 10;
  /// As many as can be seen, and one more; each with its number.
  std::vector<Ref<Engine::Rect>> rows;

  /// In rows from "--", without an end on both sides: what is in the middle, and what it runs to.
  double place = 0, goal = 0;
  double speed = 0;
  double grip = 0, lastStep = 0, movedAt = 0;
  int middle = 0;
  bool isDragged = false;

  BOOST_DESCRIBE_CLASS(GameAgeGateDragView,
                       (Engine::Component, Engine::DragHandler, Engine::ClickHandler, Engine::WheelHandler), (), (),
                       (minAge, maxAge, itemSizeY, clickScrollSpeed, dragScrollSpeed, dragFactor, rows))
};

}  // namespace Game
