/*
 * Puts single elements on the root of a GUI environment, draws the whole environment and measures
 * which pixels differ from the page. Panes, bars, pictures and texts are checked by that area
 * alone, also after their texture, place, text or colour changes.
 */
#include "gui/elements/containers/AggregateGUIElement.h"
#include "gui/elements/scrolling/ScrollBar.h"
#include "gui/elements/widgets/BeautifulGUIImage.h"
#include "gui/elements/widgets/BeautifulGUIText.h"
#include "support/Devices.h"
#include "support/Pictures.h"
#include "support/TestGui.h"

namespace {

using engine::adopt;
using irr::core::recti;
using irr::video::SColor;

constexpr int page = 0x102030;

class ElementPictures : public testing::Test {
 protected:
  // Bounds everything that is visible on the screen, so an element from an earlier step counts too
  // unless it has been removed or has the page's colour.
  recti painted() {
    return paintedArea(*drawFrame(device.get(), SColor(0xFF000000 | page), [&] { env->drawAll(); }), page);
  }

  engine::Ref<irr::IrrlichtDevice> device = createWindowDevice(800, 480);
  TestGui gui{device.get()};
  irr::gui::IGUIEnvironment* env = &gui.getEnvironment();
  irr::gui::IGUIElement* root = env->getRootGUIElement();
};

TEST_F(ElementPictures, PanesAndBarsFillTheirPlace) {
  const recti place(100, 100, 300, 220);
  for (const int look : {3, 6, 9}) {
    const auto pane = adopt(new AggregateGUIElement(env, 1, 1, 1, 1, false, true, false, {}, {}, false, look,
                                                    nullptr, root, place));
    EXPECT_EQ(painted(), place) << look;
    // The root holds a reference of its own, so letting go of ours would leave the pane on the
    // screen, and it would count in the next round.
    pane->remove();
  }
  for (const int look : {1, 10}) {
    const auto bar = adopt(new ScrollBar(env, 1, false, look, nullptr, root, place));
    EXPECT_EQ(painted(), place) << look;
    bar->remove();
  }
}

TEST_F(ElementPictures, APictureIsFittedInOrStretched) {
  irr::video::ITexture* wide = addTexture(device->getVideoDriver(), "wide", {{0xFFFFFFFF, 0xFFFFFFFF}}, 64);
  irr::video::ITexture* square = addTexture(device->getVideoDriver(), "square", {{0xFFFFFFFF}}, 64);
  const recti place(100, 100, 200, 200);
  for (const bool isFitted : {true, false}) {
    const auto image = adopt(new BeautifulGUIImage(&gui.getDrawer(), wide, env, 1, isFitted, -1, 0xFFFFFFFF,
                                                   nullptr, root, place));
    // The wide texture is twice as wide as high. Fitted into 100 x 100 it becomes 100 x 50,
    // centred from 125 to 175; stretched it fills the place.
    EXPECT_EQ(painted(), isFitted ? recti(100, 125, 200, 175) : place);
    image->setTexture(square);
    EXPECT_EQ(painted(), place);
    image->setRelativePosition(recti(-50, 100, 50, 200));
    EXPECT_EQ(painted(), recti(0, 100, 50, 200)) << "half of it is out of view";
    image->setTexture(nullptr);
    // With no pixel painted the area is turned inside out, so its width is negative.
    EXPECT_LT(painted().getWidth(), 0) << "nothing to draw";
    image->remove();
  }
}

TEST_F(ElementPictures, ATextFollowsItsChanges) {
  const auto text = adopt(new BeautifulGUIText(L"Heading", 0xFFFF0000, 0, nullptr, false, true, env, 1, -1, 1,
                                               nullptr, root, recti(0, 0, 800, 100)));
  const int width = painted().getWidth();
  text->setText(L"Heading Heading");
  // The longer text has a space between its two words, hence the 10 pixels of room.
  EXPECT_NEAR(painted().getWidth(), 2 * width, 10);
  text->setColor(0xFF000000 | page);
  EXPECT_LE(painted().getWidth(), 0);

  // The first text is still there but has the page's colour, so only the large one is measured. At
  // twice the scale it is about twice as wide, and its middle lies at half of the 800 pixels.
  const auto large = adopt(new BeautifulGUIText(L"Heading", 0xFFFF0000, 0, nullptr, true, true, env, 1, -1, 2,
                                                nullptr, root, recti(0, 0, 800, 100)));
  const recti centred = painted();
  EXPECT_NEAR(centred.getWidth(), 2 * width, 4);
  EXPECT_NEAR(centred.getCenter().X, 400, 3);
}

}  // namespace
