#pragma once

#include <string>

namespace Engine {

/// Where things lie on this machine. Paths without a slash at their end; the folders exist.
class Folders {
 public:
  /// Everything that is written lies below this folder. Until it is set, or set to "", that is a fresh one among
  /// the temporary files which goes with the program, so that a test never touches a player's data.
  static void SetData(const std::string& folder);
  static const std::string& Data();
  /// Where a program of this name keeps its data on this machine.
  static std::string UsualData(const std::string& program);
  /// The shipped files; "" is the folder content/ beside the program.
  static void SetShipped(const std::string& folder);

  /// What the player made.
  static std::string Persistent();
  /// What can be fetched again.
  static std::string Cache();
  static std::string Temporary();
  /// For whoever needs more than `ContentFiles`.
  static const std::string& Shipped();
};

}  // namespace Engine
