#pragma once

#include "framework/views/game_view.h"

namespace Engine {
class Object;
class Text;
}

namespace Quarvel {

/// Switches one of the player's settings, and shows whether it is on. Its button calls `OnClick`.
class SettingToggleButtonView : public MainView {
 public:
  void OnClick();

 protected:
  void OnRegister() override;

  virtual void Toggle() = 0;
  virtual bool IsOn() const = 0;
  /// What the label calls it, "SOUND".
  virtual std::string Name() const = 0;

 private:
  void UpdateLabel();

  // Each may be left out.
  Ref<Engine::Text> label;
  Ref<Engine::Object> onIcon, offIcon;

  BOOST_DESCRIBE_CLASS(SettingToggleButtonView, (MainView), (OnClick), (), (label, onIcon, offIcon))
};

}  // namespace Quarvel
