/*
 * Decides when the player may be asked to rate the game, and takes her to the store page. Happy
 * moments add points, and MayAsk weighs them together with her "never" and the time since the last
 * visit. Init must run first, since it reads the stored values that these checks use.
 * ShouldShowRateUs spends the points, Show starts the cool-down, and DialogResultEvent ties the
 * player's answer to both Show and the stored "never".
 */
#include "framework/publishing/rate_us_service.h"

#include <charconv>
#include <string>

#include "engine/base/log.h"
#include "engine/base/texts.h"
#include "engine/classes/class_info.h"
#include "engine/device/device.h"
#include "engine/device/phone.h"
#include "framework/net/network_check.h"
#include "framework/publishing/plugins/qvp_analytics.h"
#include "framework/publishing/plugins/qvp_core.h"
#include "framework/util/qv_preferences.h"

namespace Quarvel {

using Engine::DateTime;
using Engine::TextOf;

LUMO_CLASS(IRateUsService);
LUMO_CLASS(NullRateUsService);
LUMO_CLASS(RateUsService);

namespace {

constexpr const char* neverKey = "QVPRateUsNeverShow";
constexpr const char* lastDisplayedKey = "lastDisplayed";
constexpr const char* pointsKey = "satisfactionPoints";
constexpr const char* versionKey = "lastUpdatedVersion";
constexpr int coolDownMinutes = 3;
constexpr int satisfactionPointsThreshold = 0;

/// "1.2.10" is 1210.
int VersionNumber() {
  std::string digits = Engine::Device::Facts().version;
  std::erase(digits, '.');
  int number = 0;
  // When the text doesn't start with a number, from_chars leaves the 0 in place.
  std::from_chars(digits.data(), digits.data() + digits.size(), number);
  return number;
}

}  // namespace

void RateUsService::Init() {
  neverShow = QVPreferences::GetValue(neverKey, 0) == 1;
  satisfactionPoints = QVPreferences::GetValue(pointsKey, 0);
  // A time that is missing or can't be parsed becomes a default DateTime.
  lastDisplayed = DateTime::ParseIso(QVPreferences::GetValue(lastDisplayedKey, "")).value_or(DateTime());
}

// The first reason against it is logged and ends the search. Two minutes after the last visit 2 <
// 3 refuses; from three minutes on the points decide, and with a threshold of 0 a fresh count of 0
// is enough.
bool RateUsService::MayAsk() const {
  if (neverShow) Engine::Log::Info("ShouldShow return false since _neverShow = true");
  else if ((DateTime::UtcNow() - lastDisplayed).TotalMinutes() < coolDownMinutes)
    Engine::Log::Info("ShouldShow return false since CoolDown is not over");
  else if (satisfactionPoints < satisfactionPointsThreshold)
    Engine::Log::Info("ShouldShow return false since _satisfactionPoints '{}' < _satisfactionPointsThreshold '{}'",
                      satisfactionPoints, satisfactionPointsThreshold);
  else return true;
  return false;
}

void RateUsService::CheckVersion() {
  const int current = VersionNumber(), counted = QVPreferences::GetValue(versionKey, -1);
  if (counted == -1)
    Engine::Log::Warning("[RateUsService] Warning - Could not parse last version updated by rate us service");
  // 2.0.0 is a lower number than 1.10.0, and newer.
  if (counted == current) return;
  // With nothing stored, counted is -1, so a first run gets here too and writes its version; the
  // warning then doesn't come again.
  QVPreferences::SetValue(versionKey, current);
  ResetSatisfactionPoints();
}

void RateUsService::ResetSatisfactionPoints() {
  satisfactionPoints = 0;
  QVPreferences::SetValue(pointsKey, 0);
}

bool RateUsService::SmallSatisfactionPointReached() {
  CheckVersion();
  // CheckVersion comes first, as it may set the points to 0 and would wipe out this one.
  ++satisfactionPoints;
  return MayAsk();
}

bool RateUsService::LargeSatisfactionPointReached() {
  CheckVersion();
  // One big moment lifts the points above the threshold at once, whatever they were.
  satisfactionPoints = satisfactionPointsThreshold + 1;
  return MayAsk();
}

bool RateUsService::ShouldShowRateUs() {
  if (!isActive || !MayAsk()) return false;
  // A yes uses up the points, so this is more than a question: NeverShow, which calls it, resets
  // them as well.
  ResetSatisfactionPoints();
  return true;
}

void RateUsService::Show() {
  // Stored before anything can end the method, so the cool-down runs even when the build has no
  // rating service or the phone is offline.
  lastDisplayed = DateTime::UtcNow();
  QVPreferences::SetValue(lastDisplayedKey, lastDisplayed.ToIso());
  QVPreferences::Save();
  if (!QVPlugins::QVPCore::Includes(&QVPlugins::QVPIncludedServicesAsset::rateUs)) return;
  Engine::Log::Info("QVPRateUs::Button:");
  // The phone is asked: the store may be there when no server of the game's answers.
  const bool isOnline = QVPlugins::QVPCore::IsConnectedToTheInternet();
  QVPlugins::QVPAnalytics::LogEvent(QVPlugins::QVPAnalytics::ownTarget, "rateUsButton",
                                    {{"response", isOnline ? "rate" : "NA"}, {"noInternet", !isOnline}});
  if (isOnline) ShowStorePage();
  else networkCheck->ShowNoConnectionPopup();
}

void RateUsService::ShowStorePage() {
  Engine::Phone::Get().ShowCard({"store",
                                 TextOf("txt_rate_thanks_title"),
                                 TextOf("txt_rate_thanks"),
                                 {TextOf("txt_prompt_button_ok")},
                                 {},
                                 0,
                                 {{"Given", 5}}},
                                [self = Ref(this)](int) {
                                  // The service may be gone by the time the card is closed. Which
                                  // button closed it makes no difference.
                                  if (self) self->onStoreClosed.Raise();
                                });
}

void RateUsService::DialogResultEvent(RateUsDialogResult result, bool never) {
  if (result == RateUsDialogResult::Rate) Show();
  // Preferences are written only on a change. It works both ways: false after a stored true lets
  // the question come back.
  if (never == neverShow) return;
  neverShow = never;
  QVPreferences::SetValue(neverKey, never ? 1 : 0);
  QVPreferences::Save();
}

}  // namespace Quarvel
