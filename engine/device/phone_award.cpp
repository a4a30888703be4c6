/*
 * Writes the goal that the next star takes and lights the stars reached so far.
 */
#include "engine/device/phone_award.h"

#include <algorithm>

#include "engine/base/format.h"
#include "engine/base/texts.h"
#include "engine/ui/controls/star_row.h"
#include "engine/ui/text.h"

namespace Engine {

LUMO_CLASS(PhoneAward);

void PhoneAward::Reach(int stars) {
  // With every star reached the last goal stays in the text.
  const auto next = std::min(static_cast<size_t>(stars), goals.size() - 1);
  words->words = Format(TextOf(how), Format("{0:N0}", goals[next]));
  light->SetActive(stars > 0);
  row->Light(stars);
}

}  // namespace Engine
