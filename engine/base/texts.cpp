/*
 * Looks texts up through one replaceable function, whose null start is in place before any static
 * initializer calls `SetTexts`.
 */
#include "engine/base/texts.h"

namespace Engine {

namespace {
std::string (*findText)(const std::string& key) = nullptr;
}

std::string TextOf(const std::string& key) { return findText ? findText(key) : key; }

bool SetTexts(std::string (*find)(const std::string& key)) {
  findText = find;
  return true;
}

}  // namespace Engine
