#pragma once

#include "framework/publishing/rate_us_service.h"
#include "game/scenes/diy_popup_base.h"

namespace Engine {
class Object;
}

namespace Game {

/// Asks for stars in the store, and whether to ask again.
class GameRateUsPopup : public DIYPopupBase {
 protected:
  void Init() override;

 private:
  /// The box is ticked: never again.
  void SetAskStatus(bool ticked);

  Ref<Engine::Object> m_AskTrue;
  bool mAskStatus = false;

  Inject<Quarvel::IRateUsService> rateUsService;

  BOOST_DESCRIBE_CLASS(GameRateUsPopup, (DIYPopupBase), (), (), (m_AskTrue, mAskStatus))
};

}  // namespace Game
