#include "engine/files/content_files.h"

#include <physfs.h>

#include <algorithm>
#include <filesystem>

#include "engine/base/log.h"
#include "engine/files/files.h"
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

/// PhysFS looks into no folder that is itself a link. These are the places behind such a path.
std::vector<std::string> LinkedFolders(std::string_view path) {
  // With a slash behind it a link counts as the folder that it leads to.
  while (path.ends_with('/')) path.remove_suffix(1);
  std::vector<std::string> places;
  char** sources = PHYSFS_getSearchPath();
  for (char** source = sources; source && *source; ++source) {
    std::string_view at = PHYSFS_getMountPoint(*source);
    if (at == "/") at = "";
    if (!path.starts_with(at)) continue;
    const std::string place = fmt::format("{}/{}", *source, path.substr(at.size()));
    std::error_code ignored;
    if (std::filesystem::is_symlink(place, ignored) && Files::IsFolder(place)) places.push_back(place);
  }
  PHYSFS_freeList(sources);
  return places;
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

bool ContentFiles::IsFolder(std::string_view path) {
  PHYSFS_Stat stat;
  if (!Ready() || !PHYSFS_stat(std::string(path).c_str(), &stat)) return false;
  return stat.filetype == PHYSFS_FILETYPE_DIRECTORY ||
         (stat.filetype == PHYSFS_FILETYPE_SYMLINK && !LinkedFolders(path).empty());
}

std::string ContentFiles::SourceOf(std::string_view path) {
  const char* source = Ready() ? PHYSFS_getRealDir(std::string(path).c_str()) : nullptr;
  return source ? source : "";
}

std::optional<std::string> ContentFiles::Read(std::string_view path) {
  if (!Exists(path) || IsFolder(path)) return {};
  const std::string name(path);
  std::unique_ptr<PHYSFS_File, decltype(&PHYSFS_close)> file(PHYSFS_openRead(name.c_str()), PHYSFS_close);
  const PHYSFS_sint64 length = file ? PHYSFS_fileLength(file.get()) : -1;
  // A damaged archive may claim any length, so memory grows only with what is really there.
  constexpr PHYSFS_sint64 mostAtOnce = 1 << 22;
  std::string bytes;
  PHYSFS_sint64 have = 0, count = 1;
  while (have < length && count > 0) {
    const auto wanted = std::min(length - have, mostAtOnce);
    bytes.resize(static_cast<size_t>(have + wanted));
    count = PHYSFS_readBytes(file.get(), bytes.data() + have, static_cast<PHYSFS_uint64>(wanted));
    have += std::max<PHYSFS_sint64>(count, 0);
  }
  if (have == length) return bytes;
  Log::Error("Content file \"{}\" can't be read: {}", path, LastError());
  return {};
}

std::vector<std::string> ContentFiles::List(std::string_view folder) {
  std::vector<std::string> names;
  if (!Ready()) return names;
  char** list = PHYSFS_enumerateFiles(std::string(folder).c_str());
  // In a damaged archive a folder may hold itself under no name.
  for (char** name = list; name && *name; ++name)
    if (**name) names.emplace_back(*name);
  PHYSFS_freeList(list);
  for (const std::string& place : LinkedFolders(folder))
    for (std::string& name : Files::List(place)) names.push_back(std::move(name));
  std::sort(names.begin(), names.end());
  names.erase(std::unique(names.begin(), names.end()), names.end());
  return names;
}

}  // namespace Engine
