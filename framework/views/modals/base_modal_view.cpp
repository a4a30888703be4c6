/*
 * Connects a pop-up's AppModalView to the back button and to the signals for opened and closed
 * pop-ups. It listens for the back button only from the end of the opening until its object is
 * switched off. A press just asks the view to close; the closed signal follows when the view has
 * finished.
 */
#include "framework/views/modals/base_modal_view.h"

namespace Quarvel {

LUMO_CLASS(BaseModalView);

void BaseModalView::OnCreate() {
  // The base adds the listeners to it.
  appModalView = Get<AppModalView>();
  GameView::OnCreate();
}

void BaseModalView::AddListeners() {
  appModalView->OpenCompleteEvent.AddListener(this, &BaseModalView::SubscribeToBackButtonEvent);
  appModalView->OpenCompleteEvent.AddListener(this, &BaseModalView::OnModalOpenComplete);
  appModalView->CloseCompleteEvent.AddListener(this, &BaseModalView::OnModalCloseComplete);
}

void BaseModalView::RemoveListeners() {
  appModalView->OpenCompleteEvent.RemoveListener(this, &BaseModalView::SubscribeToBackButtonEvent);
  appModalView->OpenCompleteEvent.RemoveListener(this, &BaseModalView::OnModalOpenComplete);
  appModalView->CloseCompleteEvent.RemoveListener(this, &BaseModalView::OnModalCloseComplete);
}

void BaseModalView::OnEnable() {
  // One that comes back from the background raises no second OpenCompleteEvent, so it subscribes
  // here. One that is still opening waits for that event.
  if (appModalView->State() == AppModalView::States::Open) SubscribeToBackButtonEvent();
}

void BaseModalView::OnDisable() { UnSubscribeFromBackButtonEvent(); }

void BaseModalView::SubscribeToBackButtonEvent() { backButtonService->AddListener(*this); }

void BaseModalView::UnSubscribeFromBackButtonEvent() { backButtonService->RemoveListener(*this); }

bool BaseModalView::HandleBackButtonPress() {
  // A second press while it is closing changes nothing, as Close ignores it.
  CloseModalView();
  return true;
}

void BaseModalView::OnModalOpenComplete() { modalOpenedSignal->Dispatch(GetId()); }

void BaseModalView::OnModalCloseComplete() { modalClosedSignal->Dispatch(GetId()); }

void BaseModalView::CloseModalView() { appModalView->Close(); }

}  // namespace Quarvel
