/*
 * Passes the birth year on as an age, and afterwards tells just whether an age is still wanted.
 */
#include "framework/publishing/device/audience.h"

#include "engine/base/dates.h"
#include "framework/publishing/plugins/qvp_core.h"
#include "framework/publishing/plugins/qvp_privacy_settings.h"

namespace Quarvel {

using namespace QVPlugins;

void OrvoAudienceProvider::SetBirthYear(int year) {
  // Counts calendar years: 2010 gives 14 throughout 2024, before the birthday too.
  QVPCore::Plugin<QVPPrivacySettings>().SetAge(Engine::DateTime::Now().Year() - year);
}

// 0 means that the question is settled; it isn't an age.
int OrvoAudienceProvider::GetAge() const { return QVPCore::Plugin<QVPPrivacySettings>().ShouldShowAgeGate() ? -1 : 0; }

}  // namespace Quarvel
