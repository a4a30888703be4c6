/*
 * Carries the player's consent and age to the phone's privacy service and back, through
 * QVPCore::Call; nothing is kept here, so each question goes to the phone again. Consent travels
 * as a short name, which has to be matched with ConsentType in both directions. The other way, the
 * phone sends JSON to OnRemoteConsentModeReady, which turns it into a ConsentFormType and raises
 * it for whoever listens.
 */
#include "framework/publishing/plugins/qvp_privacy_settings.h"

#include <algorithm>
#include <array>
#include <cctype>

#include "engine/base/log.h"
#include "engine/classes/enum_names.h"
#include "framework/publishing/plugins/qvp_core.h"

namespace Quarvel::QVPlugins {

LUMO_CLASS(QVPPrivacySettings);

namespace {
constexpr const char* privacyService = "getPrivacySettings";
/// In the order of `ConsentType`; whatever else the phone says is unknown.
constexpr std::array<std::string_view, 4> consentNames{"UA", "NPA", "PA", "NE"};
}  // namespace

auto QVPPrivacySettings::CustomConsentGetConsent() const -> ConsentType {
  const auto name = QVPCore::Call(privacyService, "getConsentStr").Text();
  // The place in the table is the enum's value: "PA" is found at 2, which is PA. A name that isn't
  // there gives the end, 4, which is UNKNOWN, so that one must stay last and uncounted in the
  // table.
  return static_cast<ConsentType>(std::ranges::find(consentNames, name) - consentNames.begin());
}

void QVPPrivacySettings::CustomConsentSetConsent(ConsentType consent) {
  // UNKNOWN has no name to send: its value, 4, lies past the end of the table.
  if (consent == ConsentType::UNKNOWN) return ForgetUser();
  QVPCore::Call(privacyService, "setConsent", std::string(consentNames[static_cast<size_t>(consent)]));
}

void QVPPrivacySettings::ForgetUser() { QVPCore::Call(privacyService, "forgetUser"); }

void QVPPrivacySettings::ShowPrivacySettings() { QVPCore::Call(privacyService, "showPrivacySettings"); }

bool QVPPrivacySettings::ShouldShowPrivacyPolicyOption() const {
  const auto consent = CustomConsentGetConsent();
  return consent == ConsentType::NPA || consent == ConsentType::PA;
}

void QVPPrivacySettings::SetAge(int age) { QVPCore::Call(privacyService, "setAge", age); }

bool QVPPrivacySettings::ShouldShowAgeGate() const { return QVPCore::Call(privacyService, "shouldShowAgeGate").Bool(); }

void QVPPrivacySettings::OnRemoteConsentModeReady(const std::string& json) {
  std::string form = QVPCore::DeserializedJsonMessage(json)["consentFormType"].ToText();
  // Enum names are matched in capitals, so "no_purchase" is found as NO_PURCHASE. The letter is
  // unsigned because toupper doesn't take negative values.
  std::ranges::transform(form, form.begin(), [](unsigned char letter) { return std::toupper(letter); });
  if (!OnRemoteConsentModeReadyEvent.HasListeners())
    Engine::Log::Info("QVPPrivacySettings::OnRemoteConsentModeReadyEvent fired but no one is registered to it.");
  // A form that matches no name counts as NONE, and listeners still hear of it.
  OnRemoteConsentModeReadyEvent.Raise(Engine::EnumFrom<ConsentFormType>(form).value_or(ConsentFormType::NONE));
}

}  // namespace Quarvel::QVPlugins
