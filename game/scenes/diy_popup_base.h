#pragma once

#include "shell/popups/lumo_generic_popup_base.h"

namespace Game {

/// A pop-up on a card, which moves by itself. The game behind it is dark, however it was opened.
class DIYPopupBase : public RezeZedi::LumoGenericPopupBase {
 protected:
  void ShowPopup() override;
  void CloseBtnClick() override { ClosePopup(); }

  BOOST_DESCRIBE_CLASS(DIYPopupBase, (RezeZedi::LumoGenericPopupBase), (), (), ())
};

}  // namespace Game
