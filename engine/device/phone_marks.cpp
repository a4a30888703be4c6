/*
 * Writes goals and names at the marks of a row, lights those reached, and fills a bar evenly
 * between them.
 */
#include "engine/device/phone_marks.h"

#include <algorithm>

#include "engine/base/format.h"
#include "engine/base/texts.h"
#include "engine/ui/controls/star_row.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"

namespace Engine {

LUMO_CLASS(PhoneMarks);

void PhoneMarks::Reach(int64_t number) {
  for (size_t i = 0; i < goals.size(); ++i) {
    const auto& mark = *row->GetObject().Child(static_cast<int>(i));
    mark.Find("Number")->Get<Text>()->words = Format("{0:N0}", goals[i]);
    mark.Find("Light/Name")->Get<Text>()->words = TextOf(names[i]);
  }
  // The goals must ascend, and one met exactly counts as reached. With goals 100, 300 and 600 the
  // number 150 makes 1 + 50 / 200 = 1.25 steps, which fills 1.25 / 3 of the way.
  const auto next = std::ranges::upper_bound(goals, number);
  const auto reached = next - goals.begin();
  row->Light(static_cast<int>(reached));
  float steps = static_cast<float>(reached);
  if (next != goals.end()) {
    const int last = next == goals.begin() ? 0 : *std::prev(next);
    steps += static_cast<float>(number - last) / static_cast<float>(*next - last);
    words->words = Format(TextOf(missing), Format("{0:N0}", *next - number), TextOf(names[reached]));
  }
  way->fill = steps / static_cast<float>(goals.size());
}

}  // namespace Engine
