/*
 * Taps a dial before, during and after it is shown, and notes whether its settings open. The dial
 * takes the event each time, even where it opens nothing.
 */
#include <gtest/gtest.h>

#include "panels/dials/Altimeter.h"
#include "support/Finger.h"
#include "support/PanelApp.h"

namespace {

TEST(Altimeter, ATapOnTheDialOpensItsSettings) {
  PanelApp app{createNullDevice()};
  app.load("");
  Altimeter dial(&app);
  const auto tap = [&](int x, int y) {
    EXPECT_TRUE(dial.processEvent(mouseEvent(irr::EMIE_LMOUSE_LEFT_UP, x, y)));
    return app.takeCalls();
  };
  app.takeCalls();
  EXPECT_EQ(tap(0, 0), "") << "it isn't drawn yet";
  dial.render({100, 50, 500, 330});
  EXPECT_EQ(tap(300, 100), "altimeter ");
  // The dial is a square of 280 in the middle of the place, so its columns run from 160 to 440.
  EXPECT_EQ(tap(160, 330), "altimeter ");
  EXPECT_EQ(tap(150, 100), "") << "beside the dial";
  dial.OnPageChange();
  EXPECT_EQ(tap(300, 100), "");
}

}  // namespace
