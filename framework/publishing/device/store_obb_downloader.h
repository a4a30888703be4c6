#pragma once

#include <cstdint>
#include <memory>
#include <string>

/// Where the store is with the large data file. From 6 on it has paused, from 16 on it has failed.
enum class OBBDownloadState {
  STATE_NONE = 0,
  STATE_IDLE = 1,
  STATE_FETCHING_URL = 2,
  STATE_CONNECTING = 3,
  STATE_DOWNLOADING = 4,
  STATE_COMPLETED = 5,
  STATE_PAUSED_NETWORK_UNAVAILABLE = 6,
  STATE_PAUSED_BY_REQUEST = 7,
  STATE_PAUSED_WIFI_DISABLED_NEED_CELLULAR_PERMISSION = 8,
  STATE_PAUSED_NEED_CELLULAR_PERMISSION = 9,
  STATE_PAUSED_WIFI_DISABLED = 10,
  STATE_PAUSED_NEED_WIFI = 11,
  STATE_PAUSED_ROAMING = 12,
  STATE_PAUSED_NETWORK_SETUP_FAILURE = 13,
  STATE_PAUSED_SDCARD_UNAVAILABLE = 14,
  STATE_FAILED_FETCHING_URL = 16,
  STATE_FAILED_SDCARD_FULL = 17,
  STATE_FAILED_CANCELED = 18,
  STATE_FAILED = 19,
};

/// In bytes.
struct DownloadProgressInfo {
  int64_t OverallTotal = 0, OverallProgress = 0;
};

/// Brings the large data file that the store keeps beside the game.
class IStoreObbDownloader {
 public:
  virtual ~IStoreObbDownloader() = default;
  /// Empty until the file is there.
  virtual std::string GetMainOBBPath() const = 0;
  virtual void FetchOBB() = 0;
  virtual void OnResumeDownload(bool withoutWifi) = 0;
  virtual OBBDownloadState GetDownloadState() const = 0;
  virtual DownloadProgressInfo GetDownloadProgressInfo() const = 0;
  virtual bool GetIsFinish() const = 0;
};

class StoreObbDownloadManager {
 public:
  /// The simulated phone's, unless another was set; none when the store can't be reached.
  static IStoreObbDownloader* GetStoreObbDownloader();
  /// Gives the one before.
  static std::shared_ptr<IStoreObbDownloader> SetStoreObbDownloader(std::shared_ptr<IStoreObbDownloader> downloader);
};
