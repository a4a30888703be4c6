#pragma once

#include <string>

#include "engine/inject/promise.h"
#include "framework/net/connection_handler.h"

namespace Quarvel {

/// Knows which country the player is in, as the game's server sees it.
class RegionalService : public Engine::Thing {
 public:
  /// Two letters. Rejected when the server can't tell.
  Promise<std::string> GetCountryCode();
  /// Asks even when it is known already.
  Promise<std::string> RefreshCountryCode();
  /// In English. A code that no country has stands for itself.
  Promise<std::string> GetCountryName(bool limitedLength);

 private:
  std::string countryCode;
  Inject<ConnectionHandler> connectionHandler;
};

}  // namespace Quarvel
