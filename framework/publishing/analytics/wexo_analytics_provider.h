#pragma once

#include <boost/describe/class.hpp>

#include <string>

#include "framework/data/i_game_db.h"
#include "framework/net/connection_handler.h"

namespace Quarvel {

class PlayerInfoService;

namespace Analytics {

/// Reports to the game's own server.
class IWexoAnalyticsProvider {
 public:
  virtual ~IWexoAnalyticsProvider() = default;
  virtual void LevelReport(const std::string& levelConfigId, bool won, bool firstTime, bool firstWin, int score) = 0;

  BOOST_DESCRIBE_CLASS(IWexoAnalyticsProvider, (), (), (), ())
};

class WexoAnalyticsProvider : public Engine::Thing, public IWexoAnalyticsProvider {
 public:
  /// Only levels with a number are reported.
  void LevelReport(const std::string& levelConfigId, bool won, bool firstTime, bool firstWin, int score) override;

 private:
  Inject<IGameDB> gameDB;
  Inject<PlayerInfoService> playerInfoService;
  Inject<ConnectionHandler> connectionHandler;

  BOOST_DESCRIBE_CLASS(WexoAnalyticsProvider, (IWexoAnalyticsProvider), (), (), ())
};

}  // namespace Analytics
}  // namespace Quarvel
