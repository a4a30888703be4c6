/*
 * Swaps the shown words and then returns to the end, unless somebody has scrolled away from it.
 */
#include "framework/debug/log_view.h"

#include "engine/ui/controls/scroll_view.h"

namespace Quarvel {

LUMO_CLASS(LogView);

void LogView::Show(std::string text) {
  auto& window = *Get<Engine::ScrollView>();
  // Both answers are needed before the new words go in, since those change the height. Words that
  // fit count as being at the end, whatever the position.
  const bool fits = words->GetRect().Height() <= Engine::Rect::Ensure(GetObject()).Height();
  const bool isAtEnd = fits || window.Position().y < 0.01f;
  words->words = std::move(text);
  if (isAtEnd) window.SetPosition({0, 0});
}

}  // namespace Quarvel
