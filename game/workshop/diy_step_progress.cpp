#include "game/workshop/diy_step_progress.h"

#include "shell/load/lumo_load.h"

namespace Game::DIY {

LUMO_CLASS(DIYStepProgress);

void DIYStepProgress::Show(const std::vector<DIYStepType>& steps, int current) {
  while (shown.size() < steps.size())
    shown.push_back(RezeZedi::LumoLoad::Instantiate(itemTemplate, &GetObject(), Engine::Keep::Local));
  for (size_t i = 0; i < steps.size(); ++i) {
    if (!shown[i]) continue;
    const auto icon = std::ranges::find(icons, steps[i], &Icon::step);
    auto* picture = shown[i]->Find("Icon")->Get<Engine::Image>();
    if (icon != icons.end()) picture->sprite = icon->sprite;
    // What is still to come is pale.
    picture->SetAlpha(static_cast<int>(i) <= current ? 1 : 0.45f);
    shown[i]->Find("Chosen")->SetActive(static_cast<int>(i) == current);
  }
}

}  // namespace Game::DIY
