/*
 * Undoes a parent fitter's inset by anchoring this rect beyond the fitted panel. A side is
 * stretched only when both this component and the fitter have it chosen; the others keep the
 * anchors read in OnStart.
 */
#include "shell/layout/safe_area_child_anti_fitter.h"

#include "engine/ui/rect.h"
#include "shell/layout/safe_area_fitter.h"

namespace RezeZedi {

LUMO_CLASS(SafeAreaChildAntiFitter);

void SafeAreaChildAntiFitter::OnStart() {
  const auto& rect = Engine::Rect::Ensure(GetObject());
  designedMin = rect.AnchorMin();
  designedMax = rect.AnchorMax();
}

void SafeAreaChildAntiFitter::OnLateUpdate() {
  const auto* fitter = GetInParents<SafeAreaFitter>();
  if (!fitter) return;
  const auto& panel = *fitter->_panel;
  // The screen's corners, as shares of the fitted rectangle.
  const glm::vec2 low = panel.AnchorMin(), size = panel.AnchorMax() - low;
  // With a panel from 0.1 to 0.9 the size is 0.8, so the anchors become -0.1 / 0.8 = -0.125 and
  // 0.9 / 0.8 = 1.125.
  const glm::vec2 screenMin = -low / size, screenMax = (1.0f - low) / size;
  const glm::vec2 min(left && fitter->left ? screenMin.x : designedMin.x,
                      bottom && fitter->bottom ? screenMin.y : designedMin.y);
  const glm::vec2 max(right && fitter->right ? screenMax.x : designedMax.x,
                      top && fitter->top ? screenMax.y : designedMax.y);
  auto& rect = *Engine::Rect::Of(GetObject());
  if (rect.AnchorMin() != min || rect.AnchorMax() != max) rect.SetAnchors(min, max);
}

}  // namespace RezeZedi
