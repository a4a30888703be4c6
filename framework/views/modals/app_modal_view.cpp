/*
 * Moves a pop-up through Closed, Opening, Open and Closing, and switches its object on and off to
 * match. Subclasses may stretch the two middle steps, and end them with OnOpenComplete and
 * OnCloseComplete.
 */
#include "framework/views/modals/app_modal_view.h"

namespace Quarvel {

LUMO_CLASS(AppModalView);

void AppModalView::Open() {
  if (state == States::Opening || state == States::Open) return;
  // It may have been covered by what it opened itself while it was leaving.
  isInBackground = false;
  // Comes before the new state: an OnEnable that runs in here must not see Opening, or
  // AnimatorModalView would start twice.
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
  // Listeners find it closed already, so BasicModalHandle::Destroy need not dismiss it again.
  Dismiss();
  CloseCompleteEvent.Raise();
}

void AppModalView::Dismiss() {
  state = States::Closed;
  GetObject().SetActive(false);
}

void AppModalView::MoveToBackground() {
  // Nothing would play its closing to the end once it is hidden, so it ends now.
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
