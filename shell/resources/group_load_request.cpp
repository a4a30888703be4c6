#include "shell/resources/group_load_request.h"

#include <fmt/format.h>

namespace RezeZedi::ResourceManagement {

Routine GroupLoadRequest::Load() {
  for (; index < parts.size(); ++index) {
    current = parts[index]();
    if (!current) continue;
    co_yield current;
    if (!current->Error().empty()) error += fmt::format("{}: error [{}].\n", index, current->Error());
    current = nullptr;
  }
}

float GroupLoadRequest::RequestProgress() const {
  if (parts.empty()) return 1;
  return (static_cast<float>(index) + (current ? current->Progress() : 0)) / static_cast<float>(parts.size());
}

}  // namespace RezeZedi::ResourceManagement
