/*
 * Gives the generic popup a button that enters the contest scene and then closes the popup.
 */
#include "game/gold/need_buy_gold_popup_view.h"

#include "shell/control/lumo_main_controller.h"
#include "shell/ids/scene_id.h"

LUMO_CLASS(NeedBuyGoldPopupView);

void NeedBuyGoldPopupView::Init() {
  LumoGenericPopupBase::Init();
  buttons.On("gocontest", [this] {
    RezeZedi::LumoMainController::EnterScene(Game::LumoSceneID::Contest);
    CloseBtnClick();
  });
}
