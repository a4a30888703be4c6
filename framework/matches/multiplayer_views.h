#pragma once

#include "engine/inject/signal.h"
#include "framework/views/game_view.h"

namespace Quarvel {

class NetworkCheck;

// The player wants to play with others. Who brings such matches listens.
struct RequestMultiplayerMatchSignal : Signal<> {};
struct RequestMultiplayerQuickMatchSignal : Signal<> {};
struct RequestMultiplayerInviteSignal : Signal<> {};
/// She waits for somebody's invitation.
struct RequestMultiplayerWaitingRoomSignal : Signal<> {};
struct RequestMatchStartSignal : Signal<> {};

/// One button for any match; without the internet it says so.
class MultiplayerButtonView : public MainView {
 public:
  void OnClick();

 private:
  Inject<RequestMultiplayerMatchSignal> requestMultiplayerMatchSignal;
  Inject<NetworkCheck> networkCheck;

  BOOST_DESCRIBE_CLASS(MultiplayerButtonView, (MainView), (OnClick), (), ())
};

/// A button for each way to find somebody.
class AndroidMultiplayerView : public GameView {
 public:
  void OnQuickMatchClick() { multiplayerQuickMatch->Dispatch(); }
  void OnInviteClick() { multiplayerInvite->Dispatch(); }
  void OnWaitingForInviteClick() { multiplayerWaitForInvite->Dispatch(); }

 private:
  Inject<RequestMultiplayerQuickMatchSignal> multiplayerQuickMatch;
  Inject<RequestMultiplayerInviteSignal> multiplayerInvite;
  Inject<RequestMultiplayerWaitingRoomSignal> multiplayerWaitForInvite;

  BOOST_DESCRIBE_CLASS(AndroidMultiplayerView, (GameView), (OnQuickMatchClick, OnInviteClick, OnWaitingForInviteClick),
                       (), ())
};

}  // namespace Quarvel
