#pragma once

#include <algorithm>
#include <cstdint>
#include <string>

/// The simplest archive there is: a head, one file, and a list of one place. It may say that the file is larger.
inline std::string Pack(std::string path, const std::string& text, size_t claimed = 0) {
  const auto number = [](size_t value) {
    const auto bytes = static_cast<uint32_t>(value);
    return std::string(reinterpret_cast<const char*>(&bytes), sizeof bytes);
  };
  path.resize(56);
  return "PACK" + number(12 + text.size()) + number(64) + text + path + number(12) +
         number(std::max(claimed, text.size()));
}
