#include "framework/views/modals/app_modal_view.h"

namespace Quarvel {

LUMO_CLASS(AppModalView);

void AppModalView::Open() {
  if (state == States::Opening || state == States::Open) return;
  GetObject().SetActive(true);
  state = States::Opening;
  OpenEvent.Raise();
  OnOpen();
}

void AppModalView::OnOpenComplete() {
  state = States::Open;
  OpenCompleteEvent.Raise();
}

void AppModalView::Close() {
  if (state == States::Closing) return;
  if (state == States::Opening) return OnCloseComplete();
  state = States::Closing;
  if (isInBackground) OnCloseComplete();
  else OnClose();
}

void AppModalView::OnCloseComplete() {
  state = States::Closed;
  isInBackground = false;
  GetObject().SetActive(false);
  CloseCompleteEvent.Raise();
}

void AppModalView::MoveToBackground() {
  if (state == States::Closing) return OnCloseComplete();
  isInBackground = true;
  GetObject().SetActive(false);
}

void AppModalView::RetunToForeground() {
  if (state == States::Closing) return;
  isInBackground = false;
  GetObject().SetActive(true);
}

}  // namespace Quarvel
