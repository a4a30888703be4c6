#pragma once

#include <string>
#include <string_view>

#include "framework/kernel/i_service.h"

namespace Quarvel {

/// Matches between players who are there at the same time. A component on the application object may bring them.
class IRealtimeMultiplayerService : public virtual IService {
 public:
  virtual void Init() = 0;
  /// Lets the player choose whom she plays with.
  virtual void ShowMatchmakerWithMinMaxPlayers(int minPlayers, int maxPlayers) = 0;
  /// With whoever is there.
  virtual void StartQuickMatch(int minPlayers, int maxPlayers) = 0;
  /// Gives what went wrong. One that isn't sent reliably may be lost.
  virtual std::string SendRawMessageToAllPeers(std::string_view message, bool reliably) = 0;
  virtual void DisconnectFromMatch() = 0;
  /// Of all players in a match one decides for the others.
  virtual bool IsMaster() = 0;
};

/// Without such matches the player is alone.
class NullRealtimeService : public IRealtimeMultiplayerService {
 public:
  void Init() override {}
  void ShowMatchmakerWithMinMaxPlayers(int, int) override {}
  void StartQuickMatch(int, int) override {}
  std::string SendRawMessageToAllPeers(std::string_view, bool) override { return ""; }
  void DisconnectFromMatch() override {}
  bool IsMaster() override { return true; }
};

}  // namespace Quarvel
