#pragma once

#include <string>

#include "engine/device/phone.h"

/// What the game wants to say in passing.
struct LMLog {
  /// The phone shows it for as long as it always does.
  static void ShowPopMsg(const std::string& message) { Engine::Phone::Get().ShowToast(message); }
};
