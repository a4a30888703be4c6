/*
 * Draws one item for each step and marks it by comparing its index with the current one. Items are
 * instantiated when first needed and reused by later calls.
 */
#include "game/workshop/diy_step_progress.h"

#include <algorithm>

#include "shell/load/lumo_load.h"

namespace Game::DIY {

LUMO_CLASS(DIYStepProgress);

void DIYStepProgress::Show(const std::vector<DIYStepType>& steps, int current) {
  while (shown.size() < steps.size())
    shown.push_back(RezeZedi::LumoLoad::Instantiate(itemTemplate, &GetObject(), Engine::Keep::Local));
  for (int i = 0; i < static_cast<int>(steps.size()); ++i) {
    if (!shown[i]) continue;
    const auto icon = std::ranges::find(icons, steps[i], &Icon::step);
    auto* picture = shown[i]->Find("Icon")->Get<Engine::Image>();
    if (icon != icons.end()) picture->sprite = icon->sprite;
    // What is still to come is pale.
    picture->SetAlpha(i <= current ? 1 : 0.45f);
    // With current at 1 of three steps, item 0 is done, 1 is chosen and 2 is pale.
    shown[i]->Find("Chosen")->SetActive(i == current);
    shown[i]->Find("Done")->SetActive(i < current);
  }
}

}  // namespace Game::DIY
