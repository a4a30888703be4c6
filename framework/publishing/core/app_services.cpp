/*
 * Answers for the app's identity from the device facts, and shares through a card that the phone
 * shows. The null share provider writes to the log instead.
 */
#include "framework/publishing/core/app_services.h"

#include "engine/base/log.h"
#include "engine/base/texts.h"
#include "engine/classes/class_info.h"
#include "engine/device/device.h"
#include "engine/device/phone.h"

namespace Quarvel {

LUMO_CLASS(IAppInfo);
LUMO_CLASS(NullAppInfoService);
LUMO_CLASS(AppInfoService);
LUMO_CLASS(IShareService);
LUMO_CLASS(NullShareServiceProvider);
LUMO_CLASS(ShareService);

// The facts are read at each call; nothing is stored here.
std::string AppInfoService::BundleIdentifier() const { return Engine::Device::Facts().identifier; }
std::string AppInfoService::BundleVersion() const { return Engine::Device::Facts().version; }

void NullShareServiceProvider::Init() { Engine::Log::Info("NullShareServiceProvider - Initialisaion complete"); }

void NullShareServiceProvider::ShareWithImage(const std::string&, const std::string&, const std::string&,
                                              const std::string&) {
  Engine::Log::Info("NullShareServiceProvider - Sharing an image");
}

void ShareService::ShareWithImage(const std::string& subject, const std::string& body, const std::string& storeAddress,
                                  const std::string& headLine) {
  // The headline comes first though it is the last argument: "Hi", "Try this" and the address
  // become three lines in that order, while the subject goes apart from them. One button is
  // offered, and the empty handler ignores the answer.
  Engine::Phone::Get().ShowCard({"share",
                                 subject,
                                 fmt::format("{}\n{}\n{}", headLine, body, storeAddress),
                                 {Engine::TextOf("txt_prompt_button_ok")}},
                                [](int) {});
}

}  // namespace Quarvel
