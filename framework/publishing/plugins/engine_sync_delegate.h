#pragma once

#include <functional>
#include <string>

#include "engine/device/native_object.h"

namespace Quarvel::QVPlugins {

/// What the phone calls when it can't wait for an answer.
class EngineSyncDelegate {
 public:
  static void Connect();

  // Whoever knows them says so.
  inline static std::function<std::string()> onGetSceneName;
  inline static std::function<int()> OnGetPlayerScore;

 private:
  /// None when nobody knows it.
  static Engine::NativeValue Answer(const std::string& method);
};

}  // namespace Quarvel::QVPlugins
