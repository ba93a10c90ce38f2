/*
 * Checks how ini text is parsed, held as sections of keys and values, written back and saved. Many
 * tests turn text into an IniFile with parsed() and compare toString(), which writes the sections
 * in byte order. Writing escapes what reading would otherwise drop or misread, so contents survive
 * the round trip. The tests with a TempFolder go through real files and look at what saving does
 * to them, also when it fails.
 */
#include <gtest/gtest.h>
#include <sys/stat.h>

#include <random>
#include <thread>

#include "core/ini/IniFile.h"
#include "core/ini/IniIterator.h"
#include "core/ini/SectionNumbers.h"
#include "support/TempFolder.h"

namespace {

IniFile parsed(const std::string& text) {
  IniFile file;
  file.setFromString(text);
  return file;
}

TEST(IniFile, ReadsWhatAPersonWrote) {
  // The global value keeps its trailing space, the second font replaces the first, and both [P2]
  // blocks end up in one section. A backslash before a space is an escape, while those in
  // C:\new\dir stay as they are.
  const IniFile file = parsed(
      "; remark\n"
      "  global\t =  1 \n"
      "\n"
      "[P2] not part of the name\n"
      "font = Ubuntu\\ (Regular)\n"
      "colour = #fff ; no remark\n"
      "path = C:\\new\\dir\n"
      "font = Roboto\n"
      "[P10]\n"
      "empty =\n"
      "[P2]\n"
      "last = x=y");
  EXPECT_EQ(file.get("", "global"), "1 ");
  EXPECT_EQ(file.get("P2", "font"), "Roboto");
  EXPECT_EQ(file.get("P2", "colour"), "#fff ; no remark");
  EXPECT_EQ(file.get("P2", "path"), "C:\\new\\dir");
  EXPECT_EQ(file.get("P2", "last"), "x=y");
  EXPECT_TRUE(file.isAvailable("P10", "empty"));
  EXPECT_EQ(parsed("font = Ubuntu\\ (Regular)").get("", "font"), "Ubuntu (Regular)");
}

TEST(IniFile, WritesInByteOrderWithTheGlobalKeysFirst) {
  IniFile file;
  // Byte order puts P10 before P2 and capitals before small letters.
  for (const char* section : {"P2", "a", "P10", "P1", "Z", ""}) file.set(section, "k", "a, b");
  EXPECT_EQ(file.toString(),
            "k = a,\\ b\n\n[P1]\nk = a,\\ b\n\n[P10]\nk = a,\\ b\n\n[P2]\nk = a,\\ b\n\n"
            "[Z]\nk = a,\\ b\n\n[a]\nk = a,\\ b\n\n");
}

TEST(IniFile, AnyContentSurvivesTheRoundTrip) {
  std::mt19937 random(1);
  const std::string alphabet = "ab0n \t\n\r#;\\[]=\xC3";
  const auto text = [&](size_t shortest) {
    std::string result(shortest + random() % 4, ' ');
    for (char& c : result) c = alphabet[random() % alphabet.size()];
    return result;
  };
  for (int round = 0; round < 2000; ++round) {
    IniFile file;
    // Keys have at least one character, since an entry with an empty key isn't read back.
    for (int i = 0; i < 5; ++i) file.set(text(0), text(1), text(0));
    const std::string written = file.toString();
    const IniFile read = parsed(written);
    ASSERT_EQ(read.toString(), written);
    // The fallback "missing" tells a lost key from one with an empty value.
    for (auto at = file.createNewIterator(); at->hasSection(); at->gotoNextSection())
      for (; at->hasValue(); at->gotoNextValue())
        ASSERT_EQ(read.get(at->getCurrentSection(), at->getCurrentKey(), "missing"), at->getCurrentValue())
            << written;
  }
}

TEST(IniFile, ReadsWhatAnEditorOnAnotherComputerMadeOfIt) {
  const std::string mark = "\xEF\xBB\xBF";
  // A carriage return before a line feed is dropped only where the other line ends have one too.
  // In "a = 1\r\n\n" the second line has none, so the one in the first line belongs to the value.
  const struct {
    std::string text;
    const char* content;
  } cases[] = {
      {mark + "a = 1\n[S]\nb = 2\n", "a = 1\n\n[S]\nb = 2\n\n"},
      {mark + "a = 1\r\n\r\n[S]\r\nb = 2\r\n\r\n", "a = 1\n\n[S]\nb = 2\n\n"},
      {"# remark\r\na = 1\r\nb = 2", "a = 1\nb = 2\n\n"},
      {"a = 1\r\r\n\r\n", "a = 1\r\n\n"},  // a carriage return within the value stays
      {"a = 1\r\n\n", "a = 1\r\n\n"},      // as this program saves it
      {"a = 1\n\r\nb = 2\r\n", "a = 1\nb = 2\r\n\n"},
  };
  for (const auto& expected : cases)
    EXPECT_EQ(parsed(expected.text).toString(), expected.content) << testing::PrintToString(expected.text);
}

TEST(IniFile, AnEmptyKeyLeavesTheOthersWhole) {
  IniFile file = parsed("a = 1");
  file.set("", "", "lost");
  EXPECT_EQ(parsed(file.toString()).toString(), "a = 1\n\n");
}

TEST(IniFile, OnlyReadersThatMayChangeItInsertMissingKeys) {
  IniFile file;
  const IniFile& constant = file;
  const std::string fallback = "default";
  EXPECT_EQ(constant.get("S", "k"), "");
  // The fallback comes back by reference, not as a copy, so a caller has to keep it alive while
  // using the result.
  EXPECT_EQ(&constant.get("S", "k", fallback), &fallback);
  EXPECT_EQ(file.toString(), "");
  EXPECT_EQ(file.get("S", "k"), "");
  EXPECT_EQ(file.toString(), "[S]\nk = \n\n");
}

TEST(IniFile, MovesAndRemovesSections) {
  IniFile file = parsed("[F0]\na = 0\nold = 0\n[F1]\na = 1\n");
  // The target is replaced, not merged: its key "old" is gone.
  file.moveSection("F1", "F0");
  EXPECT_EQ(file.toString(), "[F0]\na = 1\n\n");
  file.moveSection("F0", "F0");
  EXPECT_EQ(file.toString(), "[F0]\na = 1\n\n");
  // F1 no longer exists, so this empties F0 but leaves its header. Below, removing a value from
  // the unknown F2 likewise creates that section.
  file.moveSection("F1", "F0");
  EXPECT_EQ(file.toString(), "[F0]\n\n");
  file.removeSection("F0");
  file.removeValue("F2", "a");
  EXPECT_EQ(file.toString(), "[F2]\n\n");
}

TEST(IniFile, ReadersSeeTheOldOrTheNewFileButNeverAPart) {
  const TempFolder folder;
  const std::string path = folder / "config.ini";
  IniFile files[2];
  for (int i = 0; i < 2000; ++i) files[i % 2].set("section" + std::to_string(i), "key", "value");
  ASSERT_TRUE(files[0].save(path));

  // Being declared last, the thread is joined before the files, the path and the folder go, even
  // if the assertion below ends the test early.
  std::jthread writer([&] {
    for (int i = 1; i <= 50; ++i) EXPECT_TRUE(files[i % 2].save(path));
  });
  for (int i = 0; i < 200; ++i) {
    const std::string seen = readFile(path);
    ASSERT_TRUE(seen == files[0].toString() || seen == files[1].toString());
  }
}

TEST(IniFile, SavingKeepsAccessRightsAndLinks) {
  const TempFolder folder;
  writeFile(folder / "real.ini", "old");
  ASSERT_EQ(chmod((folder / "real.ini").c_str(), 0640), 0);
  // The link's target is relative to the folder of the link, not to the current one.
  std::filesystem::create_symlink("real.ini", folder / "link.ini");

  ASSERT_TRUE(parsed("a = 1").save(folder / "link.ini"));
  EXPECT_EQ(readFile(folder / "real.ini"), "a = 1\n\n");
  EXPECT_TRUE(std::filesystem::is_symlink(folder / "link.ini"));
  EXPECT_EQ(std::filesystem::status(folder / "real.ini").permissions(), std::filesystem::perms{0640});
}

TEST(IniFile, AFailedSaveSaysSoAndLeavesNothingBehind) {
  const TempFolder folder;
  // A folder with something in it can't be replaced by a file. It is the one entry counted below,
  // so no temporary file may be left beside it.
  std::filesystem::create_directories(folder / "taken/by a folder");
  EXPECT_FALSE(parsed("a = 1").save(folder / "taken"));
  EXPECT_FALSE(parsed("a = 1").save(folder / "missing/config.ini"));
  const std::filesystem::directory_iterator entries(folder.path());
  EXPECT_EQ(std::distance(begin(entries), end(entries)), 1);
  EXPECT_EQ(IniFile(folder / "taken").toString(), "");
}

// A missing or empty file may be changed, but one that is there and can't be read may not, since
// saving would replace contents that were not seen.
TEST(IniFile, WhatCantBeReadIsNotOpenedToChange) {
  const TempFolder folder;
  EXPECT_TRUE(IniFile::openToChange(folder / "new.ini"));
  writeFile(folder / "empty.ini", "");
  EXPECT_TRUE(IniFile::openToChange(folder / "empty.ini"));
  writeFile(folder / "full.ini", "key = 1");
  EXPECT_EQ(IniFile::openToChange(folder / "full.ini")->get("", "key"), "1");
  EXPECT_FALSE(IniFile::openToChange(folder / ""));
  EXPECT_FALSE(IniFile::openToChange("/proc/self/mem"));  // opens, but its first byte can't be read
}

TEST(IniFile, TellsWhichSectionsAreThereUpToTheirCount) {
  // The count is an upper limit, not the number of sections: with 12, P2 and P11 give {2, 11},
  // sorted as numbers, and countSections gives 12. Names with a leading zero, with other
  // characters or with a number too large for an int are passed over.
  const struct {
    const char* text;
    std::vector<int> numbers;
  } cases[] = {
      {"Count = 3\n[P0]\na=\n[P1]\na=\n[P2]\na=", {0, 1, 2}},
      {"Count = 2\n[P0]\na=\n[P1]\na=\n[P2]\na=", {0, 1}},
      {"Count = 12\n[P11]\na=\n[P2]\na=", {2, 11}},
      {"Count = 2147483647\n[P1]\na=\n[Px9]\na=\n[P01]\na=\n[P]\na=", {1}},
      {"Count = 2000000000\n[P1999999999]\na=\n[P99999999999]\na=\n", {1999999999}},
      {"Count = -2\n[P0]\na=\n[P-3]\na=", {}},
      {"[P0]\na=", {}},
  };
  for (const auto& expected : cases) {
    EXPECT_EQ(getSectionNumbers(parsed(expected.text), "Count", "P"), expected.numbers) << expected.text;
    EXPECT_EQ(parsed(expected.text).countSections("Count", "P"),
              expected.numbers.empty() ? 0 : expected.numbers.back() + 1);
  }
}

TEST(IniFile, SavesUnderABareName) {
  const TempFolder folder;
  const auto before = std::filesystem::current_path();
  // A failed ASSERT before the old folder is restored would leave the whole process in this one,
  // hence EXPECT below.
  std::filesystem::current_path(folder.path());
  EXPECT_TRUE(parsed("a = 1").save("bare.ini"));
  std::filesystem::current_path(before);
  EXPECT_EQ(readFile(folder / "bare.ini"), "a = 1\n\n");
}

}  // namespace
