#pragma once

#include <functional>

#include "shell/buttons/lumo_ui_normal_button.h"

namespace RezeZedi {

/// A button that stands for a value: `class RoomButton : public LumoUIDataButton<RoomButton, Room>`.
template <class T, class U>
class LumoUIDataButton : public LumoUINormalButton {
 public:
  U ButtonData{};
  std::function<void(T&)> OnClickAction;

 protected:
  void OnClick() override {
    LumoUINormalButton::OnClick();
    if (OnClickAction) OnClickAction(static_cast<T&>(*this));
  }

  BOOST_DESCRIBE_CLASS(LumoUIDataButton, (LumoUINormalButton), (ButtonData), (), ())
};

}  // namespace RezeZedi
