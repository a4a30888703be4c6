#pragma once

#include <functional>
#include <vector>

#include "shell/resources/load_request.h"

namespace RezeZedi::ResourceManagement {

/// Loads one after the other. What fails is listed in `Error` and stops nothing.
class GroupLoadRequest : public LoadRequest {
 public:
  /// `load` gives the request for one provider, or none when there is nothing to wait for.
  template <class T, class F>
  GroupLoadRequest(const std::vector<T>& providers, F load) {
    for (auto& provider : providers) parts.push_back([provider, load] { return load(provider); });
  }

  /// For a request that loads this group as its own part.
  Routine Load() override;

 protected:
  float RequestProgress() const override;

 private:
  std::vector<std::function<std::shared_ptr<LoadRequest>()>> parts;
  size_t index = 0;
  std::shared_ptr<LoadRequest> current;
};

}  // namespace RezeZedi::ResourceManagement
