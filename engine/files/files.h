#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

/// Files and folders of this machine. What fails is logged here, with its reason, and answered with false or none.
class Files {
 public:
  /// A file or a folder.
  static bool Exists(const std::string& path);
  static bool IsFolder(const std::string& path);
  /// Names in a folder, sorted.
  static std::vector<std::string> List(const std::string& folder);
  /// Is there a folder, the right to write into it, and a megabyte of room?
  static bool CanWriteInto(const std::string& folder);
  /// None, without a log line, when there is no such file.
  static std::optional<std::string> Read(const std::string& path);

  /// Leaves either the old file or the whole new one, whatever happens in between. Makes missing folders.
  static bool Write(const std::string& path, std::string_view bytes);
  /// A file (replacing one as `Write` does), or a folder with all that is in it.
  static bool Copy(const std::string& from, const std::string& to);
  static bool Move(const std::string& from, const std::string& to);
  /// A file, or a folder with all that is in it. True when nothing of that name is left.
  static bool Delete(const std::string& path);
  /// With its parents.
  static bool MakeFolder(const std::string& path);
  /// Renames a file that can't be understood, so that it is never written over; gives its new path.
  static std::optional<std::string> SetAside(const std::string& path);

  /// For tests: ends this process, as a crash would, right after the n-th act from now on; 0 never does.
  static void EndProcessAfter(int acts);
  /// One act: a piece written, flushed, renamed, removed. Who writes files without this class calls it too.
  static void CountAct();
};

}  // namespace Engine
