#pragma once

#include <string_view>

#include "engine/tween/tween.h"
#include "engine/world/object.h"

namespace Game {

/// Lets a template of particles play on an object, and takes it away again.
void PlayEffect(std::string_view path, Engine::Object& where);

/// To an object's place, on a curve as if it were thrown.
Engine::TweenHandle FlyInArc(Engine::Object& thing, const Engine::Object& target, double seconds);

}  // namespace Game
