#include "framework/publishing/device/store_obb_downloader.h"

#include "engine/device/phone.h"
#include "engine/files/folders.h"

namespace {

/// All files lie beside the program, as long as the phone says so.
class LocalFiles : public IStoreObbDownloader {
 public:
  std::string GetMainOBBPath() const override { return GetIsFinish() ? Engine::Folders::Shipped() : ""; }
  void FetchOBB() override {}
  void OnResumeDownload(bool) override {}
  OBBDownloadState GetDownloadState() const override {
    return GetIsFinish() ? OBBDownloadState::STATE_COMPLETED : OBBDownloadState::STATE_FAILED_FETCHING_URL;
  }
  DownloadProgressInfo GetDownloadProgressInfo() const override { return {}; }
  bool GetIsFinish() const override { return Engine::Phone::Get().Agrees("storeFile"); }
};

std::shared_ptr<IStoreObbDownloader> current = std::make_shared<LocalFiles>();

}  // namespace

IStoreObbDownloader* StoreObbDownloadManager::GetStoreObbDownloader() { return current.get(); }

std::shared_ptr<IStoreObbDownloader> StoreObbDownloadManager::SetStoreObbDownloader(
    std::shared_ptr<IStoreObbDownloader> downloader) {
  return std::exchange(current, std::move(downloader));
}
