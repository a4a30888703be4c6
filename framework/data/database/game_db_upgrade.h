#pragma once

#include <chrono>
#include <optional>
#include <string>

namespace Quarvel {

/// Brings the live database into being at the start of the game. A newer shipped file replaces the old one, but for the
/// player's rows. Whatever happens on the way, the old file stays until the new one is whole.
class GameDbUpgrade {
 public:
  GameDbUpgrade(std::string shipped, std::string live, std::chrono::milliseconds busyWait);

  /// Throws when there is no database to start with, and none can be made.
  void Run(bool isForced);

 private:
  /// 0 when nothing is shipped.
  int ShippedVersion() const;
  void CopyShippedFile(int shippedVersion) const;
  /// 0 for a file that holds no usable database; none when that can't be told now: busy, or a disk error.
  std::optional<int> CheckDBVersion(const std::string& path) const;
  bool TableCopyFlow(bool isDamaged) const;
  bool ReplaceOldFile() const;
  void CarryOverStates() const;
  /// From a damaged file, what can still be read.
  bool RescueStates() const;
  bool PutInPlace() const;

  const std::string shipped, live, workCopy;
  const int busyWait;
};

}  // namespace Quarvel
