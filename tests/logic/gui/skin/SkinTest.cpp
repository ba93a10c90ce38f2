/*
 * Checks the skin's sizes, button styles, icons and colours against fixed numbers and against a
 * plain skin of the engine. The sizes are tested on screens of three resolutions, the rest on the
 * default null device through one TestGui for each test. Styles are reached in two steps, from a
 * name to an index and from the index to the style, and several tests rely on that.
 */
#include <gtest/gtest.h>

#include "gui/skin/Skin.h"
#include "support/Devices.h"
#include "support/TestGui.h"

namespace {

using irr::gui::EGUI_DEFAULT_COLOR;
using irr::video::SColor;

TEST(Skin, SizesFollowTheScreen) {
  struct Case {
    irr::core::dimension2du screen;
    int buttonWidth, buttonHeight, checkBox, textWidth, textHeight;
  };
  const auto device = createNullDevice();
  TestGui gui(device.get());
  for (const Case& expected :
       {Case{{800, 480}, 78, 30, 18, 400, 240}, Case{{1024, 600}, 99, 38, 22, 512, 300},
        Case{{1280, 800}, 128, 50, 30, 640, 400}}) {
    // The driver gets its new size before the skin is told, because the skin is expected to work
    // out its sizes from the screen. Message texts, for example, may take half of it: 400 x 240 on
    // 800 x 480.
    device->getVideoDriver()->OnResize(expected.screen);
    gui.getSkin().OnScreenChanged();
    const auto size = [&](irr::gui::EGUI_DEFAULT_SIZE which) { return gui.getSkin().getSize(which); };
    SCOPED_TRACE(expected.screen.Width);
    EXPECT_EQ(size(irr::gui::EGDS_BUTTON_WIDTH), expected.buttonWidth);
    EXPECT_EQ(size(irr::gui::EGDS_BUTTON_HEIGHT), expected.buttonHeight);
    EXPECT_EQ(size(irr::gui::EGDS_CHECK_BOX_WIDTH), expected.checkBox);
    EXPECT_EQ(size(irr::gui::EGDS_MESSAGE_BOX_MAX_TEXT_WIDTH), expected.textWidth);
    EXPECT_EQ(size(irr::gui::EGDS_MESSAGE_BOX_MAX_TEXT_HEIGHT), expected.textHeight);
  }
}

class SkinTest : public testing::Test {
 protected:
  engine::Ref<irr::IrrlichtDevice> device = createNullDevice();
  TestGui gui{device.get()};
  // Refers into gui, so it has to be declared after it: members are initialised in the order of
  // their declaration.
  Skin& skin = gui.getSkin();
};

TEST_F(SkinTest, NamesLeadToTheirNewestButtonStyle) {
  EXPECT_EQ(skin.getButtonStyle("stdNormal"), 24);
  EXPECT_EQ(skin.getButtonStyle("yellowVis"), 13);
  EXPECT_EQ(skin.getButtonStyle("renameTransparent"), 52);
  EXPECT_EQ(skin.getButtonStyle("Std"), -1);
  EXPECT_EQ(skin.getButtonStyleCount(), 53u);
  // A new style goes to the end, so its index is the old count, 53. The name then leads there,
  // while index 0 still gives the style it had.
  EXPECT_EQ(skin.addButtonStyle("blueVis", ButtonStyle()), 53);
  EXPECT_EQ(skin.getButtonStyle("blueVis"), 53);
  EXPECT_EQ(skin.getButtonStyle(0u).colours->front(), SColor(0xFF48A4FF));
}

// A picture that is missing would only show as an empty button.
TEST_F(SkinTest, EveryIconIsThere) {
  // The two names mark the ends of the range of styles with icons, so this loop depends on the
  // order in which the skin adds them. One style in between has no icon.
  for (int i = skin.getButtonStyle("sensorsNormal"); i <= skin.getButtonStyle("renameTransparent"); ++i) {
    const bool hasIcon = i != skin.getButtonStyle("intermediateNormal");
    EXPECT_EQ(skin.getButtonStyle(unsigned(i)).icon != nullptr, hasIcon) << i;
  }
}

TEST_F(SkinTest, UnknownColoursAreTheHighlight) {
  EXPECT_EQ(skin.getColor("bg"), SColor(0xFF40465B));
  EXPECT_EQ(skin.getColor("background"), SColor(0xFF545C78));
  skin.setColor("background", SColor(0xFF123456));
  EXPECT_EQ(skin.getColor("background"), SColor(0xFF123456));
}

TEST_F(SkinTest, TransparencyLeavesTheColoursAndBrightnessTheTransparency) {
  skin.setGUITransparency(128);
  // 128 is 0x80 and replaces the alpha; red, green and blue stay those of the background.
  EXPECT_EQ(skin.getColor(irr::gui::EGDC_EDITABLE), SColor(0x80545C78));
  const auto plain =
      engine::Ref<irr::gui::IGUISkin>::adopt(gui.getEnvironment().createSkin(irr::gui::EGST_WINDOWS_CLASSIC));
  const SColor engineColour = plain->getColor(irr::gui::EGDC_ACTIVE_CAPTION);
  skin.setGUIBrightness(0.5f);
  // Half the brightness halves red, green and blue of the engine's colour, rounded down, and
  // leaves the alpha at 0x80.
  EXPECT_EQ(skin.getColor(irr::gui::EGDC_ACTIVE_CAPTION),
            SColor(0x80, engineColour.getRed() / 2, engineColour.getGreen() / 2, engineColour.getBlue() / 2));
  // A hundredfold red has to stop at 255 instead of running over into a small number.
  skin.setGUIBrightness(100);
  EXPECT_EQ(skin.getColor(irr::gui::EGDC_3D_FACE).getRed(), 255u) << "too bright stays bright";
}

}  // namespace
