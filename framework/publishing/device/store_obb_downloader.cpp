/*
 * Simulates a store download without a timer: the bytes received are worked out from the clock
 * whenever somebody asks. Change fixes the count so far and starts a new stretch, so each switch
 * of state or sleep has to go through it. Completion is derived as well and never stored in state.
 */
#include "framework/publishing/device/store_obb_downloader.h"

#include <algorithm>

#include "engine/device/phone.h"
#include "engine/files/folders.h"
#include "engine/world/world.h"

using enum OBBDownloadState;

namespace {

constexpr int64_t fileSize = 48'000'000, bytesASecond = 8'000'000;

double Now() { return Engine::World::Get().clock.RealNowSeconds(); }

std::shared_ptr<IStoreObbDownloader> current = std::make_shared<StoreObbDownloader>();

}  // namespace

int64_t StoreObbDownloader::Received() const {
  if (state != STATE_DOWNLOADING || isAsleep) return received;
  // Two seconds into a fresh download this gives 16,000,000 bytes; after six it stays at the full
  // 48,000,000.
  return std::min(fileSize, received + static_cast<int64_t>((Now() - changed) * bytesASecond));
}

void StoreObbDownloader::Change(OBBDownloadState next) {
  // Must come first, because Received still needs the old state and the old time.
  received = Received();
  changed = Now();
  state = next;
}

std::string StoreObbDownloader::GetExpansionFilePath() const { return Engine::Folders::Shipped(); }

std::string StoreObbDownloader::GetMainOBBPath() const { return GetIsFinish() ? GetExpansionFilePath() : ""; }

bool StoreObbDownloader::GetIsFinish() const {
  // When the phone agrees to "storeFile" the file counts as there, even if no download was begun.
  return Received() == fileSize || Engine::Phone::Get().Agrees("storeFile");
}

OBBDownloadState StoreObbDownloader::GetDownloadState() const { return GetIsFinish() ? STATE_COMPLETED : state; }

DownloadProgressInfo StoreObbDownloader::GetDownloadProgressInfo() const {
  if (state == STATE_NONE) return {};
  const bool isMoving = GetDownloadState() == STATE_DOWNLOADING && !isAsleep;
  // With 16,000,000 bytes received, 32,000,000 remain, which makes 4 seconds.
  return {fileSize, Received(), (fileSize - Received()) / bytesASecond, isMoving ? float{bytesASecond} : 0};
}

void StoreObbDownloader::FetchOBB() {
  // Works from STATE_NONE alone, so after an abort Destory has to come first.
  if (state == STATE_NONE) Change(STATE_DOWNLOADING);
}

void StoreObbDownloader::OnAppStop() {
  // Counts the bytes up to now while still awake; the flag follows.
  Change(state);
  isAsleep = true;
}

void StoreObbDownloader::OnAppResume() {
  // Still asleep here, so the time away adds no bytes and the clock starts afresh.
  Change(state);
  isAsleep = false;
}

void StoreObbDownloader::OnPauseDownload() {
  // Asks the derived state, so a finished file can't be paused.
  if (GetDownloadState() == STATE_DOWNLOADING) Change(STATE_PAUSED_BY_REQUEST);
}

void StoreObbDownloader::OnResumeDownload(bool) {
  if (state == STATE_PAUSED_BY_REQUEST) Change(STATE_DOWNLOADING);
}

void StoreObbDownloader::OnAbortDownload() {
  if (state != STATE_NONE && !GetIsFinish()) Change(STATE_FAILED_CANCELED);
}

// The pointer stays owned by current, or by whoever holds the downloader that
// SetStoreObbDownloader gave back.
IStoreObbDownloader* StoreObbDownloadManager::GetStoreObbDownloader() { return current.get(); }

std::shared_ptr<IStoreObbDownloader> StoreObbDownloadManager::SetStoreObbDownloader(
    std::shared_ptr<IStoreObbDownloader> downloader) {
  return std::exchange(current, std::move(downloader));
}
