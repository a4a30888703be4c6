#pragma once

#include "framework/views/game_view.h"

/// Shows no gift symbol until somebody has one to show.
class GiftSymbolControl : public Quarvel::GameView {
 protected:
  void OnRegister() override;

  BOOST_DESCRIBE_CLASS(GiftSymbolControl, (Quarvel::GameView), (), (), ())
};
