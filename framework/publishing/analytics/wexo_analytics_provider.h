#pragma once

#include <boost/describe/class.hpp>

#include <string>

#include "engine/inject/inject.h"
#include "framework/config/data_element.h"
#include "framework/data/i_game_db.h"

namespace Quarvel {

class ConnectionHandler;
class PlayerInfoService;

namespace Analytics {

/// What a player did who could go on after a defeat.
struct Revival {
  bool rvAvailable = false, lifeAvailable = false;
  bool videoUsed = false, lifeUsed = false, iapBuy = false;
  int reviveCounter = 0, popupType = 0;
};

/// Reports to the game's own server. Nobody waits for its answer.
class IWexoAnalyticsProvider {
 public:
  virtual ~IWexoAnalyticsProvider() = default;
  // Only levels with a number are reported.
  virtual void ReviveReport(const std::string& levelConfigId, const Revival& revival) = 0;
  virtual void LevelReport(const std::string& levelConfigId, bool won, bool firstTime, bool firstWin, int score) = 0;
  virtual void CinemaReport(const std::string& seriesId, const std::string& episodeId, const std::string& actionType,
                            int duration, const std::string& completedStatus) = 0;
  /// Any text, to any place on the server.
  virtual void CustomReport(const std::string& endPoint, const std::string& data) = 0;

  BOOST_DESCRIBE_CLASS(IWexoAnalyticsProvider, (), (), (), ())
};

class WexoAnalyticsProvider : public Engine::Thing, public IWexoAnalyticsProvider {
 public:
  void ReviveReport(const std::string& levelConfigId, const Revival& revival) override;
  void LevelReport(const std::string& levelConfigId, bool won, bool firstTime, bool firstWin, int score) override;
  void CinemaReport(const std::string& seriesId, const std::string& episodeId, const std::string& actionType,
                    int duration, const std::string& completedStatus) override;
  void CustomReport(const std::string& endPoint, const std::string& data) override;

 private:
  /// What every report begins with.
  Data::DataObject Begin() const;
  void Send(const std::string& name, const std::string& endPoint, std::string text);

  Inject<IGameDB> gameDB;
  Inject<PlayerInfoService> playerInfoService;
  Inject<ConnectionHandler> connectionHandler;

  BOOST_DESCRIBE_CLASS(WexoAnalyticsProvider, (IWexoAnalyticsProvider), (), (), ())
};

}  // namespace Analytics
}  // namespace Quarvel
