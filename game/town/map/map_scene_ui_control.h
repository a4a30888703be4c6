#pragma once

#include <functional>
#include <vector>

#include "engine/ui/image.h"

namespace Game {

/// A scene's button in a menu: a line is drawn to it, then its title unfolds and its picture grows.
class SceneEnterButtonControl : public Engine::Component {
 public:
  void OnStart() override;
  void Show();
  void Hide();

  /// It has unfolded.
  std::function<void()> onShow;

 private:
  Ref<Engine::Image> lineMask;
  Ref<Engine::Object> iconGo, titleGo;

  BOOST_DESCRIBE_CLASS(SceneEnterButtonControl, (Engine::Component), (), (), (lineMask, iconGo, titleGo))
};

enum class MapMenu { None, Character, DIY };

/// Two menus of the map that unfold button by button: what Lumo can do, and what can be sewn.
class MapSceneUIControl : public Engine::Component {
 public:
  void ShowMenu(MapMenu menu, std::function<void()> onEnd = {});
  void HideMenu(std::function<void()> onEnd = {});

 private:
  using Menu = std::vector<Ref<SceneEnterButtonControl>>;
  using Step = void (SceneEnterButtonControl::*)();

  Routine Unfold(const Menu* menu, Step step, double pause, std::function<void()> onEnd);

  Menu characterMenu, diyMenu;
  const Menu* curShowMenu = nullptr;

  BOOST_DESCRIBE_CLASS(MapSceneUIControl, (Engine::Component), (), (), (characterMenu, diyMenu))
};

}  // namespace Game
