#pragma once

#include <boost/describe/class.hpp>

#include <map>
#include <string>
#include <vector>

#include "engine/inject/promise.h"

namespace Quarvel {

/// What the player has allowed, by the right's name.
struct PermissionRequestResult {
  std::map<std::string, bool> permissions;

  bool IsGranted(const std::string& name) const {
    const auto found = permissions.find(name);
    return found != permissions.end() && found->second;
  }
};

/// Asks the player for the rights that the device guards.
class IAndroidPermissionWrapper {
 public:
  virtual ~IAndroidPermissionWrapper() = default;
  virtual bool IsPermissionGranted(const std::string& name) const = 0;
  /// The phone lets it be asked for only when the player was told why.
  virtual bool ShouldShowRequestPermissionRationale(const std::string& name) const = 0;
  virtual Promise<PermissionRequestResult> RequestPermissions(const std::vector<std::string>& names) = 0;

  BOOST_DESCRIBE_CLASS(IAndroidPermissionWrapper, (), (), (), ())
};

class OrvoAndroidPermissionsWrapper : public IAndroidPermissionWrapper {
 public:
  bool IsPermissionGranted(const std::string& name) const override;
  bool ShouldShowRequestPermissionRationale(const std::string& name) const override;
  Promise<PermissionRequestResult> RequestPermissions(const std::vector<std::string>& names) override;

  BOOST_DESCRIBE_CLASS(OrvoAndroidPermissionsWrapper, (IAndroidPermissionWrapper), (), (), ())
};

}  // namespace Quarvel
