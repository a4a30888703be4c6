#include "framework/publishing/device/regional_service.h"

#include "framework/config/data_element.h"

namespace Quarvel {

Promise<std::string> RegionalService::GetCountryCode() {
  Promise<std::string> answer;
  if (!countryCode.empty()) {
    answer.Resolve(countryCode);
    return answer;
  }
  auto read = [this, answer](ConnectionHandler::RequestResult result, const std::string& text) {
    if (result != ConnectionHandler::RequestResult::Ok) return answer.Reject(text);
    try {
      countryCode = Data::DataElement::Parse(text)["country"].ToText();
      answer.Resolve(countryCode);
    } catch (const std::runtime_error& error) {
      answer.Reject(error.what());
    }
  };
  connectionHandler->SendRequest(this, ServerRequest::GetCountry(), std::move(read));
  return answer;
}

}  // namespace Quarvel
