#pragma once

#include "engine/inject/signal.h"
#include "engine/world/component.h"

namespace Quarvel::QVPlugins {

/// What the player agreed to, and what the publisher may know of her. The phone keeps it.
class QVPPrivacySettings : public Engine::Component {
 public:
  /// Under age, no advert that is made for her, every advert, no need to ask.
  enum class ConsentType { UA, NPA, PA, NE, UNKNOWN };
  ConsentType CustomConsentGetConsent() const;
  void CustomConsentSetConsent(ConsentType consent);
  void ForgetUser();

  /// The phone's own page of them. Only who had a choice is offered it.
  void ShowPrivacySettings();
  bool ShouldShowPrivacyPolicyOption() const;

  void SetAge(int age);
  /// Nobody has said how old she is.
  bool ShouldShowAgeGate() const;

  /// She has answered, now or long ago. It is said again whenever she comes back to the game.
  HandlerList<> ConsentProcessDoneEvent;
  void OnConsentProcessDone() { ConsentProcessDoneEvent.Raise(); }

  /// Which question the publisher wants her to be asked: none, any, or one that offers no purchase.
  enum class ConsentFormType { NONE, ANY, NO_PURCHASE };
  HandlerList<ConsentFormType> OnRemoteConsentModeReadyEvent;
  void OnRemoteConsentModeReady(const std::string& json);

 private:
  BOOST_DESCRIBE_CLASS(QVPPrivacySettings, (Engine::Component), (OnConsentProcessDone, OnRemoteConsentModeReady), (),
                       ())
};
BOOST_DESCRIBE_ENUM(QVPPrivacySettings::ConsentFormType, NONE, ANY, NO_PURCHASE)

}  // namespace Quarvel::QVPlugins
