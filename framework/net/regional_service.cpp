/*
 * Asks the server for the player's country code, keeps it, and turns it into a name on request.
 */
#include "framework/net/regional_service.h"

#include "framework/net/iso3166.h"
#include "framework/net/service_logs.h"

namespace Quarvel {

Promise<std::string> RegionalService::GetCountryCode() {
  if (countryCode.empty()) return RefreshCountryCode();
  Promise<std::string> known;
  known.Resolve(countryCode);
  return known;
}

Promise<std::string> RegionalService::RefreshCountryCode() {
  // The assignment both keeps the code for GetCountryCode and hands it to whoever waits for the
  // promise.
  return connectionHandler->Ask(
      this, {regionalLog, "HandleGetCountryResponse"}, ServerRequest::GetCountry(),
      [this](const Data::DataElement& answer) { return countryCode = answer["country"].ToText(); });
}

Promise<std::string> RegionalService::GetCountryName(bool limitedLength) {
  Promise<std::string> asked;
  const auto code = GetCountryCode();
  code.Then(this, [asked, limitedLength](const std::string& found) {
    const auto* country = ISO3166::FromAlpha2(found);
    const std::string name = country ? country->Name : found;
    regionalLog.Info("Code :{}", name);
    asked.Resolve(limitedLength ? SSubstring(name, 12) : name);
  });
  // The name has a promise of its own, so a failure has to be passed on by hand, or whoever waits
  // would not hear of it.
  code.Catch(this, [asked](const std::string& error) { asked.Reject(error); });
  return asked;
}

}  // namespace Quarvel
