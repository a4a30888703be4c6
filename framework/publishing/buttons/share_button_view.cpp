/*
 * Gathers the share texts and the store address from the config and hands them to the share
 * service, once a connection is found.
 */
#include "framework/publishing/buttons/share_button_view.h"

#include "engine/base/log.h"
#include "engine/device/device.h"
#include "framework/data/models/general_parameter_config_model.h"
#include "framework/net/network_check.h"
#include "framework/publishing/core/app_services.h"

namespace Quarvel {

LUMO_CLASS(ShareButtonView);

void ShareButtonView::OnClick() {
  Engine::Log::Info("{} OnClick", Tag());
  if (!networkCheck->HasInternetConnection()) return networkCheck->ShowNoConnectionPopup();
  // Looked up at each tap, so a changed config is followed without a new button.
  const auto text = [this](const char* id) { return generalParameterConfigModel->GetString(id, ""); };
  // Any platform but iPhone gets the Google Play address.
  const char* store = Engine::Device::Facts().platform == "iPhone" ? "iOSAppStoreUrl" : "GooglePlayAppStoreUrl";
  shareService->ShareWithImage(text("ShareSubject"), text("ShareBodyText"), text(store), text("ShareHeadLine"));
}

}  // namespace Quarvel
