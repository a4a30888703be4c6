/*
 * Turns the safe area from pixels into anchors and sets them on the panel. OnCreate records the
 * designed anchors, and refreshMode decides which callback then calls Fit, once or each update.
 */
#include "shell/layout/safe_area_fitter.h"

#include "engine/base/log.h"
#include "engine/draw/screen.h"
#include "engine/ui/rect.h"
#include "shell/layout/safe_area_binding.h"
#include "shell/toolkit/lumo_debug_settings_data.h"

namespace RezeZedi {

LUMO_CLASS(SafeAreaFitter);

namespace {
std::string TextOf(const glm::vec4& area) { return fmt::format("({}, {}, {}, {})", area.x, area.y, area.z, area.w); }
}  // namespace

void SafeAreaFitter::OnCreate() {
  if (!_panel) _panel = Engine::Rect::Ensure(GetObject());
  // Has to be read before the first Fit, which overwrites the anchors; sides that aren't chosen go
  // back to these values.
  designed = fitted = {_panel->AnchorMin(), _panel->AnchorMax()};
  if (refreshMode == RefreshMode::OnAwake) Fit();
}

void SafeAreaFitter::OnStart() {
  if (refreshMode == RefreshMode::AfterStart) StartRoutine(FitAfterStart());
  else if (refreshMode != RefreshMode::OnAwake) Fit();
}

void SafeAreaFitter::OnUpdate() {
  if (refreshMode == RefreshMode::OnUpdateContinuously) Fit();
}

Routine SafeAreaFitter::FitAfterStart() {
  co_yield Engine::EndOfFrame();
  Fit();
}

void SafeAreaFitter::Fit() {
  const glm::vec4 area = SafeAreaBinding::SafeArea();
  if (area != lastArea && LumoDebugSettingsData::Instance().isDebugLogEnabled)
    Engine::Log::Error("ScreenSafeAreaFitter->RefreshSafeArea: obj: [{}] {} -> {}", GetObject().name, TextOf(lastArea),
                       TextOf(area));
  lastArea = area;
  const glm::vec2 screen = Engine::Screen::Size();
  // On a screen of 1000 by 2000, an area of (0, 100, 1000, 1800) gives low (0, 0.05) and high (1,
  // 0.95).
  const glm::vec2 low = glm::vec2(area) / screen, high = low + glm::vec2(area.z, area.w) / screen;
  const glm::vec4 wanted(left ? low.x : designed.x, bottom ? low.y : designed.y, right ? high.x : designed.z,
                         top ? high.y : designed.w);
  // Spares the panel a write on every update when nothing has moved.
  if (wanted == fitted) return;
  fitted = wanted;
  _panel->SetAnchors({fitted.x, fitted.y}, {fitted.z, fitted.w});
}

}  // namespace RezeZedi
