/*
 * Plays the click sound and asks for the store by a signal, so the view needn't know the popup;
 * the command adds that popup to the modality manager.
 */
#include "framework/economy/store/example_shop_button.h"

#include "framework/log/core_logger.h"
#include "framework/sound/sound_mapping.h"
#include "framework/views/modals/app_modal_handle.h"

namespace Quarvel {

LUMO_CLASS(ExampleShopButtonView);

void ExampleShopButtonView::OnClick() {
  soundManager->PlaySound(SoundMapping::Map().GeneralButtonClick, SoundLayer::Main, false);
  openShopSignal->Dispatch();
}

void ExampleShopButtonCommand::Execute() {
  CoreLogger::LogDebug(Tag(), "Execute");
  modalityManager->Add(std::make_shared<AppModalHandle<>>("GamePopups/ExampleShopModal"), true, false);
}

}  // namespace Quarvel
