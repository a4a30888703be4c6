#include "engine/files/content_files.h"

#include <physfs.h>

#include <algorithm>

#include "engine/base/log.h"
#include "engine/files/folders.h"

namespace Engine {

namespace {

const char* LastError() { return PHYSFS_getErrorByCode(PHYSFS_getLastErrorCode()); }

bool Begin() {
  if (!PHYSFS_init(nullptr)) {
    Log::Error("Content can't be read: {}", LastError());
    return false;
  }
  // What the build puts together are links into the project.
  PHYSFS_permitSymbolicLinks(1);
  return true;
}

/// The shipped folder is always the last that is asked.
bool Ready() {
  static const bool begun = Begin();
  static std::string shipped;
  if (begun && shipped != Folders::Shipped()) {
    if (!shipped.empty()) PHYSFS_unmount(shipped.c_str());
    shipped = Folders::Shipped();
    if (!PHYSFS_mount(shipped.c_str(), "", 1))
      Log::Error("Content folder \"{}\" can't be opened: {}", shipped, LastError());
  }
  return begun;
}

}  // namespace

bool ContentFiles::Mount(const std::string& folderOrArchive, const std::string& at, bool inFront) {
  if (!Ready()) return false;
  if (PHYSFS_mount(folderOrArchive.c_str(), at.c_str(), !inFront)) return true;
  Log::Error("Content folder \"{}\" can't be opened: {}", folderOrArchive, LastError());
  return false;
}

void ContentFiles::Unmount(const std::string& folderOrArchive) {
  if (Ready() && folderOrArchive != Folders::Shipped() && !PHYSFS_unmount(folderOrArchive.c_str()))
    Log::Warning("Content folder \"{}\" can't be closed: {}", folderOrArchive, LastError());
}

bool ContentFiles::Exists(std::string_view path) { return Ready() && PHYSFS_exists(std::string(path).c_str()); }

std::optional<std::string> ContentFiles::Read(std::string_view path) {
  if (!Ready()) return {};
  const std::string name(path);
  PHYSFS_Stat stat;
  if (!PHYSFS_stat(name.c_str(), &stat) || stat.filetype == PHYSFS_FILETYPE_DIRECTORY) return {};
  std::unique_ptr<PHYSFS_File, decltype(&PHYSFS_close)> file(PHYSFS_openRead(name.c_str()), PHYSFS_close);
  const auto length = file ? PHYSFS_fileLength(file.get()) : -1;
  if (length >= 0) {
    std::string bytes(static_cast<size_t>(length), '\0');
    if (PHYSFS_readBytes(file.get(), bytes.data(), bytes.size()) == length) return bytes;
  }
  Log::Error("Content file \"{}\" can't be read: {}", path, LastError());
  return {};
}

std::vector<std::string> ContentFiles::List(std::string_view folder) {
  std::vector<std::string> names;
  if (!Ready()) return names;
  char** list = PHYSFS_enumerateFiles(std::string(folder).c_str());
  for (char** name = list; name && *name; ++name) names.emplace_back(*name);
  PHYSFS_freeList(list);
  std::sort(names.begin(), names.end());
  return names;
}

}  // namespace Engine
