/*
 * Replaces SQLite's system calls for writing and deleting files, so that faults set in the file
 * layer hit the database too.
 */
#pragma once

#include <sqlite3.h>
#include <unistd.h>

#include "engine/files/files.h"
#include "tests/engine/files/in_process.h"

namespace Quarvel {

/// The database's own writes are acts of the file layer, too.
inline void CountDatabaseActs() {
  const auto write = [](int file, const void* bytes, size_t count, off_t at) -> ssize_t {
    return Engine::Files::MayAct() ? pwrite(file, bytes, count, at) : -1;
  };
  const auto remove = [](const char* path) { return Engine::Files::MayAct() ? unlink(path) : -1; };
  sqlite3_vfs* system = sqlite3_vfs_find(nullptr);
  // Which of the two names SQLite writes through depends on how it was built, so both are
  // replaced.
  for (const char* call : {"pwrite", "pwrite64"})
    system->xSetSystemCall(system, call, reinterpret_cast<sqlite3_syscall_ptr>(+write));
  system->xSetSystemCall(system, "unlink", reinterpret_cast<sqlite3_syscall_ptr>(+remove));
}

}  // namespace Quarvel
