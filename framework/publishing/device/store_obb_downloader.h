#pragma once

#include <cstdint>
#include <memory>
#include <string>

#include "engine/inject/signal.h"

namespace Quarvel {

// For a store that reports by itself. This one is asked.
struct DownloadStartedSignal : Signal<std::string> {};
struct DownloadFinishedSignal : Signal<std::string> {};
struct DownloadAbortedSignal : Signal<std::string> {};

}  // namespace Quarvel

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

/// In bytes and seconds.
struct DownloadProgressInfo {
  int64_t OverallTotal = 0, OverallProgress = 0, TimeRemaining = 0;
  float CurrentSpeed = 0;
};

/// Brings the large data file that the store keeps beside the game.
class IStoreObbDownloader {
 public:
  virtual ~IStoreObbDownloader() = default;
  /// The folder for the store's files.
  virtual std::string GetExpansionFilePath() const = 0;
  /// Empty until the file is there.
  virtual std::string GetMainOBBPath() const = 0;
  /// What has changed since; empty when nothing has.
  virtual std::string GetPatchOBBPath() const = 0;
  /// Begins the download, once.
  virtual void FetchOBB() = 0;
  virtual DownloadProgressInfo GetDownloadProgressInfo() const = 0;
  /// The game is seen again, or no longer.
  virtual void OnAppResume() = 0;
  virtual void OnAppStop() = 0;
  virtual void OnResumeDownload(bool withoutWifi) = 0;
  virtual void OnPauseDownload() = 0;
  virtual void OnAbortDownload() = 0;
  virtual OBBDownloadState GetDownloadState() const = 0;
  virtual bool GetIsFinish() const = 0;
  /// Forgets the download, so that another can begin.
  virtual void Destory() = 0;
};

/// The simulated phone's store. Its file lies beside the program from the beginning; when the phone says no to
/// "storeFile", it comes as slowly as over a net.
class StoreObbDownloader : public IStoreObbDownloader {
 public:
  std::string GetExpansionFilePath() const override;
  std::string GetMainOBBPath() const override;
  std::string GetPatchOBBPath() const override { return ""; }
  void FetchOBB() override;
  DownloadProgressInfo GetDownloadProgressInfo() const override;
  void OnAppResume() override;
  void OnAppStop() override;
  void OnResumeDownload(bool withoutWifi) override;
  void OnPauseDownload() override;
  void OnAbortDownload() override;
  OBBDownloadState GetDownloadState() const override;
  bool GetIsFinish() const override;
  void Destory() override { *this = {}; }

 private:
  int64_t Received() const;
  void Change(OBBDownloadState next);

  OBBDownloadState state = OBBDownloadState::STATE_NONE;
  bool isAsleep = false;
  /// Bytes at the last change, and when that was.
  int64_t received = 0;
  double changed = 0;
};

class StoreObbDownloadManager {
 public:
  /// The simulated phone's, unless another was set; none when the store can't be reached.
  static IStoreObbDownloader* GetStoreObbDownloader();
  /// Gives the one before.
  static std::shared_ptr<IStoreObbDownloader> SetStoreObbDownloader(std::shared_ptr<IStoreObbDownloader> downloader);
};
