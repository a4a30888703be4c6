/*
 * A worker thread sleeps until Flush sets a flag, then syncs the file with the lock released, so
 * that Flush doesn't wait for the disk.
 */
#include "framework/data/database/log_flusher.h"

#include <fcntl.h>
#include <unistd.h>

#include <utility>

namespace Quarvel {

LogFlusher::LogFlusher(std::string file) : file(std::move(file)), worker([this] { Run(); }) {}

LogFlusher::~LogFlusher() {
  {
    std::lock_guard lock(access);
    ends = true;
  }
  changed.notify_one();
  worker.join();
}

void LogFlusher::Flush() {
  {
    std::lock_guard lock(access);
    isWaiting = true;
  }
  changed.notify_one();
}

void LogFlusher::Run() {
  std::unique_lock lock(access);
  while (true) {
    changed.wait(lock, [this] { return isWaiting || ends; });
    // Taken back before the sync, so a request made meanwhile brings another round; with none
    // left, only the end can have woken it.
    if (!std::exchange(isWaiting, false)) return;
    lock.unlock();
    if (const int log = open(file.c_str(), O_RDONLY | O_CLOEXEC); log >= 0) {
      fdatasync(log);
      close(log);
    }
    lock.lock();
  }
}

}  // namespace Quarvel
