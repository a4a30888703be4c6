/*
 * Plays a panel's own clips inside an open pop-up. Close only starts the leaving clip; the
 * AppModalView stays open until that clip calls OnCloseAnimationComplete.
 */
#include "framework/views/modals/game_modal_view.h"

namespace Quarvel {

LUMO_CLASS(GameModalView);

void GameModalView::OnCreate() {
  // AddListeners uses it, so it is fetched before the base's turn.
  appModalView = Get<AppModalView>();
  animator = Get<Engine::Animator>();
  MainView::OnCreate();
}

void GameModalView::AddListeners() {
  appModalView->OpenCompleteEvent.AddListener(this, &GameModalView::OnOpenComplete);
}

void GameModalView::RemoveListeners() {
  appModalView->OpenCompleteEvent.RemoveListener(this, &GameModalView::OnOpenComplete);
}

void GameModalView::OnOpenComplete() { animator->SetTrigger("openPanel"); }

void GameModalView::Close() { animator->SetTrigger("closePanel"); }

void GameModalView::OnCloseAnimationComplete() { appModalView->Close(); }

}  // namespace Quarvel
