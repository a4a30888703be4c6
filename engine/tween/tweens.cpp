/*
 * Starts tweens for places, angles, scales and free values, and steps them once a frame. Each
 * starter boils its job down to a read and a write of four floats and passes through `Start`,
 * which hands the tween to the runner of the current world. The runner steps its list in order,
 * calls the end of those that arrived and then drops the finished ones. Cancelling only marks a
 * tween; the runner removes it after its next round.
 */
#include "engine/tween/tweens.h"

#include <algorithm>
#include <cmath>
#include <optional>

#include "engine/world/world.h"

namespace Engine {

/// The running tweens of the world, in the order of their start.
class TweenRunner {
 public:
  static TweenRunner& Get() {
    // Only a weak pointer is kept here. The callback given to the world holds the runner, so it
    // goes when that callback goes, and the next call makes a new one.
    if (auto held = current.lock()) return *held;
    auto runner = std::make_shared<TweenRunner>();
    World::Get().At(Moment::Tweens, [runner] { runner->StepAll(); });
    current = runner;
    return *runner;
  }
  // For questions and cancelling, which should not create a runner just to find it empty.
  static TweenRunner* Existing() { return current.lock().get(); }

  void Add(const TweenHandle& tween) {
    // Ids begin at 1, which leaves 0 for a handle without a tween.
    tween->id = nextId++;
    tweens.push_back(tween);
  }

  /// Those that are started meanwhile wait for the next frame.
  void StepAll() {
    // Taken before the loop, because a callback may start tweens, and these are appended to the
    // same list.
    const auto count = tweens.size();
    for (size_t i = 0; i < count; ++i) {
      // A copy, since a tween started in a callback can make the vector move its elements.
      auto tween = tweens[i];
      bool goesOn = false;
      World::Guard(nullptr, "a tween", [&] { goesOn = tween->Step(); });
      if (goesOn) continue;
      // A cancelled tween is Done by now and one whose target has gone fails the second test, so
      // neither has its end called.
      const bool arrived = tween->state == Tween::State::Running && tween->target.IsThere();
      // Set before the callback, so that `IsRunning` is already false when the end asks for it.
      tween->state = Tween::State::Done;
      if (arrived && tween->onEnd) World::Guard(nullptr, "a tween's end", tween->onEnd);
    }
    // Erased only after the loop, so the indices above stay valid while callbacks run.
    std::erase_if(tweens, [](auto& tween) { return tween->IsDone(); });
  }

  template <class F>
  bool Any(F test) const {
    // Cancelled tweens stay in the list until the round is over, so they have to be left out here.
    return std::any_of(tweens.begin(), tweens.end(),
                       [&](auto& tween) { return !tween->IsDone() && tween->target.IsThere() && test(*tween); });
  }
  template <class F>
  void CancelIf(F test) {
    // Marks without erasing, which lets a callback cancel tweens in the middle of a round.
    for (auto& tween : tweens)
      if (test(*tween)) tween.Cancel();
  }

 private:
  static inline std::weak_ptr<TweenRunner> current;
  std::vector<TweenHandle> tweens;
  int nextId = 1;
};

namespace {

/// One of an object's vectors.
struct Pose {
  // Plain function pointers, so the poses below can be constants. They live as long as the
  // program, which is why `One` and `OneAngle` may capture them by reference.
  glm::vec3 (*get)(const Object&);
  void (*set)(Object&, const glm::vec3&);
};

constexpr Pose position{[](const Object& one) { return one.Position(); },
                        [](Object& one, const glm::vec3& value) { one.SetPosition(value); }};
constexpr Pose localPosition{[](const Object& one) { return one.LocalPosition(); },
                             [](Object& one, const glm::vec3& value) { one.SetLocalPosition(value); }};
constexpr Pose localScale{[](const Object& one) { return one.LocalScale(); },
                          [](Object& one, const glm::vec3& value) { one.SetLocalScale(value); }};
constexpr Pose angles{[](const Object& one) { return one.Angles(); },
                      [](Object& one, const glm::vec3& value) { one.SetAngles(value); }};
constexpr Pose localAngles{[](const Object& one) { return one.LocalAngles(); },
                           [](Object& one, const glm::vec3& value) { one.SetLocalAngles(value); }};

TweenHandle All(Object& object, const Pose& pose, const glm::vec3& to, double seconds) {
  return Tweens::Property(object, pose.get, pose.set, to, seconds);
}

/// Leaves the other two alone: they may be under way themselves.
TweenHandle One(Object& object, const Pose& pose, Axis axis, float to, double seconds) {
  const int i = static_cast<int>(axis);
  auto get = [&pose, i](const Object& one) { return pose.get(one)[i]; };
  auto set = [&pose, i](Object& one, float value) {
    // Read anew in each step, so that what another tween wrote to the other two axes meanwhile is
    // kept.
    auto all = pose.get(one);
    all[i] = value;
    pose.set(one, all);
  };
  return Tweens::Property(object, get, set, to, seconds);
}

// The distance round the circle: 350 and 10 are 20 apart, not 340.
float Apart(float a, float b) { return std::abs(std::remainder(a - b, 360.0f)); }

TweenHandle OneAngle(Object& object, const Pose& pose, Axis axis, float to, double seconds) {
  const int i = static_cast<int>(axis);
  auto get = [&pose, i](const Object& one) { return pose.get(one)[i]; };
  // `last` lives in the setter itself and is empty at the first write, which therefore takes the
  // angles as they are read.
  auto set = [&pose, i, last = std::optional<float>()](Object& one, float value) mutable {
    auto all = pose.get(one);
    // Each rotation has two sets of angles. The one that was written in the last step is meant.
    const glm::vec3 other(180 - all.x, all.y + 180, all.z + 180);
    // If X was written as 95 and is read back as 85, the other set has 180 - 85 = 95. That is 0
    // away instead of 10, so it is taken, and Y and Z come from the same set.
    if (last && Apart(other[i], *last) < Apart(all[i], *last)) all = other;
    all[i] = value;
    last = value;
    pose.set(one, all);
  };
  return Tweens::Property(object, get, set, to, seconds);
}

glm::vec3 OnCurve(const std::array<glm::vec3, 4>& p, float t) {
  const float s = 1 - t;
  // The four weights add up to 1; halfway they are 1/8, 3/8, 3/8 and 1/8. At 0 only the start
  // counts, at 1 only the end.
  return s * s * s * p[0] + 3 * s * s * t * p[1] + 3 * s * t * t * p[2] + t * t * t * p[3];
}

}  // namespace

TweenHandle Tweens::Start(TweenTarget target, Tween::Read read, const glm::vec4& to, double seconds,
                          Tween::Write write) {
  TweenHandle tween(std::make_shared<Tween>(std::move(target), std::move(read), to, seconds, std::move(write)));
  // Nothing is stepped yet, so settings chained to the returned handle are in place before the
  // first step.
  TweenRunner::Get().Add(tween);
  return tween;
}

TweenHandle Tweens::Move(Object& object, const glm::vec3& to, double seconds) {
  return All(object, position, to, seconds);
}

TweenHandle Tweens::Move(Object& object, Axis axis, float to, double seconds) {
  return One(object, position, axis, to, seconds);
}

TweenHandle Tweens::MoveLocal(Object& object, const glm::vec3& to, double seconds) {
  return All(object, localPosition, to, seconds);
}

TweenHandle Tweens::MoveLocal(Object& object, Axis axis, float to, double seconds) {
  return One(object, localPosition, axis, to, seconds);
}

TweenHandle Tweens::MoveAlong(Object& object, std::vector<glm::vec3> points, double seconds) {
  // `PlaceAlong` needs at least one point; with none given the object stays where it is.
  if (points.empty()) points.push_back(object.Position());
  return Value(object, 0, 1, seconds,
               [&object, points = std::move(points)](float way) { object.SetPosition(PlaceAlong(points, way)); });
}

glm::vec3 Tweens::PlaceAlong(const std::vector<glm::vec3>& points, float share) {
  float length = 0;
  for (size_t i = 1; i < points.size(); ++i) length += glm::distance(points[i - 1], points[i]);
  // With points at 0, 1 and 4 on a line, half the way is 2 of 4. The first piece uses up 1, and
  // the 1 left is a third of the second piece, which gives 2.
  float left = share * length;
  for (size_t i = 1; i < points.size(); ++i) {
    const float piece = glm::distance(points[i - 1], points[i]);
    // The last piece takes whatever is left, so an ease that goes past the end runs on along its
    // line. A share below 0 likewise extends the first piece backwards. A piece without length is
    // not divided by.
    if (left <= piece || i + 1 == points.size())
      return piece > 0 ? glm::mix(points[i - 1], points[i], left / piece) : points[i];
    left -= piece;
  }
  // Reached only with a single point.
  return points.front();
}

TweenHandle Tweens::MoveAlong(Object& object, const std::array<glm::vec3, 4>& curve, double seconds) {
  return Value(object, 0, 1, seconds, [&object, curve](float way) { object.SetPosition(OnCurve(curve, way)); });
}

TweenHandle Tweens::Nearest(TweenHandle tween) {
  // Only a flag: the goal is moved to the nearer side in `Tween::Begin`, when the starting angles
  // are known.
  tween->nearestAngles = true;
  return tween;
}

TweenHandle Tweens::Rotate(Object& object, const glm::vec3& to, double seconds) {
  return Nearest(All(object, angles, to, seconds));
}

TweenHandle Tweens::Rotate(Object& object, Axis axis, float angle, double seconds) {
  return Nearest(OneAngle(object, angles, axis, angle, seconds));
}

TweenHandle Tweens::RotateLocal(Object& object, const glm::vec3& to, double seconds) {
  return Nearest(All(object, localAngles, to, seconds));
}

TweenHandle Tweens::RotateLocal(Object& object, Axis axis, float angle, double seconds) {
  return Nearest(OneAngle(object, localAngles, axis, angle, seconds));
}

TweenHandle Tweens::Turn(Object& object, const glm::vec3& axis, float degrees, double seconds) {
  // Begins from the rotation that the object has by then.
  auto start = std::make_shared<glm::quat>();
  // The read also notes the rotation, so it has to run before the first write; both `Tween::Begin`
  // without a set start and `From` see to that. What travels is the angle, from 0.
  auto begin = [&object, start] {
    *start = object.Rotation();
    return glm::vec4(0);
  };
  return Start(object, begin, Pack(degrees), seconds, [&object, start, axis](const glm::vec4& angle) {
    // Multiplied from the left, so the axis is the world's. It is applied to the noted rotation,
    // not the current one, so steps don't add up errors, and turns of more than 360 degrees are
    // gone in full.
    object.SetRotation(glm::angleAxis(glm::radians(angle.x), glm::normalize(axis)) * *start);
  });
}

TweenHandle Tweens::Scale(Object& object, const glm::vec3& to, double seconds) {
  return All(object, localScale, to, seconds);
}

TweenHandle Tweens::Scale(Object& object, Axis axis, float to, double seconds) {
  return One(object, localScale, axis, to, seconds);
}

TweenHandle Tweens::Value(TweenTarget owner, float from, float to, double seconds, std::function<void(float)> step) {
  // `Pack` puts the number into all four floats; only the first is handed on.
  return Start(
      std::move(owner), [from] { return Pack(from); }, Pack(to), seconds,
      [step = std::move(step)](const glm::vec4& value) { step(value.x); });
}

TweenHandle Tweens::Value(TweenTarget owner, const glm::vec3& from, const glm::vec3& to, double seconds,
                          std::function<void(const glm::vec3&)> step) {
  return Start(
      std::move(owner), [from] { return Pack(from); }, Pack(to), seconds,
      [step = std::move(step)](const glm::vec4& value) { step(glm::vec3(value)); });
}

TweenHandle Tweens::Value(TweenTarget owner, const glm::vec4& from, const glm::vec4& to, double seconds,
                          std::function<void(const glm::vec4&)> step) {
  return Start(
      std::move(owner), [from] { return from; }, to, seconds, std::move(step));
}

void Tweens::Cancel(int id) {
  if (auto* runner = TweenRunner::Existing()) runner->CancelIf([id](const Tween& tween) { return tween.id == id; });
}

void Tweens::CancelAll(const Object& object) {
  if (auto* runner = TweenRunner::Existing())
    runner->CancelIf([&object](const Tween& tween) { return tween.target.IsOf(object); });
}

bool Tweens::IsRunning(int id) {
  auto* runner = TweenRunner::Existing();
  return runner && runner->Any([id](const Tween& tween) { return tween.id == id; });
}

bool Tweens::HasRunning(const Object& object) {
  auto* runner = TweenRunner::Existing();
  return runner && runner->Any([&object](const Tween& tween) { return tween.target.IsOf(object); });
}

}  // namespace Engine
