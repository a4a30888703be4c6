#pragma once

#include <memory>
#include <string>

#include "engine/content/bundle.h"
#include "engine/world/operation.h"

namespace Engine {

class HttpRequest;

/// A bundle on its way. Whoever lets go of the load no longer wants the bundle.
class BundleLoad : public Operation, public std::enable_shared_from_this<BundleLoad> {
 public:
  [[nodiscard]] static std::shared_ptr<BundleLoad> FromFile(const std::string& folderOrArchive);
  /// Fetched once for each version and then kept on this machine. Refused when its bytes don't come to `sha256`, if
  /// that is given.
  [[nodiscard]] static std::shared_ptr<BundleLoad> FromWeb(const std::string& address, int version = 0,
                                                           const std::string& sha256 = "");
  /// Forgets what was fetched, except for bundles that are open.
  static void ClearCache();

  bool IsDone() const override { return done; }
  float Progress() const override;
  /// None while it is on its way, and when it failed; then `Error` says why.
  const std::shared_ptr<Bundle>& Result() const { return result; }
  const std::string& Error() const { return error; }

 private:
  /// Once a frame until the file is there.
  void Watch();
  void Go();
  /// False when there is no answer to keep; `error` says why.
  bool Keep();

  std::string file, sha256, error;
  std::shared_ptr<HttpRequest> request;
  std::shared_ptr<Bundle> result;
  bool isFetched = false, done = false;
};

}  // namespace Engine
