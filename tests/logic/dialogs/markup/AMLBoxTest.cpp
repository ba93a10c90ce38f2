/*
 * Opens an AML box in a test app and works it as a pilot would, by taps and the back key. The
 * first test turns the screen while the box is open, then checks the place of the close button and
 * that the button works. The second follows a link and goes back. A call of drawAll() stands for a
 * frame; it comes before a place is read or tapped, and after closing, so that removed elements
 * are gone.
 */
#include <gtest/gtest.h>

#include "dialogs/markup/AMLBox.h"
#include "support/Elements.h"
#include "support/Finger.h"
#include "support/TempFolder.h"
#include "support/TestApp.h"

namespace {

using irr::core::dimension2du;
using irr::core::recti;
using Texts = std::vector<std::wstring>;

class AMLBoxTest : public testing::Test {
 protected:
  static constexpr int closeId = 3;

  AMLBox* open(float share) {
    return new AMLBox(&app, {4, 4, 10, -1}, nullptr, "", share, share, L"OK", closeId, true);
  }
  irr::gui::IGUIElement* getCloseButton() {
    return env->getRootGUIElement()->getElementFromId(closeId, true);
  }
  // The driver's size and the app's parameters are both new before the frame is drawn, so that
  // frame sees no mixture of the old and the new screen.
  void turnScreen(const dimension2du& size) {
    app.device->getVideoDriver()->OnResize(size);
    app.parameters = calculateScreenDependentParams(size);
    env->drawAll();
  }

  TestApp app{createNullDevice(1280, 720)};
  irr::gui::IGUIEnvironment* env = app.device->getGUIEnvironment();
};

TEST_F(AMLBoxTest, CanBeClosedOnEveryScreen) {
  // The button is half as wide as the box: 640 of 1280 pixels, or 320 if the box has half the
  // screen. It ends 10 pixels above the box's lower edge. Its height is the same on 480 by 800 as
  // on 800 by 480.
  const struct {
    float share;
    dimension2du screen;
    recti button;
  } cases[] = {
      {1, {1280, 720}, {320, 663, 960, 710}},
      {0.5f, {1280, 720}, {480, 483, 800, 530}},
      {1, {480, 800}, {120, 759, 360, 790}},
      {1, {800, 480}, {200, 439, 600, 470}},
  };
  for (const auto& c : cases) {
    // The size isn't put back between the cases, so the last box is opened on the upright screen
    // and then turned.
    open(c.share)->setCode("<text>a</text>");
    env->drawAll();
    turnScreen(c.screen);
    EXPECT_TRUE(getCloseButton()->getAbsolutePosition() == c.button) << c.screen.Width << ' ' << c.share;
    tap(app.device.get(), getCloseButton());
    env->drawAll();
    EXPECT_TRUE(env->getRootGUIElement()->getChildren().getSize() <= 1)
        << "more than the removed elements' keeper";
  }
}

TEST_F(AMLBoxTest, TheBackKeyShowsThePageBefore) {
  const TempFolder folder;
  writeFile(folder / "first.aml", R"(<link href="second.aml"><text>first</text></link>)");
  writeFile(folder / "second.aml", "<text>second</text>");
  AMLBox* box = open(1);
  box->gotoFile(folder / "first.aml");
  env->drawAll();
  tap(app.device.get(), 640, 300);
  EXPECT_EQ(getTexts(box), Texts{L"second"});
  // The second press finds no page before the first one; the box must then stay as it is.
  for (int i = 0; i < 2; ++i) {
    env->drawAll();
    pressKey(app.device.get(), irr::KEY_BROWSER_BACK);
    EXPECT_EQ(getTexts(box), Texts{L"first"});
  }
}

}  // namespace
