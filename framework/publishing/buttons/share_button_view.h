#pragma once

#include "framework/views/game_view.h"

namespace Quarvel {

class GeneralParameterConfigModel;
class IShareService;
class NetworkCheck;

/// Lets the player tell others of the game. Its button calls `OnClick`.
class ShareButtonView : public MainView {
 public:
  void OnClick();

 private:
  Inject<IShareService> shareService;
  Inject<GeneralParameterConfigModel> generalParameterConfigModel;
  Inject<NetworkCheck> networkCheck;

  BOOST_DESCRIBE_CLASS(ShareButtonView, (MainView), (OnClick), (), ())
};

}  // namespace Quarvel
