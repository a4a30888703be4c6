#include "game/workshop/diy_step_progress.h"

#include <algorithm>

#include "engine/classes/enum_names.h"
#include "shell/buttons/lumo_ui_normal_button.h"
#include "shell/load/lumo_load.h"

namespace Game::DIY {

LUMO_CLASS(DIYStepProgress);

void DIYStepProgress::Show(const std::vector<DIYStepType>& steps, int current,
                           const std::function<bool(int)>& canReturnTo) {
  for (int i = 0; i < static_cast<int>(steps.size()); ++i) {
    if (i == static_cast<int>(shown.size())) Add(Engine::NameOf(steps[i]));
    if (!shown[i]) continue;
    const auto icon = std::ranges::find(icons, steps[i], &Icon::step);
    auto* picture = shown[i]->Find("Icon")->Get<Engine::Image>();
    if (icon != icons.end()) picture->sprite = icon->sprite;
    // Only what can be tapped stands out.
    const bool isOpen = canReturnTo(i);
    shown[i]->Get<Engine::Image>()->SetEnabled(isOpen);
    shown[i]->Get<RezeZedi::LumoUINormalButton>()->SetEnabled(isOpen);
    picture->SetAlpha(isOpen || i == current ? 1 : 0.45f);
    shown[i]->Find("Chosen")->SetActive(i == current);
    shown[i]->Find("Done")->SetActive(i < current);
  }
}

void DIYStepProgress::Add(const std::string& name) {
  const int index = static_cast<int>(shown.size());
  auto* step = RezeZedi::LumoLoad::Instantiate(itemTemplate, &GetObject(), Engine::Keep::Local);
  shown.emplace_back(step);
  if (!step) return;
  step->name = name;
  step->Get<RezeZedi::LumoUINormalButton>()->OnClickEvent.AddListener(this, [this, index](auto&) { Tapped.Raise(index); });
}

}  // namespace Game::DIY
