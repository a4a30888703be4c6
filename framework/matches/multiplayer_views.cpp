/*
 * A click asks for a match by signal when there is internet, and otherwise shows the popup and
 * sends nothing.
 */
#include "framework/matches/multiplayer_views.h"

#include "engine/classes/class_info.h"
#include "framework/net/network_check.h"

namespace Quarvel {

LUMO_CLASS(MultiplayerButtonView);
LUMO_CLASS(AndroidMultiplayerView);

void MultiplayerButtonView::OnClick() {
  if (networkCheck->HasInternetConnection()) requestMultiplayerMatchSignal->Dispatch();
  else networkCheck->ShowNoConnectionPopup();
}

}  // namespace Quarvel
