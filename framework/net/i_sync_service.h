#pragma once

namespace Quarvel {

/// Brings the player's rows to the game's server.
class ISyncService {
 public:
  virtual ~ISyncService() = default;
  virtual int GetMaxProgress() = 0;
  virtual void ReportMaxProgress(int progress) = 0;
  /// Uploads now what has changed.
  virtual void SyncData() = 0;
  /// The answer sets the server clock.
  virtual void GetServerTime() = 0;
};

}  // namespace Quarvel
