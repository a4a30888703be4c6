/*
 * Takes the device's unsafe edges off the screen size.
 */
#include "shell/layout/safe_area_binding.h"

#include "engine/device/device.h"
#include "engine/draw/screen.h"

namespace RezeZedi {

glm::vec4 SafeAreaBinding::SafeArea() {
  const glm::vec4 taken = Engine::Device::Facts().unsafeEdges;
  const glm::vec2 screen = Engine::Screen::Size();
  // The edges come as left, top, right, bottom, so the lower left corner is x and w.
  return {taken.x, taken.w, screen.x - taken.x - taken.z, screen.y - taken.y - taken.w};
}

bool SafeAreaBinding::IsSafeAreaInserts() { return SafeArea() != glm::vec4(0, 0, glm::vec2(Engine::Screen::Size())); }

}  // namespace RezeZedi
