#include "engine/device/phone_award.h"

#include <cmath>

#include "engine/base/format.h"
#include "engine/base/texts.h"
#include "engine/ui/controls/star_row.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"

namespace Engine {

LUMO_CLASS(PhoneAward);

void PhoneAward::Reach(double stars) {
  const auto reached = static_cast<size_t>(stars);
  const bool isWhole = reached >= goals.size();
  const int goal = isWhole ? goals.back() : goals[reached];
  const double share = isWhole ? 1 : stars - std::floor(stars);
  words->words = Format(TextOf(how), Format("{0:N0}", goal));
  way->fill = static_cast<float>(share);
  // The way is known in hundredths, which is too coarse to count more.
  number->words = goal <= 100 ? fmt::format("{}/{}", std::lround(share * goal), goal)
                              : fmt::format("{}%", std::lround(share * 100));
  light->SetActive(reached > 0);
  row->Light(static_cast<int>(reached));
}

}  // namespace Engine
