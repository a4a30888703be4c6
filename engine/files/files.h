#pragma once

#include <functional>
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
  /// Gives a file's bytes to who has to understand them. One that can't be read or understood is set aside. False, too,
  /// when there is no such file.
  static bool Read(const std::string& path, const std::function<bool(const std::string& bytes)>& understand);
  /// Renames a file that can't be understood; gives its new path. While that fails, `Write` refuses to write over it.
  static std::optional<std::string> SetAside(const std::string& path);
  /// Leaves of a damaged file what could be understood, and keeps the old one beside it.
  static bool Mend(const std::string& path, std::string_view understood);
  /// A name for it that is free.
  static std::string NameAside(const std::string& path);

  /// For tests: after so many acts from now on the process ends, as in a crash, or each further act fails.
  enum class Fault { None, ProcessEnds, ActsFail };
  static void SetFault(Fault fault, int afterActs = 0);
  /// Asked before each act: a piece written, flushed, renamed, removed. False when it has to fail. Who writes files
  /// without this class asks it too.
  static bool MayAct();
};

}  // namespace Engine
