#include <gtest/gtest.h>

#include "panels/setup/PanelGrip.h"

namespace {

const PanelPlace page(0, 40, 800, 440);

TEST(PanelGrip, DragsWhatTheFingerHasTakenHoldOf) {
  const PanelPlace panel(100, 100, 300, 200);
  constexpr double smallest = 20;
  const struct {
    ScreenPoint finger, way;
    PanelPlace result;
    bool isTap;
  } cases[] = {
      {{110, 110}, {10, 20}, {110, 120, 300, 200}, false},   // upper left corner
      {{290, 190}, {10, -20}, {100, 100, 310, 180}, false},  // lower right corner
      {{200, 110}, {10, -20}, {100, 80, 300, 200}, false},   // upper edge
      {{110, 150}, {500, 0}, {280, 100, 300, 200}, false},   // left edge, over the right one
      {{290, 150}, {-500, 0}, {100, 100, 120, 200}, false},
      {{170, 150}, {-200, 30}, {0, 130, 200, 230}, false},  // all of it, against the screen's edge
      {{170, 150}, {0, 320}, {100, 340, 300, 440}, false},  // and onto the menu bar
      {{200, 110}, {0, -100}, {100, 40, 300, 200}, false},
      {{200, 150}, {5, 2}, {100, 100, 300, 200}, true},  // a shaky tap on the centre
      {{200, 150}, {50, 0}, {150, 100, 350, 200}, false},
  };
  for (const auto& expected : cases) {
    SCOPED_TRACE(&expected - cases);
    PanelGrip grip(panel, expected.finger);
    const PanelPlace place = grip.follow(expected.finger + expected.way, smallest, page);
    EXPECT_EQ(place, expected.result);
    EXPECT_EQ(grip.isTap(), expected.isTap);
  }
}

TEST(PanelGrip, LeavesAPanelAsSmallAsItIs) {
  PanelGrip grip({100, 100, 110, 200}, {101, 150});
  EXPECT_EQ(grip.follow({106, 150}, 20, page), PanelPlace(100, 100, 110, 200));
  EXPECT_EQ(grip.follow({91, 150}, 20, page), PanelPlace(90, 100, 110, 200));
}

}  // namespace
