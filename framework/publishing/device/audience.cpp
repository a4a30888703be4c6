#include "framework/publishing/device/audience.h"

#include "engine/base/dates.h"
#include "framework/util/qv_preferences.h"

namespace Quarvel {

namespace {
constexpr const char* birthYearKey = "AudienceBirthYear";
}

void OrvoAudienceProvider::SetBirthYear(int year) {
  QVPreferences::SetValue(birthYearKey, year);
  QVPreferences::Save();
}

int OrvoAudienceProvider::GetAge() const {
  const int year = QVPreferences::GetValue(birthYearKey, 0);
  return year == 0 ? -1 : Engine::DateTime::Now().Year() - year;
}

}  // namespace Quarvel
