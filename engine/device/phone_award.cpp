#include "engine/device/phone_award.h"

#include <cmath>

#include "engine/base/format.h"
#include "engine/base/texts.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/controls/star_row.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"

namespace Engine {

LUMO_CLASS(PhoneAward);

void PhoneAward::Reach(double stars) {
  const auto reached = static_cast<size_t>(stars);
  const bool isWhole = reached >= goals.size();
  words->words = Format(TextOf(how), Format("{0:N0}", isWhole ? goals.back() : goals[reached]));
  way->fill = isWhole ? 1 : static_cast<float>(stars - std::floor(stars));
  if (reached == 0) return;
  light->SetActive(true);
  what->Get<CanvasGroup>()->alpha = 1;
  row->Light(static_cast<int>(reached));
}

}  // namespace Engine
