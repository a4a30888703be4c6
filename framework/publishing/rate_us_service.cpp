#include "framework/publishing/rate_us_service.h"

#include "engine/base/log.h"
#include "engine/classes/class_info.h"
#include "engine/device/device.h"
#include "framework/net/network_check.h"
#include "framework/util/qv_preferences.h"

namespace Quarvel {

using Engine::DateTime;

LUMO_CLASS(IRateUsService);
LUMO_CLASS(NullRateUsService);
LUMO_CLASS(RateUsService);

namespace {

constexpr const char* neverKey = "QVPRateUsNeverShow";
constexpr const char* lastDisplayedKey = "lastDisplayed";
constexpr const char* storePage = "https://store.lumo.example/apps/";
constexpr int coolDownMinutes = 3;

}  // namespace

void RateUsService::Init() {
  neverShow = QVPreferences::GetValue(neverKey, 0) == 1;
  lastDisplayed = DateTime::ParseIso(QVPreferences::GetValue(lastDisplayedKey, "")).value_or(DateTime());
}

bool RateUsService::MayAsk() const {
  if (neverShow) Engine::Log::Info("ShouldShow return false since _neverShow = true");
  else if ((DateTime::UtcNow() - lastDisplayed).TotalMinutes() < coolDownMinutes)
    Engine::Log::Info("ShouldShow return false since CoolDown is not over");
  else return true;
  return false;
}

bool RateUsService::SmallSatisfactionPointReached() { return MayAsk(); }

bool RateUsService::LargeSatisfactionPointReached() { return MayAsk(); }

bool RateUsService::ShouldShowRateUs() { return isActive && MayAsk(); }

void RateUsService::Show() {
  lastDisplayed = DateTime::UtcNow();
  QVPreferences::SetValue(lastDisplayedKey, lastDisplayed.ToIso());
  QVPreferences::Save();
  if (networkCheck->HasInternetConnection())
    Engine::Device::OpenAddress(storePage + Engine::Device::Facts().identifier);
  else networkCheck->ShowNoConnectionPopup();
}

void RateUsService::DialogResultEvent(RateUsDialogResult result, bool never) {
  if (result == RateUsDialogResult::Rate) Show();
  if (!never) return;
  neverShow = true;
  QVPreferences::SetValue(neverKey, 1);
  QVPreferences::Save();
}

}  // namespace Quarvel
