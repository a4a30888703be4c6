/*
 * Asks the phone for each right separately and gathers the answers into one promise.
 */
#include "framework/publishing/device/permissions.h"

#include <set>

#include "engine/device/phone.h"

namespace Quarvel {

bool OrvoAndroidPermissionsWrapper::IsPermissionGranted(const std::string& name) const {
  return Engine::Phone::Get().Agrees(name);
}

bool OrvoAndroidPermissionsWrapper::ShouldShowRequestPermissionRationale(const std::string& name) const {
  return Engine::Phone::Get().wantsReasons && !IsPermissionGranted(name);
}

Promise<PermissionRequestResult> OrvoAndroidPermissionsWrapper::RequestPermissions(
    const std::vector<std::string>& names) {
  Promise<PermissionRequestResult> answer;
  // Shared by the handlers, which may run after this method has returned.
  auto result = std::make_shared<PermissionRequestResult>();
  // One that is named twice is asked for once.
  const std::set<std::string> rights(names.begin(), names.end());
  // With nothing to ask, no handler would ever resolve the promise.
  if (rights.empty()) answer.Resolve(*result);
  for (const auto& name : rights)
    Engine::Phone::Get().Ask(name, [=, count = rights.size()](bool agreed) {
      result->permissions[name] = agreed;
      // Each distinct name adds one entry, so the last answer completes it: A, A, B waits for two.
      if (result->permissions.size() == count) answer.Resolve(*result);
    });
  return answer;
}

}  // namespace Quarvel
