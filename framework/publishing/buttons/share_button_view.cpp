#include "framework/publishing/buttons/share_button_view.h"

#include "engine/base/log.h"
#include "framework/data/models/general_parameter_config_model.h"
#include "framework/net/network_check.h"
#include "framework/publishing/core/app_services.h"

namespace Quarvel {

LUMO_CLASS(ShareButtonView);

void ShareButtonView::OnClick() {
  Engine::Log::Info("{} OnClick", Tag());
  if (!networkCheck->HasInternetConnection()) return networkCheck->ShowNoConnectionPopup();
  const auto text = [this](const char* id) { return generalParameterConfigModel->GetString(id, ""); };
  shareService->ShareWithImage(text("ShareSubject"), text("ShareBodyText"), text("GooglePlayAppStoreUrl"),
                               text("ShareHeadLine"));
}

}  // namespace Quarvel
