#include "shell/popups/simple_alert_view.h"

#include "framework/views/dialogs/game_ui_alert_view_content_adjuster.h"
#include "framework/views/modals/app_modal_view.h"
#include "shell/control/lumo_main_controller.h"

namespace RezeZedi::Native {

LUMO_CLASS(SimpleAlertView);

using Quarvel::AppModalView;

void SimpleAlertView::Show(const std::string& title, const std::string& message, const std::string& button,
                           const std::string& otherButton, Action then) {
  auto* view = LumoMainController::ShowPopup<SimpleAlertView>("native/SimpleAlertView");
  if (!view) return;
  view->Get<Quarvel::Rezezedi::GameUIAlertViewContentAdjuster>()->UpdateContent(title, message, button, otherButton);
  view->buttonText = button;
  view->otherButtonText = otherButton;
  view->action = std::move(then);
}

void SimpleAlertView::AddListeners() {
  LumoGenericPopupBase::AddListeners();
  Get<AppModalView>()->CloseCompleteEvent.AddListener(this, &SimpleAlertView::OnClosed);
}

void SimpleAlertView::ClickButton(const std::string& text) {
  if (Get<AppModalView>()->State() != AppModalView::States::Open) return;
  clickedText = text;
  ClosePopup();
}

void SimpleAlertView::OnClosed() {
  // Nobody has pressed anything when the scene has taken it away.
  if (const auto tell = std::exchange(action, nullptr); tell && !clickedText.empty()) tell(clickedText);
}

bool SimpleAlertView::OnBackButtonPress() {
  if (!GetObject().IsActiveInScene()) return false;
  // While it still grows, back is meant for what was there before.
  if (GetObject().LocalScale().x < 1) return true;
  if (otherButtonText.empty()) OnButtonClick();
  else OnOtherButtonClick();
  return true;
}

}  // namespace RezeZedi::Native
