/*
 * Exercises file access in a temporary folder: plain writing, copying and deleting, then writes
 * that break off halfway, then content mounted from several folders. Writes that are made to fail
 * mostly run in a child process, so that faults and size limits set there do not touch the test
 * itself. The parent then looks at what is left on disk. A file must hold either its old or its
 * new bytes, and damaged bytes are kept beside the new file.
 */
#include "engine/files/files.h"

#include <filesystem>

#include "engine/files/content_files.h"
#include "engine/files/folders.h"
#include "tests/engine/files/in_process.h"
#include "tests/engine/world_fixture.h"

namespace Engine {

namespace {

class FilesTest : public testing::Test {
 protected:
  void TearDown() override { Files::Delete(folder); }
  LogWatch log;
  // Players live in folders with such names.
  std::string folder = Folders::Temporary() + "/Zoé's \"чемодан\" 옷";
};

}  // namespace

TEST_F(FilesTest, WritesCopiesAndDeletesWithParents) {
  const std::string letter = folder + "/diy/letters/one.txt";
  ASSERT_TRUE(Files::Write(letter, "first"));
  // The length is given because the text holds a zero byte, where a plain literal would end. It
  // also replaces the longer history of a file that already exists.
  ASSERT_TRUE(Files::Write(letter, std::string("se\0cond", 7)));
  ASSERT_TRUE(Files::Copy(folder + "/diy", folder + "/copy"));
  ASSERT_TRUE(Files::Delete(folder + "/diy"));
  EXPECT_FALSE(Files::Exists(letter));
  EXPECT_EQ(Files::Read(folder + "/copy/letters/one.txt"), std::string("se\0cond", 7));
  EXPECT_EQ(Files::List(folder + "/copy/letters"), std::vector<std::string>{"one.txt"});
}

TEST_F(FilesTest, AnswersFailureWithFalse) {
  ASSERT_TRUE(Files::Write(folder + "/file", "x"));
  EXPECT_FALSE(Files::Write(folder + "/file/below", "y"));
  EXPECT_FALSE(Files::MakeFolder(folder + "/file"));
  EXPECT_FALSE(Files::Copy(folder + "/absent", folder + "/file"));
  // A folder cannot be copied into itself, as the copy would become part of what is being copied.
  EXPECT_FALSE(Files::Copy(folder, folder + "/inside"));
  EXPECT_EQ(Files::Read(folder + "/file"), "x");
  EXPECT_EQ(Files::Read(folder), std::nullopt);
  // The five are the write below a file, the folder in a file's place, the two copies and the read
  // of a folder.
  EXPECT_EQ(log.Take().size(), 5u) << "each says why";
}

TEST_F(FilesTest, AFileIsOldOrNewWhateverFails) {
  const std::string path = folder + "/design.json";
  for (const auto fault : {Files::Fault::ProcessEnds, Files::Fault::ActsFail}) {
    ASSERT_TRUE(Files::Write(path, "old design"));
    int acts = 0, code = 1;
    // Each round lets the fault strike one act later, until it lies behind the last act and the
    // write succeeds with code 0. Before each round the file must still hold the old bytes.
    for (; code != 0; ++acts) {
      EXPECT_EQ(Files::Read(path), "old design") << "after act " << acts;
      code = InProcess([&] {
        // Set in the child, so the fault ends with it and the parent's own reads and writes go on
        // undisturbed.
        Files::SetFault(fault, acts);
        return Files::Write(path, "new design");
      });
    }
    // The successful round is counted too, so 4 means that at least three different points of
    // failure were tried.
    EXPECT_GE(acts, 4);
    EXPECT_EQ(Files::Read(path), "new design");
  }
}

TEST_F(FilesTest, AFullDiskLeavesTheOldFile) {
  const std::string path = folder + "/design.json";
  ASSERT_TRUE(Files::Write(path, "old design"));
  const int code = InProcess([&] {
    LimitFiles(4096);
    // The answer is turned round: code 0 means that Write reported the failure. 100,000 bytes
    // cannot fit below the limit of 4096.
    return !Files::Write(path, std::string(100'000, 'n'));
  });
  EXPECT_EQ(code, 0);
  EXPECT_EQ(Files::Read(path), "old design");
  // The unfinished new file must not stay behind either.
  EXPECT_EQ(Files::List(folder), std::vector<std::string>{"design.json"});
}

TEST_F(FilesTest, WhatCannotBeUnderstoodIsNeverWrittenOver) {
  const std::string path = folder + "/design.json";
  const auto isWhole = [](const std::string& bytes) { return bytes.ends_with('}'); };
  EXPECT_FALSE(Files::Read(path, isWhole));
  EXPECT_TRUE(log.Take().empty()) << "it was never there";

  ASSERT_TRUE(Files::Write(path, "{half a des"));
  Files::SetFault(Files::Fault::ActsFail);
  // The text does not end in a brace, so the check refuses it. With acts failing it cannot be set
  // aside, and so both Mend and Write must refuse to replace it.
  EXPECT_FALSE(Files::Read(path, isWhole));
  EXPECT_FALSE(Files::Mend(path, "{}"));
  EXPECT_FALSE(Files::Write(path, "{}"));
  Files::SetFault(Files::Fault::None);
  EXPECT_EQ(Files::Read(path), "{half a des");
  // Write is given no check of its own, so that the old bytes are damaged has to be remembered
  // from the calls above.
  EXPECT_TRUE(Files::Write(path, "{}")) << "now there is room to set the old one aside";
  EXPECT_EQ(Files::Read(path + ".damaged"), "{half a des");
  EXPECT_TRUE(Files::Read(path, isWhole));
  log.Take();
}

TEST_F(FilesTest, ContentIsSeenThroughAllMountsFrontFirst) {
  Files::Write(folder + "/shipped/letters/Map.json", "shipped");
  Files::Write(folder + "/shipped/letters/Cover.json", "cover");
  Files::Write(folder + "/newer/Map.json", "newer");
  ASSERT_TRUE(ContentFiles::Mount(folder + "/shipped"));
  // Mounted at the front below letters, so its Map.json hides the shipped one, while Cover.json
  // still shows through. The list names Map.json once.
  ASSERT_TRUE(ContentFiles::Mount(folder + "/newer", "letters", true));
  EXPECT_EQ(ContentFiles::Read("letters/Map.json"), "newer");
  EXPECT_EQ(ContentFiles::List("letters"), (std::vector<std::string>{"Cover.json", "Map.json"}));
  // On disk this path does lead to a file, from shipped/letters up two folders and into newer.
  // Content paths may not climb out of their mount.
  EXPECT_EQ(ContentFiles::Read("letters/../../newer/Map.json"), std::nullopt);
  EXPECT_EQ(ContentFiles::Read("letters"), std::nullopt);
  ContentFiles::Unmount(folder + "/newer");
  EXPECT_EQ(ContentFiles::Read("letters/Map.json"), "shipped");
  ContentFiles::Unmount(folder + "/shipped");
  EXPECT_FALSE(ContentFiles::Exists("letters/Cover.json"));
  EXPECT_FALSE(ContentFiles::Mount(folder + "/absent"));
  EXPECT_EQ(log.Take().size(), 1u);
}

TEST_F(FilesTest, ContentBehindALinkIsSeenAsWell) {
  Files::Write(folder + "/art/letters/Map.json", "map");
  Files::Write(folder + "/newer/letters/Cover.json", "cover");
  Files::MakeFolder(folder + "/shipped");
  std::filesystem::create_symlink(folder + "/art/letters", folder + "/shipped/letters");
  ASSERT_TRUE(ContentFiles::Mount(folder + "/shipped", "alone"));
  ASSERT_TRUE(ContentFiles::Mount(folder + "/newer", "alone"));
  // The linked folder has to merge with the real one from the second mount, with or without a
  // slash at the end.
  for (const char* path : {"alone/letters", "alone/letters/"}) {
    EXPECT_TRUE(ContentFiles::IsFolder(path)) << path;
    EXPECT_EQ(ContentFiles::List(path), (std::vector<std::string>{"Cover.json", "Map.json"})) << path;
  }
  EXPECT_EQ(ContentFiles::Read("alone/letters/Map.json"), "map");
  ContentFiles::Unmount(folder + "/shipped");
  ContentFiles::Unmount(folder + "/newer");
}

}  // namespace Engine
