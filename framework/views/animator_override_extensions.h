#pragma once

#include <fmt/format.h>

#include <string>

#include "engine/animate/animator_controller.h"

namespace Quarvel {

struct AnimatorOverrideExtensions {
  /// "play => dance", or "play => null", a line for each clip that can be replaced.
  static std::string GetDump(const Engine::AnimatorController& controller) {
    std::string text;
    for (auto& [clip, by] : controller.overrides) text += fmt::format("{} => {}\n", clip, by ? by->name : "null");
    return text;
  }
};

}  // namespace Quarvel
