#pragma once

#include <functional>
#include <string>

#include "engine/inject/inject.h"
#include "engine/inject/signal.h"
#include "engine/world/routine.h"

namespace Quarvel {

class IGameDB;
class IGeneralDialogService;
class RoutineRunner;

/// The internet can be reached, or no longer.
struct NetworkConnectionChangedSignal : Signal<bool> {};

/// Knows whether the internet can be reached: it asks every few seconds.
class NetworkCheck : public Engine::Thing {
 public:
  void Init();
  /// What the last question found; false before the first answer.
  bool HasInternetConnection() const;
  /// Asks once, apart from that.
  void CheckInternetConnectionAsync(std::function<void(bool)> callback);

  void ShowNoConnectionPopup();
  void ShowNoConnectionPopup(const std::string& title, const std::string& message);
  /// For who isn't signed in to the platform's game service.
  void ShowNoSocialServicePopup();

  /// For trying out how the game does without; in debug builds only.
  void SetFakeNoConnection(bool value);
  bool IsFakingNoConnection() const { return fakesNoConnection; }
  static const std::string& NetworkCheckUrl();
  /// The game's parameters may name another one. Whoever asks before there is a `NetworkCheck` calls this first.
  static void ReadUrl(IGameDB& gameDB);

 private:
  Routine Poll();
  Routine AskOnce(std::function<void(bool)> callback);

  bool isConnected = false, fakesNoConnection = false;

  Inject<IGeneralDialogService> genericDialog;
  Inject<IGameDB> gameDB;
  Inject<RoutineRunner> routineRunner;
  Inject<NetworkConnectionChangedSignal> networkConnectionChangedSignal;
};

}  // namespace Quarvel
