#pragma once

#include <condition_variable>
#include <mutex>
#include <string>
#include <thread>

namespace Quarvel {

/// Sends a file to the disk from a thread of its own, so that the game doesn't wait. What is still to be sent at the end
/// is waited for.
class LogFlusher {
 public:
  explicit LogFlusher(std::string file);
  ~LogFlusher();
  void Flush();

 private:
  void Run();

  const std::string file;
  std::mutex access;
  std::condition_variable changed;
  bool isWaiting = false, ends = false;
  std::thread worker;
};

}  // namespace Quarvel
