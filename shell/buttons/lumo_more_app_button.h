#pragma once

#include "shell/buttons/lumo_ui_normal_button.h"

namespace RezeZedi {

/// Leads to the studio's other games. It waits outside the screen, slides to its place in the scene once there are any
/// to show, and lets their pictures take turns on its main image.
class LumoMoreAppButton : public LumoUINormalButton {
 public:
  void OnEnable() override;
  void OnDisable() override;

 protected:
  void OnRegister() override;
  void OnClick() override;

 private:
  Routine SlideInAndShowIcons();
  Routine ShowIcons();

  glm::vec2 hidePosVec{-61, -110};
  /// The pictures are called that and 0, 1, and so on; some may be missing.
  std::string iconPathPrefix = "icon_moreapps_";
  int iconNumLimit = 10;

  glm::vec2 showPosVec{0};
  bool hasSlidIn = false;

  BOOST_DESCRIBE_CLASS(LumoMoreAppButton, (LumoUINormalButton), (), (), (hidePosVec, iconPathPrefix, iconNumLimit))
};

}  // namespace RezeZedi
