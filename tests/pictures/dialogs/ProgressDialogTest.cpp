/*
 * Draws a progress dialog at one half and checks the colours of its bar, its button and its wheel.
 * The app keeps a picture of every frame for this.
 */
#include "core/time/Timing.h"
#include "dialogs/ProgressDialog.h"
#include "support/Pictures.h"
#include "support/TestApp.h"

namespace {

struct FilmedApp : TestApp {
  FilmedApp() : TestApp(createWindowDevice(800, 480)) {}
  void endFrame() override {
    // Grabbed before the base class ends the frame.
    frame = engine::adopt(engine::grabFrame(device->getVideoDriver()));
    TestApp::endFrame();
  }
  engine::Ref<irr::video::IImage> frame;
};

TEST(ProgressDialogPicture, ShowsHowFarTheWorkIs) {
  FilmedApp app;
  ProgressDialog dialog(&app);
  dialog.setGUIVisible(true);
  delay(60);
  dialog.renderAll(L"Preparing charts", 0.5);

  constexpr int done = 0xC8C8C8, black = 0, red = 0xBD2115;
  const int barY = 279, buttonY = 375;
  // Half of the work puts the bar's edge at 400, between the second and third points.
  EXPECT_TRUE(
      shows(*app.frame, {{220, barY, done}, {390, barY, done}, {410, barY, black}, {320, buttonY, red}}, 3));
  int wheel = 0;
  for (int y = 225; y < 255; ++y)
    for (int x = 385; x < 415; ++x) wheel += pixel(*app.frame, x, y) > 0x404040;
  EXPECT_GT(wheel, 100);
}

}  // namespace
