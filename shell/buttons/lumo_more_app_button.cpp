/*
 * Keeps the button at its hidden position until touches are enabled and the ads control has apps
 * to show, then slides it in once and cycles through the icons. One routine does all this: it
 * starts with each enabling and stops with each disabling, while hasSlidIn outlives both.
 */
#include "shell/buttons/lumo_more_app_button.h"

#include "engine/base/log.h"
#include "engine/base/random.h"
#include "engine/tween/tweens.h"
#include "engine/ui/image.h"
#include "engine/ui/rect.h"
#include "shell/control/lumo_main_controller.h"
#include "shell/economy/lumo_ads_control.h"
#include "shell/resources/resource_manager.h"

namespace RezeZedi {

LUMO_CLASS(LumoMoreAppButton);

using Engine::Random;
using Engine::Rect;
using Engine::Seconds;

void LumoMoreAppButton::OnRegister() {
  LumoUINormalButton::OnRegister();
  auto& rect = *Get<Rect>();
  // The place set in the scene is the goal of the slide, so it must be read before the button is
  // moved away.
  showPosVec = rect.AnchoredPosition();
  rect.SetAnchoredPosition(hidePosVec);
}

void LumoMoreAppButton::OnEnable() {
  LumoUINormalButton::OnEnable();
  StartRoutine(SlideInAndShowIcons());
}

void LumoMoreAppButton::OnDisable() {
  StopRoutines();
  LumoUINormalButton::OnDisable();
}

Routine LumoMoreAppButton::SlideInAndShowIcons() {
  // The first second belongs to the scene itself.
  while (!hasSlidIn) {
    // Asked again each second until both conditions hold. A button that has slid in before skips
    // the wait and goes straight to its icons.
    co_yield Seconds(1);
    if (IsTouchEnabled() && LumoMainController::AdsControl()->IsMoreAppsReady()) break;
  }
  if (!std::exchange(hasSlidIn, true))
    Tweens::Property(*Get<Rect>(), &Rect::AnchoredPosition, &Rect::SetAnchoredPosition, showPosVec, 0.5)
        .Ease(Engine::Ease::OutElastic);
  co_yield ShowIcons();
}

Routine LumoMoreAppButton::ShowIcons() {
  std::vector<std::shared_ptr<Engine::Sprite>> icons;
  // With a limit of 10 the numbers 0 to 9 are tried; gaps are skipped and the order is kept.
  for (int i = 0; i < iconNumLimit; ++i)
    if (auto icon = ResourceManagement::ResourceManager::Load<Engine::Sprite>(iconPathPrefix + std::to_string(i)))
      icons.push_back(std::move(icon));
  if (icons.empty()) {
    Engine::Log::Info("LumoAppShelfFadeDisplay -> DisplayImage : icon Textures num is 0");
    co_return;
  }

  constexpr double fade = 0.25;
  const glm::vec4 shown(1), hidden(1, 1, 1, 0);
  auto& icon = *m_MainImage;
  // The button may have been put away in the midst of a change.
  Tweens::CancelAll(icon.GetObject());
  icon.colour = shown;
  // Begins at a random icon and then goes in order; the remainder wraps the index, so 3 icons from
  // 2 on give 2, 0, 1.
  for (auto next = static_cast<size_t>(Random::Shared().Int(0, static_cast<int>(icons.size())));; ++next) {
    // From the second round on the image is transparent here, so the change of picture isn't seen.
    icon.sprite = icons[next % icons.size()];
    co_yield Tweens::Colour(icon, shown, fade);
    co_yield Seconds(Random::Shared().Real(2, 6));
    co_yield Tweens::Colour(icon, hidden, fade);
  }
}

void LumoMoreAppButton::OnClick() {
  LumoUINormalButton::OnClick();
  LumoMainController::AdsControl()->showMoreApps();
}

}  // namespace RezeZedi
