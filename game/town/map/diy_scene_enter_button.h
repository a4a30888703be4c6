#pragma once

#include "game/roles/catalogue/diy_config_data.h"
#include "shell/buttons/lumo_ui_normal_button.h"

namespace Game {

/// Leads into the workshop, to one kind of garment.
class DIYSceneEnterButton : public RezeZedi::LumoUINormalButton {
 protected:
  void OnClick() override;

 private:
  DIY::DIYSceneType _diySceneType = DIY::DIYSceneType::Top;
  Inject<DIY::DIYConfigData> DIYConfigData;

  BOOST_DESCRIBE_CLASS(DIYSceneEnterButton, (RezeZedi::LumoUINormalButton), (), (), (_diySceneType))
};

}  // namespace Game
