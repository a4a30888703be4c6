#pragma once

#include <string>

namespace Engine {

/// Keeps a folder for this program alone, for as long as it lives.
class FolderLock {
 public:
  explicit FolderLock(const std::string& folder);
  ~FolderLock();
  FolderLock(const FolderLock&) = delete;
  FolderLock& operator=(const FolderLock&) = delete;

  /// False when another program has it.
  bool IsOurs() const { return isOurs; }

 private:
  int handle;
  bool isOurs;
};

}  // namespace Engine
