/*
 * Checks the index from names to integer values: search by the beginning of a name with a limit on
 * the matches, the same search in plain letters, removal, and merging from files. Most tests
 * insert a few names and compare the values found, in order. The file tests go through merge,
 * which writes hand-made bytes to a temporary folder and loads them into an index that may already
 * hold names.
 */
#include <gtest/gtest.h>

#include "chart/files/BinaryFile.h"
#include "chart/names/NameIndex.h"
#include "chart/names/PlainSpellings.h"
#include "support/Bytes.h"
#include "support/TempFolder.h"

namespace {

using Values = std::vector<int>;

// Adds the names of a file; each value is raised by 100. True if the file was complete.
bool merge(NameIndex& trie, const Bytes& content) {
  const TempFolder folder;
  writeFile(folder / "names", {reinterpret_cast<const char*>(content.data()), content.size()});
  BinaryFile file(folder / "names");
  // The shift shows that the function given to mergeLoad is applied to the values read: 3 in the
  // file becomes 103 in the index.
  trie.mergeLoad(file, [](int value) { return value + 100; });
  // Asked after loading, so that whatever went wrong while reading counts.
  return file.isSound();
}

// "B" has 3; "A" has 1 and 4; "AX" has 2.
const Bytes nodeB = image('B', 0, 1, 1, 3);
// A node is its number of children, each child as a letter and a node, then the number of values
// in the whole branch, the number of its own values, and these values. "A" has one child, "X"; its
// branch holds 3 values, of which 2 are its own, 1 and 4. The root ends with 4 in all and 0 of its
// own.
const Bytes threeNames = image(2) + nodeB + image('A', 1, 'X', 0, 1, 1, 2, 3, 2, 1, 4) + image(4, 0);

}  // namespace

TEST(NameIndex, TooManyMatchesLeaveOnlyTheExactOnes) {
  NameIndex trie;
  for (const auto& [name, value] :
       {std::pair{"EDDS", 7}, {"EDDF", 5}, {"ED", 1}, {"E\xC4", 9}, {"EZ", 8}, {"ed", 2}})
    trie.insert(name, value);
  // Five names begin with "E", just as many as allowed; "ed" differs in case. The expected order
  // is that of the names, with the byte C4 after Z.
  EXPECT_EQ(trie.getMatching("E", 5), Values({1, 5, 7, 8, 9}));
  // Three names begin with "ED", one too many, so only "ED" itself remains. With "EDD" and a limit
  // of 1 nothing is left, as no name is exactly that.
  EXPECT_EQ(trie.getMatching("ED", 2), Values{1});
  EXPECT_EQ(trie.getMatching("EDD", 2), Values({5, 7}));
  EXPECT_EQ(trie.getMatching("EDD", 1), Values());
  EXPECT_EQ(trie.getMatching("EDX", 9), Values());
}

TEST(NameIndex, PlainSpellingsHaveALimitOfTheirOwn) {
  NameIndex trie;
  for (const auto& [name, value] : {std::pair{"ÉVE", 1},
                                    {"éVE", 2},
                                    {"éVEN", 3},
                                    {"EVEREST", 4},
                                    {"EVERÉ", 5},
                                    {"EVIL", 6},
                                    {"EVORA", 7},
                                    {"ÖL", 8}})
    trie.insert(name, value);
  EXPECT_EQ(trie.getMatching("EV", 4), Values({4, 5, 6, 7}));
  // Four names match "EV" as written and three more only in plain letters. Together they exceed 4,
  // but each group is counted by itself.
  EXPECT_EQ(trie.getMatchingPlainly("EV", 4), Values({1, 2, 3}));
  EXPECT_EQ(trie.getMatchingPlainly("EV", 3), Values()) << "the four others are left out, too";
  EXPECT_EQ(trie.getMatchingPlainly("ÉV", 3), Values({1, 2, 3})) << "those four weren't asked for";
  EXPECT_EQ(trie.getMatchingPlainly("ÉV", 2), Values());
  // Both names are exactly "EVE" in plain letters, and exact matches stay even if they outnumber
  // the limit.
  EXPECT_EQ(trie.getMatchingPlainly("EVE", 1), Values({1, 2}));
  EXPECT_EQ(trie.getMatchingPlainly("OEL", 1), Values{8});
  // "ÖL" is indexed as "OL" and as "OEL"; removal has to clear both.
  trie.removeElement(8);
  for (const char* spelling : {"OL", "OEL"}) EXPECT_EQ(trie.getMatchingPlainly(spelling, 1), Values());
}

TEST(NameIndex, NamesAreSpelledInPlainLetters) {
  using Spellings = std::vector<std::string>;
  // An umlaut becomes its base letter or that letter with an E. One choice holds for the whole
  // name, so two umlauts give two spellings, not four. A combining mark counts like the composed
  // letter, while ×, ÷ and Cyrillic stay as they are.
  for (const auto& [name, spellings] : {std::pair{"ÀÅãÇèïÑ ÐØÝÿÞþß", Spellings{"AAACEIN DOYYTHTHSS"}},
                                        {"ĀąĆčďĐđĒěĜģĤħĨĮ", {"AACCDDDEEGGHHII"}},
                                        {"İıĲĳĴĶĸĹŁłŃŉŊŌőŒœ", {"IIIJIJJKKLLLNNNOOOEOE"}},
                                        {"ŔřŚšŢŧŨųŴŶŸŹžſ", {"RRSSTTUUWYYZZS"}},
                                        {"ÆæȘț", {"AEAEST"}},
                                        {"MÜNCHöSTER", {"MUNCHOSTER", "MUENCHOESTER"}},
                                        {"U\u0308E\u0301", {"UE", "UEE"}},
                                        {"A×B÷C Я", {"A×B÷C Я"}}})
    EXPECT_EQ(listPlainSpellings(name), spellings);
}

TEST(NameIndex, AValueIsRemovedUnderAllItsNames) {
  NameIndex trie;
  for (const auto& [name, value] : {std::pair{"A", 1}, {"AB", 1}, {"AB", 2}, {"AB", 1}})
    trie.insert(name, value);
  trie.removeElement(1);
  EXPECT_FALSE(trie.isElement("A"));
  // "A" has lost its only value and is no longer listed, though it still leads to "AB".
  EXPECT_EQ(trie.createIdentifierList("-"), std::vector<std::string>{"-AB"});
  EXPECT_EQ(trie.getMatching("", 1), Values{2});
}

TEST(NameIndex, FilesAreMergedNameByName) {
  NameIndex trie;
  EXPECT_TRUE(merge(trie, threeNames));
  EXPECT_TRUE(merge(trie, image(1, 'A', 0, 1, 1, 9, 1, 0)));
  EXPECT_TRUE(merge(trie, image(0, 0, 0)));
  // A node's own values come before those of its children, and children go by letter: "A" with
  // 101, 104 and the later 109, then "AX", then "B", although "B" comes first in the file.
  EXPECT_EQ(trie.getAllElements(), Values({101, 104, 109, 102, 103}));
}

TEST(NameIndex, ReadingStopsAtTheDamage) {
  // There are more than enough zeros to close all 600 levels, so it is the depth that stops the
  // reading, not the end of the file.
  Bytes bottomless;
  for (int depth = 0; depth < 600; ++depth) bottomless = bottomless + image(1, 'A');
  for (int depth = 0; depth <= 600; ++depth) bottomless = bottomless + image(0, 0, 0);
  for (const Bytes& damage : {image(INT_MAX, 0, 0), image(-1, 0, 0), image(0, 0, INT_MAX, 5),
                              image(0, 0, -1, 5), image(0, 1, 2, 5), bottomless}) {
    NameIndex trie;
    // "B" is complete before the damage under "C" begins, so its value is kept.
    EXPECT_FALSE(merge(trie, image(2) + nodeB + image('C') + damage));
    EXPECT_EQ(trie.getAllElements(), Values{103});
  }
}
