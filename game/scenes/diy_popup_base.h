#pragma once

#include "shell/popups/lumo_generic_popup_base.h"

namespace Game {

/// A pop-up on a card, which moves by itself. The game behind it is dark, however it was opened, and again when it comes
/// back from below another.
class DIYPopupBase : public RezeZedi::LumoGenericPopupBase {
 public:
  void OnEnable() override;

 protected:
  void ShowPopup() override { PlayShowSound(); }
  void CloseBtnClick() override { ClosePopup(); }

  BOOST_DESCRIBE_CLASS(DIYPopupBase, (RezeZedi::LumoGenericPopupBase), (), (), ())
};

}  // namespace Game
