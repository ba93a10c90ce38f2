/*
 * Checks which rows of a panel remain free when panels added after it on the same page cover parts
 * of it. Each case builds a page anew, with the asked panel at rows 100 to 200.
 */
#include <gtest/gtest.h>

#include "panels/manager/PanelPages.h"

namespace {

using irr::core::recti;

// The least a panel needs in order to be created.
struct Panel : IPanel {
  void render(recti) override {}
  std::string getName() const override { return ""; }
};

TEST(PanelPages, RowsThatLaterPanelsLeaveFree) {
  struct Case {
    const char* what;
    std::vector<recti> covers;
    int top, bottom;
  };
  const std::vector<Case> cases = {
      {"nothing above it", {}, 100, 200},
      {"its upper 30 %", {{0, 100, 100, 130}}, 130, 200},
      {"its lower end", {{0, 180, 100, 200}}, 100, 180},
      {"the middle, the lower band on a tie", {{0, 140, 100, 160}}, 160, 200},
      {"two", {{0, 100, 100, 110}, {40, 110, 60, 140}}, 140, 200},
      {"another column", {{60, 100, 100, 130}}, 100, 200},
      {"only touching", {{0, 50, 100, 100}}, 100, 200},
      {"reaching far below it", {{0, 130, 100, 900}}, 100, 130},
  };
  for (const Case& c : cases) {
    PanelPages pages;
    pages.add({std::make_unique<Panel>(), {0, 0, 100, 900}, 0, "P0"});  // lies below it
    pages.add({std::make_unique<Panel>(), {0, 100, 100, 200}, 0, "P1"});
    // This points to the panel itself, which stays in place when more are added.
    const IPanel* panel = pages.getAll().back().panel.get();
    pages.add({std::make_unique<Panel>(), {0, 0, 100, 900}, 1, "P2"});  // on another page
    for (const recti& place : c.covers) pages.add({std::make_unique<Panel>(), place, 0, "P3"});
    int top = 0, bottom = 0;
    // Only covers across column 50 count. With 140 to 160 covered, both bands have 40 rows and the
    // lower wins.
    pages.getFreeRows(top, bottom, panel, 50);
    EXPECT_EQ(std::pair(top, bottom), std::pair(c.top, c.bottom)) << c.what;
  }
}

}  // namespace
