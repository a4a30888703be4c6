#pragma once

#include <linux/capability.h>
#include <sqlite3.h>
#include <sys/syscall.h>
#include <sys/wait.h>
#include <unistd.h>

#include <functional>

#include "engine/base/log.h"
#include "engine/files/files.h"

namespace Quarvel {

/// Runs something as a process of its own and gives its exit code: 0 when the answer was true.
inline int InProcess(const std::function<bool()>& work) {
  const pid_t child = fork();
  if (child == 0) {
    Engine::Log::SetHandler(nullptr);
    _exit(work() ? 0 : 1);
  }
  int status = 0;
  waitpid(child, &status, 0);
  return WIFEXITED(status) ? WEXITSTATUS(status) : -1;
}

/// From now on a locked folder is locked for this process, whoever runs it.
inline void ObeyLocks() {
  __user_cap_header_struct version{_LINUX_CAPABILITY_VERSION_3, 0};
  __user_cap_data_struct none[_LINUX_CAPABILITY_U32S_3]{};
  syscall(SYS_capset, &version, none);
}

/// The database's own writes are acts of the file layer, too.
inline void CountDatabaseActs() {
  const auto write = [](int file, const void* bytes, size_t count, off_t at) -> ssize_t {
    return Engine::Files::MayAct() ? pwrite(file, bytes, count, at) : -1;
  };
  const auto remove = [](const char* path) { return Engine::Files::MayAct() ? unlink(path) : -1; };
  sqlite3_vfs* system = sqlite3_vfs_find(nullptr);
  for (const char* call : {"pwrite", "pwrite64"})
    system->xSetSystemCall(system, call, reinterpret_cast<sqlite3_syscall_ptr>(+write));
  system->xSetSystemCall(system, "unlink", reinterpret_cast<sqlite3_syscall_ptr>(+remove));
}

}  // namespace Quarvel
