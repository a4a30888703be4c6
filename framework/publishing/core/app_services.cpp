#include "framework/publishing/core/app_services.h"

#include "engine/base/log.h"
#include "engine/classes/class_info.h"

namespace Quarvel {

LUMO_CLASS(IAppInfo);
LUMO_CLASS(NullAppInfoService);
LUMO_CLASS(IShareService);
LUMO_CLASS(NullShareServiceProvider);

void NullShareServiceProvider::Init() { Engine::Log::Info("NullShareServiceProvider - Initialisaion complete"); }

void NullShareServiceProvider::ShareWithImage(const std::string&, const std::string&, const std::string&,
                                              const std::string&) {
  Engine::Log::Info("NullShareServiceProvider - Sharing an image");
}

}  // namespace Quarvel
