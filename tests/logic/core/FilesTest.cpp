/*
 * Tests the file helpers on real files in temporary folders: creating, copying and visiting
 * folders, appending in the background, compressing buffers, reading through a window, hex dumps
 * and searching. Failures are provoked with missing paths, with files in place of folders, and
 * with /dev/full, a device that refuses written data for lack of space. FolderWithFiles provides a
 * small tree with a symbolic link to its parent for the tests that walk or copy folders.
 */
#include <gtest/gtest.h>
#include <sys/stat.h>
#include <zlib.h>

#include <algorithm>
#include <fstream>
#include <sstream>

#include "core/files/BackgroundFile.h"
#include "core/files/CompressedFile.h"
#include "core/files/CopyFiles.h"
#include "core/files/Files.h"
#include "core/files/PartialFile.h"
#include "core/files/ReplaceFile.h"
#include "core/files/VisitFiles.h"
#include "core/text/HexDump.h"
#include "support/Program.h"
#include "support/TempFolder.h"

namespace {

namespace fs = std::filesystem;

TEST(Files, MakePathCreatesAllThatIsMissing) {
  const TempFolder folder;
  EXPECT_TRUE(makePath(folder / "a/b/c/"));
  // A path that exists already counts as success.
  EXPECT_TRUE(makePath(folder / "a/b/c"));
  struct stat status;
  ASSERT_EQ(stat((folder / "a/b/c").c_str(), &status), 0);
  // The mask covers the special bits and all rights of others, so none of these may be set on a
  // new folder.
  EXPECT_EQ(status.st_mode & 07007, 0u);
  writeFile(folder / "file", "");
  EXPECT_FALSE(makePath(folder / "file/d"));
}

TEST(Files, ACopyIsKeptUnderTheFirstFreeName) {
  const TempFolder folder;
  EXPECT_FALSE(keepCopy(folder / "config.ini"));
  writeFile(folder / "config.ini", "old");
  // Unusual rights, so that the check below can tell whether the copy takes them over.
  ASSERT_EQ(chmod((folder / "config.ini").c_str(), 0600), 0);
  writeFile(folder / "config.1.ini", "older");
  // config.1.ini is taken and must stay as it is, so the number goes up to 2.
  EXPECT_EQ(keepCopy(folder / "config.ini"), folder / "config.2.ini");
  EXPECT_EQ(readFile(folder / "config.1.ini") + readFile(folder / "config.2.ini"), "olderold");
  EXPECT_EQ(fs::status(folder / "config.2.ini").permissions(), fs::perms{0600});
}

TEST(BackgroundFile, WritesWithoutBeingAskedAndTellsThatItCant) {
  const TempFolder folder;
  // A file that doesn't exist is not created but makes the object unusable.
  EXPECT_FALSE(BackgroundFile(folder / "missing").isGood());
  writeFile(folder / "file", "a");
  BackgroundFile file(folder / "file");
  file.append(std::as_bytes(std::span("b", 1)));
  // Reads the file from outside, without calling finish(), to see that the text gets there by
  // itself.
  EXPECT_TRUE(waitUntil([&] { return readFile(folder / "file") == "ab"; }));
  file.append(std::as_bytes(std::span("c", 1)));
  // Waits for what is still pending, so the file can be compared right afterwards.
  file.finish();
  EXPECT_EQ(readFile(folder / "file"), "abc");
  EXPECT_TRUE(file.isGood());
}

class FolderWithFiles : public testing::Test {
 protected:
  FolderWithFiles() {
    fs::create_directories(folder / "source/b/c");
    fs::create_directory(folder / "source/empty");
    writeFile(folder / "source/a", std::string(10, 'a'));
    writeFile(folder / "source/b/c/d", std::string(100000, 'd'));
    // Leads back to the folder that contains source, so a walk that followed it would go round in
    // circles.
    fs::create_directory_symlink("..", folder / "source/up");
  }
  const TempFolder folder;
};

TEST_F(FolderWithFiles, RunForAllFilesStaysInTheFolderUnlessAskedTo) {
  const auto files = [&](bool recursive) {
    std::vector<std::string> found;
    runForAllFiles(
        folder / "source", [&](const std::string& path) { found.push_back(path); }, recursive);
    std::ranges::sort(found);
    return found;
  };
  // The link is reported like a file but not entered, in both modes.
  EXPECT_EQ(files(false), (std::vector{folder / "source/a", folder / "source/up"}));
  EXPECT_EQ(files(true), (std::vector{folder / "source/a", folder / "source/b/c/d", folder / "source/up"}));
}

TEST_F(FolderWithFiles, EachAnnouncedFolderIsClosedAgain) {
  struct Depth : IFileVisitor {
    void OnEntry(const std::string&, const std::string&, std::uint64_t, bool) override {}
    void OnFolderChange(const std::string& name) override {
      // The name ".." announces that a folder is left; other names announce that one is entered.
      depth += name == ".." ? -1 : 1;
      deepest = std::max(deepest, depth);
    }
    int depth = 0, deepest = 0;
  } depth;
  EXPECT_TRUE(visitFiles(depth, folder / "source"));
  EXPECT_EQ(depth.depth, 0);
  // The folder b and c within it make 2, as the starting folder itself is not announced.
  EXPECT_EQ(depth.deepest, 2);
  EXPECT_FALSE(visitFiles(depth, folder / "none"));
  EXPECT_EQ(measureFolder(folder / "source").bytes, 100010u);
  // The entries are a, b, c, d, empty and up. The link counts as an entry but adds no bytes to the
  // 10 + 100000.
  EXPECT_EQ(measureFolder(folder / "source").entries, 6u);
}

TEST_F(FolderWithFiles, CopiesAWholeFolderAndTellsItsFiles) {
  fs::remove(folder / "source/up");
  double progress = -1;
  const auto copied =
      copyFiles(folder / "source/", folder / "target/x/", [&](double done) { progress = done; });
  // Only files are listed; the empty folder is created but not told.
  ASSERT_EQ(copied.size(), 2u);
  for (const CopiedFile& file : copied) EXPECT_EQ(readFile(file.source), readFile(file.target));
  EXPECT_EQ(readFile(folder / "target/x/b/c/d").size(), 100000u);
  EXPECT_TRUE(fs::is_directory(folder / "target/x/empty"));
  // With two files the last report is 1 of 2, so a caller never hears of 1.
  EXPECT_EQ(progress, 0.5);
}

// The caller deletes the originals of all files that are reported as copied.
TEST_F(FolderWithFiles, ACopyThatFailsAnywhereTellsNoFile) {
  const auto copy = [&](const std::string& source, const std::string& target) {
    return copyFiles(source, target, [](double) {});
  };
  // Has no files to tell, but creates the target folder, which the link below needs.
  EXPECT_TRUE(copy(folder / "source/empty", folder / "target").empty());
  EXPECT_TRUE(copy(folder / "none", folder / "target").empty());
  EXPECT_TRUE(copy(folder / "source", folder / "source").empty());
  fs::remove(folder / "source/up");
  // Writing to the target's a now fails, so the result must be empty even if the other file could
  // be copied.
  fs::create_symlink("/dev/full", folder / "target/a");
  EXPECT_TRUE(copy(folder / "source", folder / "target").empty());
}

TEST(CompressedFile, GivesTheBufferBack) {
  for (const size_t size : {1, 100, 3'000'000}) {
    std::vector<unsigned char> buffer(size);
    // Gives bytes that vary, so that misplaced or repeated parts would be noticed.
    for (size_t i = 0; i < size; ++i) buffer[i] = (i * i >> 7) & 0xFF;
    std::stringstream file;
    EXPECT_TRUE(compressBufferToFile(file, buffer));
    EXPECT_EQ(compressedFileToBuffer(file), buffer) << size;
  }
  std::ofstream full("/dev/full");
  // The stream may take the data into its buffer without an error, so the failure may not show
  // until the flush.
  EXPECT_FALSE(compressBufferToFile(full, std::vector<unsigned char>(100)) && full.flush());
}

// A compressed file with `count` letters, whose stream ends with that kind of flush.
std::string compressedLetters(int storedLength, size_t count, int flush) {
  // Room for the stored length, the letters and 100 bytes more, so that a single call of deflate
  // is enough.
  std::string text(count, 'x'), file(sizeof storedLength + count + 100, '\0');
  std::memcpy(file.data(), &storedLength, sizeof storedLength);
  z_stream stream{};
  deflateInit(&stream, 9);
  stream.next_in = reinterpret_cast<unsigned char*>(text.data());
  stream.avail_in = unsigned(count);
  stream.next_out = reinterpret_cast<unsigned char*>(file.data()) + sizeof storedLength;
  stream.avail_out = unsigned(file.size() - sizeof storedLength);
  deflate(&stream, flush);
  // Cuts the file to the stored length field and the bytes that deflate produced.
  file.resize(sizeof storedLength + stream.total_out);
  deflateEnd(&stream);
  return file;
}

TEST(CompressedFile, GivesNothingUnlessTheStoredLengthComesOut) {
  const auto lengthOf = [](const std::string& content) {
    std::istringstream file(content);
    return compressedFileToBuffer(file).size();
  };
  const std::string whole = compressedLetters(1000, 1000, Z_FINISH);
  EXPECT_EQ(lengthOf(whole), 1000u);
  EXPECT_EQ(lengthOf(whole + "more"), 1000u);
  // A full flush puts out all letters but neither an end mark nor a checksum, and this is still
  // accepted because the length is right.
  EXPECT_EQ(lengthOf(compressedLetters(1000, 1000, Z_FULL_FLUSH)), 1000u);
  EXPECT_EQ(lengthOf(compressedLetters(999, 1000, Z_FINISH)), 0u);
  // A length that the stream can't fill must give nothing, and so must a negative one.
  EXPECT_EQ(lengthOf(compressedLetters(INT_MAX, 1000, Z_FINISH)), 0u);
  EXPECT_EQ(lengthOf(compressedLetters(-1, 1000, Z_FINISH)), 0u);
  EXPECT_EQ(lengthOf(whole.substr(0, 10)), 0u);
  // Shorter than the length field itself.
  EXPECT_EQ(lengthOf(whole.substr(0, 3)), 0u);
  std::string damaged = whole;
  // The last byte belongs to the checksum, so the letters come out right and the buffer must be
  // refused all the same.
  damaged.back() ^= 1;
  EXPECT_EQ(lengthOf(damaged), 0u);
}

TEST(PartialFile, ReadsAFileThroughASmallWindow) {
  const TempFolder folder;
  std::string content;
  for (int i = 0; i < 1000; ++i) content += char('a' + i * i % 26);
  writeFile(folder / "large", content);

  constexpr size_t record = 20;
  // 64 is not a multiple of 20, so some records cross the window's end and have to be moved or
  // read again by update().
  PartialFile file(folder / "large", 64, record);
  std::string read;
  // The update comes before each test of finished(), as it refills the window after advance().
  for (file.update(); !file.finished(); file.update()) {
    EXPECT_EQ(file.getOffsetInFile(), read.size());
    const std::span<const char> unread = file.unread();
    // A whole record must be available at once, except at the end of the file, where the rest is
    // enough.
    ASSERT_GE(unread.size(), std::min(record, content.size() - read.size()));
    const size_t taken = std::min(record, unread.size());
    read.append(unread.data(), taken);
    file.advance(taken);
  }
  EXPECT_EQ(read, content);

  const PartialFile missing(folder / "none", 64, record);
  EXPECT_FALSE(missing.good());
  // A missing file counts as finished, so a loop like the one above ends at once.
  EXPECT_TRUE(missing.finished());
}

TEST(HexDump, PadsItsLastLine) {
  std::ostringstream out;
  // The 17 shows that the stream is back to decimal; in hex it would appear as 11.
  hex_dump(out, "01234567A\0\x7F", 11, true) << 17;
  EXPECT_EQ(out.str(),
            "30 31 32 33 34 35 36 37  | 01234567\n"
            "41 00 7f                 | A..\n17");
  out.str("");
  // A null pointer writes nothing, whatever the length says.
  hex_dump(out, nullptr, 3, true);
  hex_dump(out, "A", 1, false);
  EXPECT_EQ(out.str(), "41 \n");
}

TEST(FileSearch, StopsAtTheGivenDepth) {
  const TempFolder folder;
  makePath(folder / "a/b");
  writeFile(folder / "a/b/wanted", "");
  // The result is the folder that holds the file. The starting folder counts as the first level,
  // so a/b is the third and out of reach with a depth of 2.
  EXPECT_EQ(FileSearch("wanted", folder.path(), 3), folder / "a/b");
  EXPECT_FALSE(FileSearch("wanted", folder.path(), 2));
}

}  // namespace
