/*
 * Asks the device layer: a Java helper object says whether a package is installed, and without
 * that helper the answer is no.
 */
#include "shell/toolkit/lumo_common_android.h"

#include "engine/device/device.h"

using Engine::Device;

bool LumoCommonAndroid::IsAppInstalled(const std::string& packageName) {
  const auto helper = Device::Call("com.rezezedi.lumocommonplugin.LumoCommonPlugin", "instance").Object();
  return helper && helper->Call("isAppInstalled", packageName).Bool();
}

std::string LumoCommonAndroid::GetCurrentLanguage() { return Device::Facts().language; }
