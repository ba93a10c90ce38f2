/*
 * Draws single parts of the skin or whole elements on an 800 x 480 device and checks colours and
 * painted areas. frame() with a function shows just what that function draws on the page colour;
 * without one it draws the whole GUI. Device, GUI and skin are made anew for each test, so added
 * styles and elements do not reach the next one. paintedArea() and whiteArea() turn a picture into
 * a rectangle that can be compared.
 */
#include "gui/skin/OutlineSkinExtension.h"
#include "gui/skin/Skin.h"
#include "support/Devices.h"
#include "support/Pictures.h"
#include "support/TestGui.h"

namespace {

using irr::core::position2di;
using irr::core::recti;
using irr::gui::IGUIButton;
using irr::video::IImage;
using irr::video::SColor;

constexpr int page = 0x102030;

class SkinPictures : public testing::Test {
 protected:
  engine::Ref<IImage> frame(const std::function<void()>& draw) {
    return drawFrame(device.get(), SColor(0xFF000000 | page), draw);
  }
  engine::Ref<IImage> frame() {
    return frame([&] { gui.getEnvironment().drawAll(); });
  }
  // The style is handed over as the element's id, which is where the skin reads a button's look
  // from. setID() therefore changes the style later.
  IGUIButton* addButton(const recti& place, int style, const wchar_t* text = L"") {
    return gui.getEnvironment().addButton(place, nullptr, style, text);
  }

  // The order of these three matters: the GUI is built on the device, and the skin is taken from
  // the GUI.
  engine::Ref<irr::IrrlichtDevice> device = createWindowDevice(800, 480);
  TestGui gui{device.get()};
  Skin& skin = gui.getSkin();
};

// The smallest rectangle with pixels brighter than any button.
recti whiteArea(const IImage& image, const recti& within) {
  // Starts inside out, so that the first point found sets all four edges. Without any such pixel
  // the width stays negative, which callers use as "nothing white".
  recti area(within.LowerRightCorner, within.UpperLeftCorner);
  for (int y = within.UpperLeftCorner.Y; y < within.LowerRightCorner.Y; ++y)
    for (int x = within.UpperLeftCorner.X; x < within.LowerRightCorner.X; ++x)
      if ((pixel(image, x, y) & 0xFF) > 0xB0) {
        // Both corners of the pixel go in because the lower right edge is exclusive: a single
        // pixel at (5, 7) gives (5, 7, 6, 8), one wide and one high.
        area.addInternalPoint(x, y);
        area.addInternalPoint(x + 1, y + 1);
      }
  return area;
}

TEST_F(SkinPictures, NinePatchesFillTheirRectangleOrReachRoundIt) {
  const recti place(100, 100, 200, 120);
  const NinePatch& button = *skin.getNinePatch("bNormal");
  EXPECT_EQ(paintedArea(*frame([&] { button.drawButton(place); }), page), place);
  // The rectangle is 20 high, and 0.18 * 20 = 3.6 is rounded to 4. With the last argument true the
  // corners lie outside, so the painted area grows to (96, 96, 204, 124).
  constexpr int corner = 4;  // 0.18 of the height
  EXPECT_EQ(paintedArea(*frame([&] { button.drawButton(place, nullptr, SColor(0xFFFFFFFF), true); }), page),
            recti(100 - corner, 100 - corner, 200 + corner, 120 + corner));
  // An unknown name gives null instead of a substitute.
  EXPECT_EQ(skin.getNinePatch("button"), nullptr);
}

TEST_F(SkinPictures, AButtonLooksAsItsNumberAndStateSay) {
  struct Case {
    int style;
    bool enabled, pressed;
    int colour;  // in its middle: 0xBD, pressed 0x80 of the style's tint
  };
  constexpr int blue = 2, darkYellow = 7, blueRow = 1;
  // Pressed blue is the normal one times 0x80 / 0xBD: 0x29 is 41, and 41 * 128 / 189 is about 28,
  // 0x1C. Disabled blue has half of each channel, while a blue row looks the same disabled. The
  // ids -1, 53 and 1000 fall back to the plain grey.
  const Case cases[] = {
      {blue, true, false, 0x296ABD},     {blue, false, false, 0x15355F},
      {blue, true, true, 0x1C4880},      {darkYellow, true, false, 0xA8A828},
      {-1, true, false, 0x474747},       {53, true, false, 0x474747},
      {1000, true, false, 0x474747},     {blueRow, true, false, 0x5555D6},
      {blueRow, false, false, 0x5555D6},
  };
  std::vector<Dot> middles;
  int y = 0;
  for (const Case& look : cases) {
    IGUIButton* button = addButton(recti(100, y, 200, y + 50), look.style);
    button->setEnabled(look.enabled);
    button->setPressed(look.pressed);
    middles.push_back({150, y + 25, look.colour});
    // Nine cases of 50 pixels fill 450 of the 480 lines; one more would no longer fit on the
    // screen.
    y += 50;
  }
  EXPECT_TRUE(shows(*frame(), middles, 2));
}

TEST_F(SkinPictures, AnIconIsFittedInAndMovesWithTheFinger) {
  const recti place(100, 100, 200, 150);
  IGUIButton* button = addButton(place, skin.getButtonStyle("menuStdRow"));
  // The new style keeps the icon but has a dark body, so that whiteArea() finds the icon alone.
  // The old id is read for its icon before setID() replaces it.
  button->setID(skin.addButtonStyle("dark", {.colours = {{0xFF202020, 0, 0, 0}},
                                             .icon = skin.getButtonStyle(unsigned(button->getID())).icon}));
  const recti icon = whiteArea(*frame(), place);
  EXPECT_EQ(icon.getCenter(), place.getCenter());
  EXPECT_NEAR(icon.getWidth(), 42 * 50 / 64, 2) << "42 pixels are left, of which the drawing takes 50 / 64";
  button->setPressed(true);
  EXPECT_EQ(whiteArea(*frame(), place), icon + position2di(1, 1));
}

TEST_F(SkinPictures, OnlyAButtonsOwnCaptionTakesItsStylesColour) {
  const int dark =
      skin.addButtonStyle("black on black", {.colours = {{0xFF000000, 0, 0, 0}}, .textColour = 0xFF000000});
  addButton(recti(0, 0, 100, 40), dark, L"HHH");
  addButton(recti(0, 50, 100, 90), dark);  // has no caption to colour
  // Comes after the black captions: a text colour left behind by them would make this text vanish
  // too.
  gui.getEnvironment().addStaticText(L"HHH", recti(0, 100, 100, 140));
  const auto image = frame();
  EXPECT_LE(whiteArea(*image, recti(0, 0, 100, 90)).getWidth(), 0);
  EXPECT_GT(whiteArea(*image, recti(0, 100, 100, 140)).getWidth(), 20);
}

TEST_F(SkinPictures, TheTickIsLeftOutWithItsBox) {
  const recti clip(100, 100, 200, 200);
  const auto isDrawnAt = [&](int x, int y) {
    const auto image = frame([&] {
      skin.drawIcon(nullptr, irr::gui::EGDI_CHECK_BOX_CHECKED, position2di(x, y), 0, 0, false, &clip);
    });
    // The tick is drawn whole or not at all. At (100, 200) the pixel looked at is (98, 203),
    // outside the clip and yet painted; the position alone decides, and the clip's edges count as
    // inside.
    return pixel(*image, x - 2, y + 3) != page;
  };
  EXPECT_TRUE(isDrawnAt(100, 200));
  EXPECT_TRUE(isDrawnAt(200, 100));
  EXPECT_FALSE(isDrawnAt(99, 150));
  EXPECT_FALSE(isDrawnAt(150, 201));
}

TEST_F(SkinPictures, AWindowHasARimAndOneShadow) {
  gui.getEnvironment().addWindow(recti(100, 100, 500, 400))->setDrawTitlebar(false);
  const auto image = frame();
  // A second shadow would leave 9 %: blue would be 4 instead of 14, which is more than the
  // tolerance of 8.
  const int shadowed = 0x05090E;  // 30 % of the page
  EXPECT_TRUE(shows(
      *image, {{300, 200, 0x283C4E}, {101, 250, 0x8B93AB}, {503, 250, shadowed}, {300, 403, shadowed}}, 8));
  EXPECT_EQ(paintedArea(*image, page).LowerRightCorner, position2di(507, 407));
}

TEST_F(SkinPictures, AnOutlineKeepsToItsClip) {
  auto* outline = dynamic_cast<OutlineSkinExtension*>(skin.getExtension("AggregatableSkin", 8));
  ASSERT_TRUE(outline);
  const recti clip(150, 0, 800, 480);
  const auto areaOf = [&](const recti& rect) {
    return paintedArea(*frame([&] { outline->drawSunkenPane(nullptr, rect, &clip); }), page);
  };
  // The left side is cut off at the clip's edge, x = 150. In the two cases below nothing is
  // painted, which paintedArea() reports as a negative width.
  EXPECT_EQ(areaOf(recti(100, 100, 200, 200)).UpperLeftCorner, position2di(150, 100));
  EXPECT_LT(areaOf(recti(100, 100, 140, 200)).getWidth(), 0) << "outside";
  EXPECT_LT(areaOf(recti(160, 100, 160, 200)).getWidth(), 0) << "without a width";
}

}  // namespace
