#include "shell/layout/safe_area_fitter.h"

#include "engine/device/device.h"
#include "engine/draw/screen.h"
#include "engine/ui/rect.h"

namespace RezeZedi {

LUMO_CLASS(SafeAreaFitter);

glm::vec4 SafeAreaFitter::SafeArea() {
  const glm::vec4 taken = Engine::Device::Facts().unsafeEdges;
  const glm::vec2 screen = Engine::Screen::Size();
  return {taken.x / screen.x, taken.w / screen.y, 1 - taken.z / screen.x, 1 - taken.y / screen.y};
}

void SafeAreaFitter::OnStart() {
  const auto& rect = Engine::Rect::Ensure(GetObject());
  designed = fitted = {rect.AnchorMin(), rect.AnchorMax()};
  Fit();
}

void SafeAreaFitter::Fit() {
  const glm::vec4 safe = SafeArea();
  const glm::vec4 wanted(left ? safe.x : designed.x, bottom ? safe.y : designed.y, right ? safe.z : designed.z,
                         top ? safe.w : designed.w);
  if (wanted == fitted) return;
  fitted = wanted;
  Engine::Rect::Of(GetObject())->SetAnchors({fitted.x, fitted.y}, {fitted.z, fitted.w});
}

}  // namespace RezeZedi
