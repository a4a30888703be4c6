#pragma once

#include "shell/buttons/lumo_ui_normal_button.h"

namespace RezeZedi {

/// Switches all that is heard on and off, for this run of the game. It is no click for anybody else.
class LumoScoundButton : public LumoUINormalButton {
 public:
  void OnStart() override;

 protected:
  void OnClick() override;

 private:
  void ShowState();

  /// Left out, the button's own image.
  Ref<Engine::Image> m_IconImage;
  std::shared_ptr<Engine::Sprite> OnSprite, OffSprite;

  BOOST_DESCRIBE_CLASS(LumoScoundButton, (LumoUINormalButton), (), (), (m_IconImage, OnSprite, OffSprite))
};

}  // namespace RezeZedi
