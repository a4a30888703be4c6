#include "framework/publishing/device/permissions.h"

#include "engine/device/phone.h"

namespace Quarvel {

bool OrvoAndroidPermissionsWrapper::IsPermissionGranted(const std::string& name) const {
  return Engine::Phone::Get().Agrees(name);
}

Promise<PermissionRequestResult> OrvoAndroidPermissionsWrapper::RequestPermissions(
    const std::vector<std::string>& names) {
  Promise<PermissionRequestResult> answer;
  auto result = std::make_shared<PermissionRequestResult>();
  if (names.empty()) answer.Resolve(*result);
  for (const auto& name : names)
    Engine::Phone::Get().Ask(name, [=, count = names.size()](bool agreed) {
      result->permissions[name] = agreed;
      if (result->permissions.size() == count) answer.Resolve(*result);
    });
  return answer;
}

}  // namespace Quarvel
