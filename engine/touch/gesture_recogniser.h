#pragma once

#include <optional>
#include <vector>

#include "engine/inject/signal.h"
#include "engine/touch/gesture.h"
#include "engine/touch/input.h"
#include "engine/world/object.h"

namespace Engine {

/// Finds one kind of gesture among all touches, whatever lies under them.
class GestureRecogniser : public Component {
 public:
  void OnEnable() override;
  void OnDisable() override;

  /// How many fingers it takes.
  int fingers = 1;
  /// Any other number of fingers ends the gesture; it begins anew once all are lifted.
  bool exclusive = true;
  /// How far fingers may move before that counts, at a screen height of 768.
  float moveTolerance = 8;

  static void ProcessAll();

 protected:
  virtual void Process(const std::vector<Touch>& touches) = 0;
  virtual void Stop() {}

  float TolerancePixels() const;

  BOOST_DESCRIBE_CLASS(GestureRecogniser, (Component), (fingers, exclusive, moveTolerance), (), ())
};

/// A gesture that is known when the last of its fingers is lifted.
class MomentaryRecogniser : public GestureRecogniser {
 public:
  float longestSeconds = 0.5f;

 protected:
  void Process(const std::vector<Touch>& touches) override;
  void Stop() override;

  /// `stayed`: no finger ever left its place by more than the tolerance.
  virtual void Finish(const Gesture& gesture, float seconds, bool stayed) = 0;

 private:
  std::optional<Gesture> began;
  double beganAt = 0;
  bool spoiled = false, stayed = true;

  BOOST_DESCRIBE_CLASS(MomentaryRecogniser, (GestureRecogniser), (longestSeconds), (), ())
};

/// A short touch that stays where it is.
class TapRecogniser : public MomentaryRecogniser {
 public:
  HandlerList<const TapGesture&> recognised;

 protected:
  void Finish(const Gesture& gesture, float seconds, bool stayed) override;

  BOOST_DESCRIBE_CLASS(TapRecogniser, (MomentaryRecogniser), (), (), ())
};

/// A quick stroke across the screen.
class SwipeRecogniser : public MomentaryRecogniser {
 public:
  HandlerList<const SwipeGesture&> recognised;
  /// At a screen height of 768.
  float shortest = 80;

 protected:
  void Finish(const Gesture& gesture, float seconds, bool stayed) override;

  BOOST_DESCRIBE_CLASS(SwipeRecogniser, (MomentaryRecogniser), (shortest), (), ())
};

/// A gesture that goes on while its fingers stay down.
class ContinuousRecogniser : public GestureRecogniser {
 protected:
  void Process(const std::vector<Touch>& touches) override;
  void Stop() override;

  /// The fingers are there: remembers how they lie.
  virtual void Begin(const std::vector<glm::vec2>& points) = 0;
  /// Takes over their present place; true when it has changed by more than the tolerance.
  virtual bool Follow(const std::vector<glm::vec2>& points, float tolerance) = 0;
  virtual void Tell(GesturePhase phase) = 0;

 private:
  std::vector<int> ids;
  bool running = false, spoiled = false;

  BOOST_DESCRIBE_CLASS(ContinuousRecogniser, (GestureRecogniser), (), (), ())
};

class DragRecogniser : public ContinuousRecogniser {
 public:
  HandlerList<const DragGesture&> recognised;

 protected:
  void Begin(const std::vector<glm::vec2>& points) override;
  bool Follow(const std::vector<glm::vec2>& points, float tolerance) override;
  void Tell(GesturePhase phase) override;

 private:
  DragGesture gesture;

  BOOST_DESCRIBE_CLASS(DragRecogniser, (ContinuousRecogniser), (), (), ())
};

class PinchRecogniser : public ContinuousRecogniser {
 public:
  PinchRecogniser() { fingers = 2; }
  HandlerList<const PinchGesture&> recognised;

 protected:
  void Begin(const std::vector<glm::vec2>& points) override;
  bool Follow(const std::vector<glm::vec2>& points, float tolerance) override;
  void Tell(GesturePhase phase) override;

 private:
  PinchGesture gesture;

  BOOST_DESCRIBE_CLASS(PinchRecogniser, (ContinuousRecogniser), (), (), ())
};

class TwistRecogniser : public ContinuousRecogniser {
 public:
  TwistRecogniser() { fingers = 2; }
  HandlerList<const TwistGesture&> recognised;

 protected:
  void Begin(const std::vector<glm::vec2>& points) override;
  /// The tolerance is measured along the arc that the fingers describe.
  bool Follow(const std::vector<glm::vec2>& points, float tolerance) override;
  void Tell(GesturePhase phase) override;

 private:
  TwistGesture gesture;
  float angle = 0;

  BOOST_DESCRIBE_CLASS(TwistRecogniser, (ContinuousRecogniser), (), (), ())
};

/// Tells of each finger that touches the screen.
class FingerDownDetector : public GestureRecogniser {
 public:
  HandlerList<const FingerEvent&> recognised;

 protected:
  void Process(const std::vector<Touch>& touches) override;

  BOOST_DESCRIBE_CLASS(FingerDownDetector, (GestureRecogniser), (), (), ())
};

/// Tells of each finger that leaves the screen.
class FingerUpDetector : public GestureRecogniser {
 public:
  HandlerList<const FingerEvent&> recognised;

 protected:
  void Process(const std::vector<Touch>& touches) override;

  BOOST_DESCRIBE_CLASS(FingerUpDetector, (GestureRecogniser), (), (), ())
};

}  // namespace Engine
