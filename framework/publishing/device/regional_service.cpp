/*
 * Asks the server for the player's country and remembers the answer for later calls.
 */
#include "framework/publishing/device/regional_service.h"

namespace Quarvel {

Promise<std::string> RegionalService::GetCountryCode() {
  // Empty means not known yet, so calls made before the first answer each ask the server.
  if (!countryCode.empty()) {
    Promise<std::string> known;
    known.Resolve(countryCode);
    return known;
  }
  return connectionHandler->Ask(this, ServerRequest::GetCountry(), [this](const Data::DataElement& answer) {
    return countryCode = answer["country"].ToText();
  });
}

}  // namespace Quarvel
