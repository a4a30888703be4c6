/*
 * Registers an object under a fixed class name on the device, with one method that passes messages
 * on and one that replies at once. Questions go through Answer, which relies on callbacks set
 * elsewhere.
 */
#include "framework/publishing/plugins/engine_sync_delegate.h"

#include "engine/base/log.h"
#include "engine/device/device.h"
#include "framework/config/data_element.h"

namespace Quarvel::QVPlugins {

using Engine::Log;
using Engine::NativeArguments;
using Engine::NativeObject;
using Engine::NativeValue;

void EngineSyncDelegate::Connect() {
  const auto tell = [](NativeArguments given) {
    Log::Info("EngineSyncDelegate::sendSyncMessage - {} - {}", given[0].Text(), given[1].Text());
    // The target must keep the name that QVPCore::GetQVPSceneObject gives its object.
    Engine::Device::Tell("QVPluginsSceneObject", given[0].Text(), given[1].Text());
    return NativeValue();
  };
  const auto ask = [](NativeArguments given) { return Answer(given[0].Text()); };
  constexpr const char* name = "com.quarvel.orvo.services.EngineSyncDelegate";
  const auto delegate = std::make_shared<NativeObject>(name);
  delegate->methods = {{"sendSyncMessage", tell}, {"sendSyncMessageWithReturn", ask}};
  Engine::Device::SetClass(name, delegate);
}

NativeValue EngineSyncDelegate::Answer(const std::string& method) {
  if (method == "OnGetSceneName") {
    const std::string scene = onGetSceneName ? onGetSceneName() : "";
    // An empty name gives the same reply as an unset callback: no value, not a JSON object with an
    // empty "sceneName".
    return scene.empty() ? NativeValue() : Data::DataObject{{"sceneName", scene}}.ToText();
  }
  if (method == "CallGetPlayerScore") return std::to_string(OnGetPlayerScore ? OnGetPlayerScore() : -1);
  Log::Warning("EngineSyncDelegate::sendSyncMessageWithReturn - method info is null.");
  return {};
}

}  // namespace Quarvel::QVPlugins
