#pragma once

#include "engine/content/resources.h"
#include "shell/resources/load_request.h"

namespace RezeZedi::ResourceManagement {

/// One asset on its way.
class ResourceLoadRequest : public LoadRequest {
 public:
  using Operation = std::shared_ptr<Engine::ResourceLoad<Engine::Thing>>;
  /// None for what is known to be missing.
  explicit ResourceLoadRequest(Operation load) : load(std::move(load)) {}

  /// None until it is done, and when there is no such thing.
  std::shared_ptr<Engine::Thing> Asset;

 protected:
  Routine Load() override {
    if (load) co_yield load;
    if (load) Asset = load->result;
    if (!Asset) error = "load finish [failed].";
  }
  float RequestProgress() const override { return load ? load->Progress() : 1; }

 private:
  Operation load;
};

}  // namespace RezeZedi::ResourceManagement
