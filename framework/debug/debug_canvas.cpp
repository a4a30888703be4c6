/*
 * Hides its panel at the start. When input in the field ends, the ID is trimmed, written back and
 * logged; the player is not switched here.
 */
#include "framework/debug/debug_canvas.h"

#include "engine/base/log.h"
#include "engine/classes/class_info.h"
#include "framework/util/parse.h"

namespace Quarvel {

LUMO_CLASS(DebugCanvas);

void DebugCanvas::OnStart() {
  debugPanel->SetActive(false);
  playerIdInput->ended.AddListener(this, [this](const std::string&) { SelectPlayerId(); });
}

void DebugCanvas::SelectPlayerId() {
  const std::string id(Trimmed(playerIdInput->Words()));
  playerIdInput->SetWords(id);
  Engine::Log::Info("Debug - set player ID to {}", id);
}

}  // namespace Quarvel
