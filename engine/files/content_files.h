#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

/// The shipped files, in folders and archives behind one path: "scenes/CoverPage.json". Read only. `Folders::Shipped`
/// is there from the start.
class ContentFiles {
 public:
  /// A folder or an archive, seen below `at`; asked before all others when `inFront`, else after them.
  static bool Mount(const std::string& folderOrArchive, const std::string& at = "", bool inFront = false);
  static void Unmount(const std::string& folderOrArchive);

  static bool Exists(std::string_view path);
  static bool IsFolder(std::string_view path);
  /// The mounted folder or archive that answers for a path, as it was given to `Mount`; empty when none does.
  static std::string SourceOf(std::string_view path);
  static std::optional<std::string> Read(std::string_view path);
  /// Names in a folder, sorted.
  static std::vector<std::string> List(std::string_view folder);
};

}  // namespace Engine
