#pragma once

#include "shell/buttons/lumo_ui_normal_button.h"

namespace RezeZedi {

/// Leads from the cover into the town.
class LumoStartButton : public LumoUINormalButton {
 public:
  /// Springs up and breathes from then on.
  void Show();
  void Hide();

 protected:
  void OnClick() override;

 private:
  void PlayPingpong();
  void StopPingpong();

  bool InShow = false;

  BOOST_DESCRIBE_CLASS(LumoStartButton, (LumoUINormalButton), (), (), ())
};

}  // namespace RezeZedi
