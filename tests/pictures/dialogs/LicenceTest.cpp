/*
 * Opens the licence page in a box on screens of three shapes, draws it, drags it upwards with a
 * finger and draws it again. Apart from opening the file nothing is compared, so the test is about
 * getting through the whole page without a failure.
 */
#include "dialogs/markup/AMLBox.h"
#include "support/Elements.h"
#include "support/Finger.h"
#include "support/Pictures.h"
#include "support/TestApp.h"

namespace {

using irr::core::dimension2du;
using irr::core::recti;

class LicencePage : public testing::TestWithParam<dimension2du> {
 protected:
  engine::Ref<irr::video::IImage> draw() {
    return drawFrame(app.device.get(), app.getSkin().getColor("bg"), [&] { env->drawAll(); });
  }

  TestApp app{createWindowDevice(GetParam().Width, GetParam().Height)};
  irr::gui::IGUIEnvironment* env = app.device->getGUIEnvironment();
};

TEST_P(LicencePage, IsReadToItsEnd) {
  auto* box = new AMLBox(&app, {4, 4, 10, -1}, nullptr, "", 1, 1, L"OK", -1, true);
  ASSERT_TRUE(box->gotoFile(app.getPath("media/eula.aml")));
  draw();
  Finger finger(app.device.get());
  // The drag goes from three quarters of the height to the top edge, 540 pixels on the 1280x720
  // screen.
  finger.press(GetParam().Width / 3, GetParam().Height * 3 / 4);
  finger.move(GetParam().Width / 3, 0);
  draw();
}

INSTANTIATE_TEST_SUITE_P(Screens, LicencePage,
                         testing::Values(dimension2du(1280, 720), dimension2du(800, 480),
                                         dimension2du(480, 800)),
                         [](const auto& screen) {
                           return std::to_string(screen.param.Width) + "x" +
                                  std::to_string(screen.param.Height);
                         });

}  // namespace
