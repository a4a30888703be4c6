#pragma once

#include "engine/ui/controls/input_field.h"
#include "engine/world/object.h"

namespace Quarvel {

/// A second sheet beside a game's own tools, hidden at first.
class DebugCanvas : public Engine::Component {
 public:
  void OnStart() override;

  void ToggleDebugPanel() { debugPanel->SetActive(!debugPanel->IsActive()); }
  /// Notes in the log whom a tester is busy with.
  void SelectPlayerId();

 private:
  Ref<Engine::Object> debugPanel;
  Ref<Engine::InputField> playerIdInput;

  BOOST_DESCRIBE_CLASS(DebugCanvas, (Engine::Component), (ToggleDebugPanel, SelectPlayerId), (),
                       (debugPanel, playerIdInput))
};

}  // namespace Quarvel
