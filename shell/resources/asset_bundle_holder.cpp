#include "shell/resources/asset_bundle_holder.h"

#include "shell/resources/group_load_request.h"
#include "shell/resources/resource_debug.h"

namespace RezeZedi::ResourceManagement {

class AssetBundleHolder::Request : public LoadRequest {
 public:
  explicit Request(std::shared_ptr<AssetBundleHolder> holder)
      : holder(std::move(holder)), dependencies(this->holder->dependencies, LoadMissing) {}

 protected:
  Routine Load() override {
    co_yield dependencies.Load();
    main = holder->location->LoadAssetBundleAsync(holder->Name);
    if (main) co_yield main;
    holder->request = nullptr;
    if (main && main->Result()) holder->Take(main->Result());
    else error = main ? main->Error() : "load finish [failed].";
    ResourceDebug::Log("AssetBundleLoadRequest->LoadFinish: name [{}], finished [{}]", holder->Name, error.empty());
  }
  float RequestProgress() const override {
    return main ? (main->Progress() + 1) * 0.5f : dependencies.Progress() * 0.5f;
  }

 private:
  static std::shared_ptr<LoadRequest> LoadMissing(const std::shared_ptr<AssetBundleHolder>& needed) {
    return needed->IsLoaded() ? nullptr : needed->LoadAsync();
  }

  std::shared_ptr<AssetBundleHolder> holder;
  GroupLoadRequest dependencies;
  std::shared_ptr<Engine::BundleLoad> main;
};

bool AssetBundleHolder::Load() {
  isWanted |= IsLoaded();
  if (IsLoaded()) return true;
  if (IsLoading() || !location->IsAssetBundleSyncLoadSupported()) {
    ResourceDebug::Log("AssetBundleHolder->Load: {}. ",
                       IsLoading() ? "async request is loading" : "synchronous load is NOT supported");
    return false;
  }
  for (auto& needed : dependencies)
    if (!needed->IsLoaded()) needed->Load();
  if (auto bundle = location->LoadAssetBundle(Name)) Take(std::move(bundle));
  return IsLoaded();
}

std::shared_ptr<LoadRequest> AssetBundleHolder::LoadAsync() {
  isWanted |= IsLoaded();
  if (IsLoaded()) return nullptr;
  if (!request) request = LoadRequest::Start<Request>(shared_from_this());
  return request;
}

void AssetBundleHolder::Take(std::shared_ptr<Engine::Bundle> bundle) {
  entity = std::move(bundle);
  isWanted = true;
  for (auto& needed : dependencies) ++needed->dependants;
}

void AssetBundleHolder::Unload() {
  if (request) std::exchange(request, nullptr)->Abort();
  isWanted = false;
  LetGoUnneeded();
}

void AssetBundleHolder::LetGoUnneeded() {
  ResourceDebug::Log("AssetBundleHolder->UnReference: [{}] count ({})", Name, ReferenceCount());
  if (!entity || ReferenceCount() > 0) return;
  std::exchange(entity, nullptr)->Close(true);
  for (auto& needed : dependencies) {
    --needed->dependants;
    needed->LetGoUnneeded();
  }
}

}  // namespace RezeZedi::ResourceManagement
