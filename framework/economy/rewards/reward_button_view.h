#pragma once

#include "framework/views/game_view.h"

namespace Quarvel {

class ServerTime;

/// Leads to the rewards. After a pause it asks for the time, so that they are due when they should be.
class RewardButtonView : public MainView {
 public:
  void OnPause(bool paused) override;

 private:
  Inject<ServerTime> serverTime;

  BOOST_DESCRIBE_CLASS(RewardButtonView, (MainView), (), (), ())
};

}  // namespace Quarvel
