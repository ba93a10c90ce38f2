/*
 * Changes the order and pages of panels in an ini configuration in memory and compares the outcome
 * as one line of names and page numbers. Whatever the change, sections must be numbered from P0
 * without gaps, and pages from 0 without an empty one between them.
 */
#include <gtest/gtest.h>

#include "core/ini/IniFile.h"
#include "panels/setup/StoredPanels.h"

namespace {

// Each panel's name and page, from the lowest to the uppermost.
std::string describe(StoredPanels& panels) {
  // Relies on gapless sections: a missing one would show up as a page number without a name.
  std::string text;
  for (int panel = 0; panel < panels.getCount(); ++panel)
    text += panels.getConfig().get(StoredPanels::getSection(panel), "Name") +
            std::to_string(panels.getPage(panel)) + " ";
  return text;
}

TEST(StoredPanels, LeaveNeitherEmptyPagesNorGapsInTheirNumbers) {
  const struct {
    std::function<void(StoredPanels&)> change;
    const char* result;
  } cases[] = {
      {[](StoredPanels& panels) { panels.moveToNextPage(0); }, "a1 b0 c1 d2 "},
      {[](StoredPanels& panels) { panels.moveToNextPage(3); }, "a0 b0 c1 d2 "},
      {[](StoredPanels& panels) { panels.moveToPreviousPage(0); }, "a0 b1 c2 d3 "},
      {[](StoredPanels& panels) { panels.moveToPreviousPage(2); }, "a0 b0 c0 d1 "},
      {[](StoredPanels& panels) { panels.moveToPreviousPage(3); }, "a0 b0 c1 d1 "},
      {[](StoredPanels& panels) { panels.remove(0); }, "b0 c1 d2 "},
      {[](StoredPanels& panels) { panels.remove(2); }, "a0 b0 d1 "},
      {[](StoredPanels& panels) { EXPECT_EQ(panels.moveToTop(0), 3); }, "b0 c1 d2 a0 "},
  };
  // Each case starts from a0 b0 c1 d2, as a missing Page counts as 0. Moving c back, for example,
  // empties page 1, so d slides from 2 to 1.
  for (const auto& expected : cases) {
    IniFile config;
    config.setFromString(
        "PanelCount = 4\n[P0]\nName = a\n[P1]\nName = b\n[P2]\nName = c\nPage = 1\nPortrait = 1\n"
        "[P3]\nName = d\nPage = 2\n");
    StoredPanels panels(config, {800, 0, 440, false});
    expected.change(panels);
    EXPECT_EQ(describe(panels), expected.result);
  }
}

TEST(StoredPanels, CloseTheGapsOfAFileWrittenByHand) {
  IniFile config;
  // Three sections exist despite the huge count. They keep the order of their numbers, 0, 3 and
  // 1999999999, and become 0, 1 and 2.
  config.setFromString("PanelCount = 2000000000\n[P1999999999]\nName = c\n[P3]\nName = b\n[P0]\nName = a\n");
  StoredPanels panels(config, {800, 0, 440, false});
  EXPECT_EQ(describe(panels), "a0 b0 c0 ");
}

}  // namespace
