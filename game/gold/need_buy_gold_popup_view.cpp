#include "game/gold/need_buy_gold_popup_view.h"

#include "shell/control/lumo_main_controller.h"

LUMO_CLASS(NeedBuyGoldPopupView);

void NeedBuyGoldPopupView::OnButtonClickWithButtonName(const std::string& key) {
  if (key != "gocontest") return;
  RezeZedi::LumoMainController::EnterScene(Game::LumoSceneID::Contest);
  CloseBtnClick();
}
