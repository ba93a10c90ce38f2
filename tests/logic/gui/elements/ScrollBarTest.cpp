/*
 * Moves a scroll bar by touch and wheel and checks its position, from 0 to 1, and what the linked
 * content is told. The fixture installs a skin with an extension for scroll bars, from which the
 * length of the thumb follows, so a distance in pixels can be turned into a position. The last
 * test checks that a link ends when either side is linked elsewhere or destroyed.
 */
#include <gtest/gtest.h>

#include "gui/draw/Drawer2D.h"
#include "gui/elements/scrolling/IScrollable.h"
#include "gui/elements/scrolling/ScrollBar.h"
#include "gui/elements/scrolling/ScrollBarSkinExtension.h"
#include "support/Devices.h"
#include "support/Finger.h"

using engine::adopt;

namespace {

// A scrollable content that records the positions it's told and asks for wheel steps of 0.1.
// getBar shows the link as the base class keeps it.
struct Content : IScrollable {
  void OnScrollBarChanged(ScrollBar* bar) override { seen.push_back(bar->getPos()); }
  float getScrollStepSize() const override { return 0.1f; }
  ScrollBar* getBar() const { return scrollBar; }

  std::vector<float> seen;
};

class ScrollBarTest : public testing::Test {
 protected:
  ScrollBarTest() {
    using irr::gui::IGUISkin;
    const auto skin =
        adopt(new IExtendableSkin(adopt(environment->createSkin(irr::gui::EGST_WINDOWS_CLASSIC)), &drawer));
    const ScrollBarSkinExtension::Colours colours{0xFFFFFFFF, 0xFF000000};
    skin->registerExtension(std::make_unique<ScrollBarSkinExtension>(skin.get(), colours, 0.1f, 0.3f), 1);
    environment->setSkin(skin.get());
    // 300 pixels long: the thumb is 90 of them, and travels 210.
    bar = adopt(new ScrollBar(environment, 1, false, 1, nullptr, environment->getRootGUIElement(),
                              irr::core::recti(0, 100, 30, 400)));
  }
  ~ScrollBarTest() override {
    // The environment outlives the drawer.
    environment->setSkin(adopt(environment->createSkin(irr::gui::EGST_WINDOWS_CLASSIC)).get());
  }

  engine::Ref<irr::IrrlichtDevice> device = createNullDevice(1280, 720);
  irr::gui::IGUIEnvironment* environment = device->getGUIEnvironment();
  Drawer2D drawer{device.get()};
  engine::Ref<ScrollBar> bar;
  Finger finger{device.get()};
};

TEST_F(ScrollBarTest, FollowsTheFinger) {
  Content content;
  bar->linkToScrollable(&content);

  // The thumb covers 100 to 190 at first, so this takes hold of it just above its lower end. 21
  // pixels down are 21 / 210 = 0.1.
  finger.press(15, 189);
  finger.move(15, 210);
  EXPECT_FLOAT_EQ(bar->getPos(), 0.1f);
  // A thumb that's held follows a finger that leaves the bar, as far as the track goes.
  finger.move(600, 700);
  EXPECT_EQ(bar->getPos(), 1);
  // Back at the place of the press the position is 0 again: the way beyond the end hasn't shifted
  // the finger's hold on the thumb.
  finger.move(15, 189);
  finger.lift();
  EXPECT_EQ(bar->getPos(), 0);

  // The thumb's middle goes where the track is tapped, but the track can't be pushed.
  finger.press(15, 250);
  finger.move(15, 300);
  EXPECT_EQ(bar->getPos(), 0);
  finger.lift();
  // The place of lifting counts: 300 is 200 below the bar's upper end, and half the thumb is 45.
  EXPECT_FLOAT_EQ(bar->getPos(), (200 - 45) / 210.0f);
  // One entry for each change. The press and the move on the track changed nothing, so nothing was
  // told.
  EXPECT_EQ(content.seen, (std::vector<float>{0.1f, 1, 0, bar->getPos()}));
}

TEST_F(ScrollBarTest, WheelTakesTheContentsSteps) {
  bar->setPos(0.5f, false);
  finger.turnWheel(15, 150, -1);
  // Without a content, a step is 0.25.
  EXPECT_FLOAT_EQ(bar->getPos(), 0.75f);
  Content content;
  bar->linkToScrollable(&content);
  finger.turnWheel(15, 150, 1);
  EXPECT_FLOAT_EQ(bar->getPos(), 0.65f);
  finger.turnWheel(15, 150, 10);
  // Ten steps of 0.1 would lead to -0.35.
  EXPECT_EQ(bar->getPos(), 0);
}

TEST_F(ScrollBarTest, LinksEndOnBothSides) {
  Content first;
  {
    Content second;
    bar->linkToScrollable(&first);
    // A bar has one content at a time, so linking the second must also clear the first one's
    // pointer, even though the link is made from the content's side.
    second.linkToScrollBar(bar.get());
    EXPECT_EQ(first.getBar(), nullptr);
    EXPECT_EQ(second.getBar(), bar.get());
  }
  bar->setPos(1, true);  // no listener hears of this change

  first.linkToScrollBar(bar.get());
  bar->remove();
  // The parent's reference went with remove, and this is the test's. The bar's end must clear the
  // pointer in the content that outlives it.
  bar = {};
  EXPECT_EQ(first.getBar(), nullptr);
}

}  // namespace
