#pragma once

#include "framework/publishing/rate_us_service.h"
#include "shell/popups/lumo_generic_popup_base.h"

namespace Game {

/// Asks for stars in the store, and whether to ask again.
class GameRateUsPopup : public RezeZedi::LumoGenericPopupBase {
 protected:
  void Init() override;
  // The card moves by itself.
  void ShowPopup() override { PlayShowSound(); }
  void CloseBtnClick() override { ClosePopup(); }

 private:
  /// The box is ticked: never again.
  void SetAskStatus(bool ticked);

  Ref<Engine::Object> m_AskTrue;
  bool mAskStatus = false;

  Inject<Quarvel::IRateUsService> rateUsService;

  BOOST_DESCRIBE_CLASS(GameRateUsPopup, (RezeZedi::LumoGenericPopupBase), (), (), (m_AskTrue, mAskStatus))
};

}  // namespace Game
