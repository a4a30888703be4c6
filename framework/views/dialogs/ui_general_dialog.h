#pragma once

#include "engine/ui/text.h"
#include "framework/kernel/services/general_dialog_data.h"
#include "framework/views/modals/app_modal_handle.h"
#include "framework/views/modals/base_modal_view.h"

namespace Quarvel {

/// Fills the general dialog with what it is to show. The back button is left to whoever listened before.
class UiGeneralDialog : public BaseModalView, public IModalDataReceiver<GeneralDialogData> {
 public:
  void OnCreate() override;
  void OnStart() override;
  void SetData(const GeneralDialogData& data) override;

  void SubscribeToBackButtonEvent() override {}
  void UnSubscribeFromBackButtonEvent() override {}

 private:
  void ShowText(Engine::Object& container, Engine::Text& text, const std::string& words);
  void InsertImage(const std::string& templatePath);
  void AddButton(const std::shared_ptr<BasicDialogButtonData>& data, bool isLast);

  Ref<Engine::Object> closeBtn, titleContainer, messageContainer, imageContainer, buttonsContainer, buttonsLayeout;
  /// A window of fixed height, for a message that would be higher.
  Ref<Engine::Object> longMessageContainer;
  /// Of one button, with a text at or below it.
  std::shared_ptr<Engine::Object> buttonTemplate;
  /// For the last one, if it is to stand out.
  std::shared_ptr<Engine::Object> mainButtonTemplate;

  Ref<Engine::Text> titleText, messageText, longMessageText;

  BOOST_DESCRIBE_CLASS(UiGeneralDialog, (BaseModalView), (), (),
                       (closeBtn, titleContainer, messageContainer, longMessageContainer, imageContainer,
                        buttonsContainer, buttonsLayeout, buttonTemplate, mainButtonTemplate))
};

}  // namespace Quarvel
