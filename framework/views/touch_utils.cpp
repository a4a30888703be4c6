/*
 * Tells whether the mouse or any current touch is over the interface, and turns the pointer's
 * screen position into a world point.
 */
#include "framework/views/touch_utils.h"

#include <algorithm>

#include "engine/draw/camera.h"
#include "engine/touch/event_system.h"
#include "engine/touch/input.h"

namespace Quarvel {

using Engine::EventSystem;
using Engine::Input;

bool TouchUtils::IsTouchingUi() {
  return EventSystem::IsOverInterface(Input::mouseId) ||
         std::ranges::any_of(Input::Touches(), EventSystem::IsOverInterface, &Engine::Touch::id);
}

// A camera at z = -10 passes 10 as the depth.
glm::vec3 TouchUtils::TouchPointToWorldPoint(const Engine::Camera& camera) {
  return camera.ScreenToWorld({Input::PointerPosition(), std::abs(camera.GetObject().Position().z)});
}

}  // namespace Quarvel
