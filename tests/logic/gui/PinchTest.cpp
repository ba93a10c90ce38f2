/*
 * Feeds one sequence of touches to a single Pinch and compares what it reports after each step.
 * The steps build on each other, so their order matters.
 */
#include <gtest/gtest.h>

#include "gui/input/Pinch.h"

TEST(Pinch, MeasuresTheFirstTwoFingersOnThePanelUnlessTheyBeginAtOnePoint) {
  using enum irr::ETOUCH_INPUT_EVENT;
  const struct {
    engine::TouchInput touch;
    Pinch::Change change;
    // The distance now divided by the one at the beginning: fingers at 0 and 50 begin with 50, and
    // (600, 800) is 1000 away, so 20. Fingers that begin at one point would divide by 0 and have
    // no spread.
    std::optional<double> spread;
    bool isMouseIgnored;
  } steps[] = {{{0, 100, 0, ETIE_PRESSED_DOWN}, Pinch::NONE, {}, false},
               {{1, 900, 0, ETIE_PRESSED_DOWN}, Pinch::NONE, {}, false},  // beside the panel
               {{1, 200, 0, ETIE_MOVED}, Pinch::NONE, {}, false},
               {{0, 0, 0, ETIE_MOVED}, Pinch::NONE, {}, false},
               {{1, 50, 0, ETIE_PRESSED_DOWN}, Pinch::BEGUN, 1, true},
               {{1, 600, 800, ETIE_MOVED}, Pinch::MOVED, 20, true},
               {{2, 9, 9, ETIE_PRESSED_DOWN}, Pinch::NONE, 20, true},
               {{1, 0, 0, ETIE_LEFT_UP}, Pinch::ENDED, {}, true},
               {{1, 0, 0, ETIE_PRESSED_DOWN}, Pinch::BEGUN, {}, true},
               {{1, 70, 0, ETIE_MOVED}, Pinch::MOVED, {}, true},
               {{0, 0, 0, ETIE_LEFT_UP}, Pinch::ENDED, {}, true},
               {{1, 70, 0, ETIE_LEFT_UP}, Pinch::NONE, {}, false}};
  Pinch pinch;
  for (const auto& step : steps) {
    SCOPED_TRACE(&step - steps);
    // The panel ends at x = 500. That matters for a press, but a finger measured already may leave
    // the panel.
    EXPECT_EQ(pinch.processTouch(step.touch, step.touch.X < 500), step.change);
    EXPECT_EQ(pinch.isActive() ? pinch.getSpread() : std::nullopt, step.spread);
    EXPECT_EQ(pinch.isMouseIgnored(), step.isMouseIgnored);
  }
}
