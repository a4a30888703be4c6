#include "shell/control/lumo_plugin_manager.h"

#include "engine/device/device.h"

namespace RezeZedi {

LUMO_CLASS(LumoPluginManager);

void LumoPluginManager::showTermsOfUse() { Engine::Device::OpenAddress(termsOfUse); }
void LumoPluginManager::showPrivacyPolicy() { Engine::Device::OpenAddress(privacyPolicy); }

}  // namespace RezeZedi
