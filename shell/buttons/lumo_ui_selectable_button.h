#pragma once

#include "shell/buttons/lumo_ui_normal_button.h"

namespace RezeZedi {

/// One of several to choose from; shows whether it is the chosen one.
class LumoUISelectableButton : public LumoUINormalButton {
 public:
  bool IsSelected() const { return m_IsSelected; }
  void SetSelected(bool value);

 protected:
  void OnRegister() override;
  void SwitchSpriteOnPress(bool press) override;

 private:
  bool m_IsSelected = false;
  /// Shown while it is selected, and hides the main image unless that is to stay.
  Ref<Engine::Object> m_SelectGo;
  bool m_HideMainOnSelected = true;
  Ref<Engine::Image> m_SelectImage;
  /// Under the finger while it is selected; left out, the picture stays.
  std::shared_ptr<Engine::Sprite> selectPressSprite;
  std::shared_ptr<Engine::Sprite> originSelectSprite;
  float mainAlpha = 1;

  BOOST_DESCRIBE_CLASS(LumoUISelectableButton, (LumoUINormalButton), (), (),
                       (m_IsSelected, m_HideMainOnSelected, m_SelectGo, m_SelectImage, selectPressSprite))
};

}  // namespace RezeZedi
