#pragma once

#include <chrono>
#include <optional>
#include <string>

namespace Quarvel {

/// Brings the live database into being at the start of the game. A shipped file that is newer, or made from other rows
/// under the same number, replaces the old one, but for the player's rows. Whatever happens on the way, the old file stays
/// until the new one is whole.
class GameDbUpgrade {
 public:
  GameDbUpgrade(std::string shipped, std::string live, std::chrono::milliseconds busyWait);

  /// Throws when there is no database to start with, and none can be made.
  void Run(bool isForced);

 private:
  struct Version {
    int number = 0;
    /// Of the shipped rows, by make_db. What the server changes here later leaves it as it is.
    int mark = 0;
    bool operator==(const Version&) const = default;
  };

  /// Number 0 when nothing is shipped.
  Version ShippedVersion() const;
  void CopyShippedFile(int shippedVersion) const;
  /// Number 0 for a file that holds no usable database; none when that can't be told now: busy, or a disk error.
  std::optional<Version> CheckDBVersion(const std::string& path) const;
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
