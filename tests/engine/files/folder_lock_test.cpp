/*
 * Checks that a folder has one holder at a time, even within a single process, until the lock
 * object ends.
 */
#include "engine/files/folder_lock.h"

#include <gtest/gtest.h>

#include <optional>

#include "engine/files/folders.h"

namespace Engine {

TEST(FolderLockTest, OneAtATime) {
  const std::string folder = Folders::Temporary() + "/lumo's";
  // Kept in an optional so that reset can end the lock halfway through the test.
  std::optional<FolderLock> first(std::in_place, folder);
  EXPECT_TRUE(first->IsOurs());
  EXPECT_FALSE(FolderLock(folder).IsOurs());
  // A folder inside a locked one has a lock of its own.
  EXPECT_TRUE(FolderLock(folder + "/another").IsOurs());
  first.reset();
  EXPECT_TRUE(FolderLock(folder).IsOurs());
}

}  // namespace Engine
