#pragma once

#include "shell/popups/lumo_generic_popup_base.h"

/// Too little gold: shows the way to the contest, where more is won.
class NeedBuyGoldPopupView : public RezeZedi::LumoGenericPopupBase {
 protected:
  void Init() override;

  BOOST_DESCRIBE_CLASS(NeedBuyGoldPopupView, (RezeZedi::LumoGenericPopupBase), (), (), ())
};
