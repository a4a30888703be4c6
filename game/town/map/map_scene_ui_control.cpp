/*
 * Unfolds and folds the buttons of a menu, one after the other. MapSceneUIControl remembers the
 * open menu and walks through it in a routine, calling Show or Hide on each button with a pause
 * between. Each button then runs its own tweens, which the routine doesn't wait for.
 */
#include "game/town/map/map_scene_ui_control.h"

#include "engine/tween/tweens.h"

namespace Game {

LUMO_CLASS(SceneEnterButtonControl);
LUMO_CLASS(MapSceneUIControl);

using Engine::Ease;

void SceneEnterButtonControl::OnStart() {
  lineMask->fill = 0;
  iconGo->SetLocalScale(glm::vec3(0));
  titleGo->SetLocalScale({0, 1, 1});
}

void SceneEnterButtonControl::Show() {
  // The title and the picture start together once the line is full; onShow follows the picture,
  // the slower of the two.
  Tweens::Property(*lineMask, &Engine::Image::fill, 1, 0.15).OnEnd([this] {
    Tweens::Scale(*titleGo, Engine::Axis::X, 1, 0.1);
    Tweens::Scale(*iconGo, 1, 0.3).Ease(Ease::OutBack).OnEnd([this] {
      if (onShow) onShow();
    });
  });
}

void SceneEnterButtonControl::Hide() {
  // A Show that is still under way would go on growing what is shrunk here.
  for (const Engine::Object* part : {&lineMask->GetObject(), titleGo.Get(), iconGo.Get()}) Tweens::CancelAll(*part);
  Tweens::Property(*lineMask, &Engine::Image::fill, 0, 0.15);
  Tweens::Scale(*titleGo, Engine::Axis::X, 0, 0.1);
  Tweens::Scale(*iconGo, 0, 0.3).Ease(Ease::InBack);
}

void MapSceneUIControl::ShowMenu(MapMenu menu, std::function<void()> onEnd) {
  // For MapMenu::None no routine starts, and onEnd isn't called.
  curShowMenu = menu == MapMenu::DIY ? &diyMenu : menu == MapMenu::Character ? &characterMenu : nullptr;
  if (curShowMenu) StartRoutine(Unfold(curShowMenu, &SceneEnterButtonControl::Show, 0.15, std::move(onEnd)));
}

void MapSceneUIControl::HideMenu(std::function<void()> onEnd) {
  // With no menu open this is null; Unfold then skips the buttons and still calls onEnd.
  const auto* menu = std::exchange(curShowMenu, nullptr);
  StartRoutine(Unfold(menu, &SceneEnterButtonControl::Hide, 0.1, std::move(onEnd)));
}

Routine MapSceneUIControl::Unfold(const Menu* menu, Step step, double pause, std::function<void()> onEnd) {
  if (menu)
    for (auto& button : *menu) {
      ((*button).*step)();
      // The pause also follows the last button: four buttons at 0.15 bring onEnd 0.6 seconds after
      // the first began.
      co_yield Engine::Seconds(pause);
    }
  if (onEnd) onEnd();
}

}  // namespace Game
