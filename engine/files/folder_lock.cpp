#include "engine/files/folder_lock.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <cerrno>

#include "engine/files/files.h"

namespace Engine {

FolderLock::FolderLock(const std::string& folder) {
  Files::MakeFolder(folder);
  // The folder itself is locked: that works in a full or a read-only one too, and ends with the program, however it
  // ends. Where there are no locks at all, it is ours.
  handle = open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
  isOurs = handle < 0 || flock(handle, LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK;
}

FolderLock::~FolderLock() {
  if (handle >= 0) close(handle);
}

}  // namespace Engine
