#pragma once

#include <array>
#include <functional>
#include <type_traits>
#include <vector>

#include "engine/tween/tween.h"

namespace Engine {

enum class Axis { X, Y, Z };

/// Starts and finds tweens: `Tweens::Move(object, place, 0.4f).Ease(Ease::OutBack).Delay(0.1f);`
class Tweens {
 public:
  static TweenHandle Move(Object& object, const glm::vec3& to, double seconds);
  static TweenHandle Move(Object& object, Axis axis, float to, double seconds);
  static TweenHandle MoveLocal(Object& object, const glm::vec3& to, double seconds);
  static TweenHandle MoveLocal(Object& object, Axis axis, float to, double seconds);
  /// From point to point at an even pace, in the world.
  static TweenHandle MoveAlong(Object& object, std::vector<glm::vec3> points, double seconds);
  /// Where that is after a share of the way.
  static glm::vec3 PlaceAlong(const std::vector<glm::vec3>& points, float share);
  /// A cubic Bézier curve in the world: start, two control points, end.
  static TweenHandle MoveAlong(Object& object, const std::array<glm::vec3, 4>& curve, double seconds);

  /// Angles in degrees, each the shorter way round.
  static TweenHandle Rotate(Object& object, const glm::vec3& angles, double seconds);
  static TweenHandle Rotate(Object& object, Axis axis, float angle, double seconds);
  static TweenHandle RotateLocal(Object& object, const glm::vec3& angles, double seconds);
  static TweenHandle RotateLocal(Object& object, Axis axis, float angle, double seconds);
  /// On from where it stands, about an axis of the world.
  static TweenHandle Turn(Object& object, const glm::vec3& axis, float degrees, double seconds);

  static TweenHandle Scale(Object& object, const glm::vec3& to, double seconds);
  static TweenHandle Scale(Object& object, float to, double seconds) { return Scale(object, glm::vec3(to), seconds); }
  static TweenHandle Scale(Object& object, Axis axis, float to, double seconds);

  /// Hands each step's value to a callback.
  static TweenHandle Value(TweenTarget owner, float from, float to, double seconds, std::function<void(float)> step);
  static TweenHandle Value(TweenTarget owner, const glm::vec3& from, const glm::vec3& to, double seconds,
                           std::function<void(const glm::vec3&)> step);
  static TweenHandle Value(TweenTarget owner, const glm::vec4& from, const glm::vec4& to, double seconds,
                           std::function<void(const glm::vec4&)> step);

  /// A field: `Tweens::Property(bar, &Image::fill, 1, 0.15f)`.
  template <class C, class B, class V>
  static TweenHandle Property(C& target, V B::*field, const std::type_identity_t<V>& to, double seconds) {
    auto set = [field](C& one, const V& value) { one.*field = value; };
    return Property(target, field, set, to, seconds);
  }
  /// Anything with a getter and a setter: `Tweens::Property(rect, &Rect::Size, &Rect::SetSize, size, 0.2f)`.
  template <class C, class G, class S, class V>
  static TweenHandle Property(C& target, G get, S set, const V& to, double seconds) {
    return Start(
        target, [&target, get] { return Pack(V(std::invoke(get, target))); }, Pack(to), seconds,
        [&target, set](const glm::vec4& value) mutable { std::invoke(set, target, Unpack<V>(value)); });
  }
  /// Of an image, a text, a material, or a renderer's own material.
  template <class C>
  static TweenHandle Colour(C& target, const glm::vec4& to, double seconds) {
    return Property(target, ReadColour<C>, WriteColour<C>, to, seconds);
  }
  /// A canvas group's, or the colour's.
  template <class C>
  static TweenHandle Alpha(C& target, float to, double seconds) {
    if constexpr (requires { target.alpha; }) {
      return Property(target, &C::alpha, to, seconds);
    } else {
      auto get = [](C& one) { return ReadColour(one).a; };
      auto set = [](C& one, float value) { WriteColour(one, glm::vec4(glm::vec3(ReadColour(one)), value)); };
      return Property(target, get, set, to, seconds);
    }
  }

  /// Without their end being called.
  static void Cancel(int id);
  static void CancelAll(const Object& object);
  static bool IsRunning(int id);
  static bool HasRunning(const Object& object);

 private:
  static TweenHandle Nearest(TweenHandle tween);
  static TweenHandle Start(TweenTarget target, Tween::Read read, const glm::vec4& to, double seconds,
                           Tween::Write write);

  template <class C>
  static glm::vec4 ReadColour(C& target) {
    if constexpr (requires { target.colour; }) return target.colour;
    else if constexpr (requires { target.OwnMaterial(); }) return target.OwnMaterial().Colour();
    else return target.Colour();
  }
  template <class C>
  static void WriteColour(C& target, const glm::vec4& value) {
    if constexpr (requires { target.colour; }) target.colour = value;
    else if constexpr (requires { target.OwnMaterial(); }) target.OwnMaterial().SetColour(value);
    else target.SetColour(value);
  }

  static glm::vec4 Pack(float value) { return glm::vec4(value); }
  static glm::vec4 Pack(const glm::vec2& value) { return {value, 0, 0}; }
  static glm::vec4 Pack(const glm::vec3& value) { return {value, 0}; }
  static glm::vec4 Pack(const glm::vec4& value) { return value; }
  template <class V>
  static V Unpack(const glm::vec4& value) {
    if constexpr (std::is_arithmetic_v<V>) return value.x;
    else return V(value);
  }
};

}  // namespace Engine

using Engine::Axis;
using Engine::Tweens;
