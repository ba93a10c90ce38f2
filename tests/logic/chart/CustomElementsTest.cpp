/*
 * Adds, replaces and deletes the pilot's own elements and checks that memory, name search, cells
 * and files agree. These elements have negative indices, counted down from -1 without gaps, and
 * the file of each bears its index, as in e-3.ini. Tests name elements by single letters and write
 * the expected state as a string in the order of the indices. contents() builds that string from
 * the chart, and expectAlsoAfterRestart() compares it before and after the files are loaded anew.
 */
#include <gtest/gtest.h>

#include "SmallElements.h"
#include "chart/elements/ElementTypes.h"
#include "core/ini/IniFile.h"
#include "support/TestChart.h"

namespace fs = std::filesystem;

namespace {

class CustomElementsTest : public testing::Test {
 protected:
  // The place of the element with that letter.
  static ChartPosition placeOf(char letter) { return {letter - 'A' + 0.25, 49.25}; }
  static IniFile formOf(char letter) {
    IniFile form;
    waypointAt({letter}, placeOf(letter)).writeToIni(form);
    return form;
  }
  void add(const std::string& letters) {
    for (const char letter : letters) chart->addCustomChartElementFromIni(formOf(letter));
  }
  std::string path(const std::string& name) const { return chart.setup.customFolder + name; }

  // The letters in the order of their indices. Each must be found by its name and at its place, and no other.
  std::string contents() {
    std::string letters;
    for (int index = -1; index >= -chart->getCustomElementCount(); --index)
      letters += chart->getChartElement(index)->getIndicatedLabel(false, nullptr);
    for (const char letter : std::string("ABCDE")) {
      std::vector<int> expected;
      // The letter at place 1 of the string has index -2. For a letter that is not in it the list
      // stays empty, so leftovers of a deleted or replaced element are noticed.
      if (letters.find(letter) != std::string::npos) expected.push_back(-1 - int(letters.find(letter)));
      EXPECT_EQ(chart->getMatchingChartElements({letter}, 9), expected) << letter;
      std::vector<int> filed;
      // Each letter lies in the middle of a leaf of its own, so there is just one.
      const int leaf = chart->getOverlappingLeaves(placeOf(letter), placeOf(letter)).at(0);
      for (const AreaEntry& entry : chart->getArea(leaf)->getEntries()) filed.push_back(entry.index);
      EXPECT_EQ(filed, expected) << letter;
    }
    return letters;
  }
  void expectAlsoAfterRestart(const std::string& letters) {
    EXPECT_EQ(contents(), letters);
    chart.reload();
    EXPECT_EQ(contents(), letters);
  }

  TestChart chart = TestChart::empty();
};

}  // namespace

TEST_F(CustomElementsTest, AreAddedChangedAndRemovedForGood) {
  add("AB");
  EXPECT_EQ(chart->addCustomChartElementFromIni(formOf('C')), -3);
  EXPECT_EQ(IniFile(path("e-3.ini")).get("", "Ident"), "C");
  expectAlsoAfterRestart("ABC");
  EXPECT_TRUE(chart->setCustomChartElementFromIni(formOf('D'), -2));
  expectAlsoAfterRestart("ADC");
  EXPECT_EQ(chart.host.indexChanges, 0);
  // The last element, C at -3, takes the freed place -1, and D keeps -2. So a deletion counts as a
  // change of indices, while additions and replacements do not.
  EXPECT_TRUE(chart->deleteCustomChartElement(-1));
  expectAlsoAfterRestart("CD");
  EXPECT_TRUE(chart->deleteCustomChartElement(-2));
  expectAlsoAfterRestart("C");
  EXPECT_EQ(chart.host.indexChanges, 2);
  // Three additions, one replacement and two deletions.
  EXPECT_EQ(chart.host.customChanges, 6);
  EXPECT_TRUE(chart.host.told.empty());
}

TEST_F(CustomElementsTest, ABlankBeforeItsNameHidesNoElement) {
  IniFile form = formOf('A');
  form.set("", "Ident", " A");
  EXPECT_EQ(chart->addCustomChartElementFromIni(form), -1);
  EXPECT_EQ(chart->getMatchingChartElements("A", 9), std::vector{-1});
}

TEST_F(CustomElementsTest, EachTypeIsThereAfterARestart) {
  for (int type = 0; type < IChartElement::typeCount; ++type)
    chart->addCustomChartElement(*createChartElement(IChartElement::Type(type)));
  chart.reload();
  ASSERT_EQ(chart->getCustomElementCount(), 10);
  for (int type = 0; type < 10; ++type) EXPECT_EQ(chart->getChartElement(-1 - type)->getType(), type);
}

TEST_F(CustomElementsTest, AnIndexOrAFormThatIsOfNoUseChangesNothing) {
  add("A");
  for (const int index : {0, -3, INT_MIN})
    EXPECT_FALSE(chart->setCustomChartElementFromIni(formOf('B'), index));
  for (const int index : {0, -2}) EXPECT_FALSE(chart->deleteCustomChartElement(index));
  IniFile form = formOf('B');
  form.set("", "Type", "CASTLE");
  EXPECT_FALSE(chart->setCustomChartElementFromIni(form, -1));
  // 0 says that nothing was added, as custom indices start at -1.
  EXPECT_EQ(chart->addCustomChartElementFromIni(form), 0);
  EXPECT_EQ(std::distance(fs::directory_iterator(path("")), {}), 1);
  expectAlsoAfterRestart("A");
}

TEST_F(CustomElementsTest, WhatTheDiskRefusesIsToldAndChangesNothing) {
  add("AB");
  fs::rename(path(""), chart.folder / "away");
  // A file now bears the name of the folder, so nothing can be written or removed in it. The
  // elements in memory must stay as they were.
  writeFile(chart.folder / "customElements", "no folder");
  EXPECT_EQ(chart->addCustomChartElementFromIni(formOf('C')), 0);
  EXPECT_FALSE(chart->setCustomChartElementFromIni(formOf('C'), -1));
  EXPECT_FALSE(chart->deleteCustomChartElement(-1));
  EXPECT_EQ(chart.host.told.size(), 3u);
  EXPECT_EQ(chart.host.indexChanges, 0);
  EXPECT_EQ(contents(), "AB");
}

TEST_F(CustomElementsTest, FilesBehindAGapComeBackOnceItIsFilled) {
  add("ABCD");
  // Loading stops at the first missing number. Filling it brings C and D back at once, even before
  // the restart, and at their old indices.
  fs::remove(path("e-2.ini"));
  chart.reload();
  EXPECT_EQ(contents(), "A");
  EXPECT_EQ(chart->addCustomChartElementFromIni(formOf('E')), -2);
  expectAlsoAfterRestart("AECD");
}

TEST_F(CustomElementsTest, ADamagedFileIsToldAndPutAsideAndNeverOverwritten) {
  add("ABC");
  // With no more than a name it counts as damaged. The first name for putting it aside is taken,
  // so it has to get a numbered one.
  writeFile(path("e-2.ini"), "Ident = half");
  writeFile(path("e-2.ini.damaged"), "an earlier one");
  chart.reload();
  ASSERT_EQ(chart.host.told.size(), 1u);
  EXPECT_NE(chart.host.told[0].find(L"e-2.ini"), std::wstring::npos);
  add("D");
  expectAlsoAfterRestart("ADC");
  EXPECT_EQ(readFile(path("e-2.ini.damaged")), "an earlier one");
  EXPECT_EQ(readFile(path("e-2.ini.damaged2")), "Ident = half");
}
