#pragma once

#include "engine/ui/rect.h"

namespace Quarvel {

/// Tells her that the phone's game service can't be reached. It lies over every scene until she closes it.
class SocialNotConnectedCanvas : public Engine::Component {
 public:
  static void Show();

  void OnStart() override;
  /// The phone's back button closes it, too.
  void OnUpdate() override;
  void OnClickClose();

 private:
  Ref<Engine::Rect> mainPanelRect;

  BOOST_DESCRIBE_CLASS(SocialNotConnectedCanvas, (Engine::Component), (OnClickClose), (), (mainPanelRect))
};

}  // namespace Quarvel
