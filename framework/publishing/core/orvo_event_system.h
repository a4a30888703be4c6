#pragma once

#include <map>
#include <string>

#include "engine/inject/inject.h"
#include "framework/config/data_element.h"
#include "framework/publishing/adverts/advert_signals.h"

namespace Quarvel::Plugins::Orvo {

/// Remembers who wants the game's own music to be silent, and tells the game. Knows why a location has no advert.
class OrvoEventSystem : public Engine::Thing {
 public:
  /// The music comes back when no caller wants the silence any more.
  void PauseGameMusicEventNotification(bool pause, const std::string& caller);

  /// Everything that becomes of adverts at their locations is logged, and who wants the silence.
  bool DebugMode = false;
  void LogLocation(std::string_view callback, const Publishing::LocationResult& result) const;
  /// None can be shown there, and why.
  void OnLocationFailed(const ApplicationLocation& location, const std::string& error);
  HandlerList<std::string, std::string> onLocationFailedEvent;

 private:
  void LogLocation(std::string_view callback, const Data::DataObject& payload) const;

  std::map<std::string, bool> pausingCallers;

  Inject<PauseGameMusicSignal> pauseGameMusicSignal;
};

}  // namespace Quarvel::Plugins::Orvo
