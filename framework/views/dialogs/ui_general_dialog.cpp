#include "framework/views/dialogs/ui_general_dialog.h"

#include "engine/ui/controls/button.h"
#include "engine/world/world.h"
#include "framework/kernel/game_application.h"
#include "framework/log/core_logger.h"
#include "framework/util/tree_operations.h"
#include "framework/views/modals/modals_canvas.h"

namespace Quarvel {

LUMO_CLASS(UiGeneralDialog);

void UiGeneralDialog::OnCreate() {
  BaseModalView::OnCreate();
  titleText = titleContainer->GetInChildren<Engine::Text>(true);
  messageText = messageContainer->GetInChildren<Engine::Text>(true);
  longMessageText = longMessageContainer->GetInChildren<Engine::Text>(true);
}

void UiGeneralDialog::OnStart() {
  // The kernel asks the player before there are contexts, and nobody has to hear of it then.
  if (Engine::Context::Of(*this)) BaseModalView::OnStart();
}

void UiGeneralDialog::SetData(const GeneralDialogData& data) {
  // What it lies over may have had no mask; a question is answered before anything beside it is touched.
  if (auto* canvas = GetInParents<ModalsCanvas>()) canvas->ShowMask();
  closeBtn->SetActive(data.hasCloseButton);
  ShowText(*titleContainer, *titleText, data.title);
  ShowText(*messageContainer, *messageText, data.message);
  // However much there is to read, the buttons stay on the screen.
  const auto& window = *Engine::Rect::Of(*longMessageContainer);
  const bool isLong = messageText->PreferredSize(window.Width()).y > window.Height();
  if (isLong) messageContainer->SetActive(false);
  ShowText(*longMessageContainer, *longMessageText, isLong ? data.message : "");

  imageContainer->SetActive(!data.imageTemplatePath.empty());
  if (!data.imageTemplatePath.empty()) InsertImage(data.imageTemplatePath);

  buttonsContainer->SetActive(!data.buttons.empty());
  TreeOperations::RemoveAllChildren(*buttonsLayeout);
  for (auto& button : data.buttons) AddButton(button, button == data.buttons.back());
}

void UiGeneralDialog::ShowText(Engine::Object& container, Engine::Text& text, const std::string& words) {
  container.SetActive(!words.empty());
  text.words = words;
}

void UiGeneralDialog::InsertImage(const std::string& templatePath) {
  auto application = GameApplication::InstanceIfAny();
  auto image = application ? application->AssetManager().GetResource<Engine::Object>(templatePath) : nullptr;
  if (image) {
    TreeOperations::RemoveAllChildren(*imageContainer);
    GetWorld().Instantiate(*image, imageContainer.Get());
  } else {
    CoreLogger::LogWarning("UiGeneralDialogController", "InsertImage template" + templatePath + " not found");
    imageContainer->SetActive(false);
  }
}

void UiGeneralDialog::AddButton(const std::shared_ptr<BasicDialogButtonData>& data, bool isLast) {
  const auto& original = isLast && mainButtonTemplate ? mainButtonTemplate : buttonTemplate;
  auto& object = GetWorld().Instantiate(*original, buttonsLayeout.Get());
  if (auto* text = object.GetInChildren<Engine::Text>()) text->words = data->caption;
  object.Get<Engine::Button>()->click.AddListener(this, [this, data] {
    // The dialog takes a moment to leave, and a second tap must not count.
    if (appModalView->State() == AppModalView::States::Closing) return;
    data->Dispatch();
    CloseModalView();
  });
}

}  // namespace Quarvel
