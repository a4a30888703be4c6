#include "shell/resources/location_holder.h"

#include "framework/scenes/bundle_manager.h"
#include "shell/resources/resource_debug.h"
#include "shell/resources/resource_settings.h"

namespace RezeZedi::ResourceManagement {

using Quarvel::AssetManagement::BundleManager;

class LocationHolder::Request : public LoadRequest {
 public:
  explicit Request(std::shared_ptr<LocationHolder> holder) : holder(std::move(holder)) {
    if (this->holder->type != LocationType::ODR) return;
    error = "this platform NOT be supported.";
    Engine::Log::Error("ResourceODRRequest->New: tags [{}], isVirtual [False], error [{}]", this->holder->id, error);
  }

 protected:
  Routine Load() override {
    holder->isLoaded = error.empty();
    holder->request = nullptr;
    co_return;
  }
  float RequestProgress() const override { return 1; }

 private:
  std::shared_ptr<LocationHolder> holder;
};

bool LocationHolder::Load() {
  if (type == LocationType::ODR) ResourceDebug::Log("ODRLocationHolder->Load: synchronous load is NOT supported. ");
  else isLoaded = true;
  return isLoaded;
}

std::shared_ptr<LoadRequest> LocationHolder::LoadAsync() {
  if (isLoaded) return nullptr;
  if (!request) request = LoadRequest::Start<Request>(shared_from_this());
  return request;
}

std::shared_ptr<Engine::Bundle> LocationHolder::LoadAssetBundle(const std::string& name) const {
  if (!IsAssetBundleSyncLoadSupported() || !BundleManager::IsPlainName(name)) return nullptr;
  return Engine::Bundle::Open(ResourceSettings::RuntimeAssetBundleFullRootPath() + "/" + name);
}

std::shared_ptr<Engine::BundleLoad> LocationHolder::LoadAssetBundleAsync(const std::string& name) const {
  if (!BundleManager::IsPlainName(name)) return nullptr;
  if (type == LocationType::Streaming)
    return Engine::BundleLoad::FromFile(ResourceSettings::RuntimeAssetBundleFullRootPath() + "/" + name);
  if (ResourceSettings::ServerRootUri().empty()) return nullptr;
  return Engine::BundleLoad::FromWeb(ResourceSettings::AssetBundleFullRootUri() + "/" + name);
}

}  // namespace RezeZedi::ResourceManagement
