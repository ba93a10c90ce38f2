/*
 * Exercises the services that the panel manager offers to panels: messages, separators and shared
 * render targets. The first two are judged by pixels of a frame drawn on a page of one colour, the
 * last by the pointers returned and by the driver's count of textures. Messages and texture
 * requests are told apart by the address of whoever makes them, for which the fixture keeps two
 * integers.
 */
#include <algorithm>
#include <functional>
#include <set>

#include "core/time/Timing.h"
#include "panels/PanelManager.h"
#include "support/Devices.h"
#include "support/PanelApp.h"
#include "support/Pictures.h"

namespace {

class PanelPictures : public testing::Test {
 protected:
  static constexpr int page = 0x40465B;

  engine::Ref<irr::video::IImage> frame(const std::function<void()>& draw) {
    return drawFrame(app.device.get(), irr::video::SColor(0xFF000000 | page), draw);
  }
  // Counts the pixels of pure black, in which a message's letters are drawn. The loops take the
  // window's size of 800 by 480 for granted.
  static int countBlack(const irr::video::IImage& image) {
    int count = 0;
    for (int y = 0; y < 480; ++y)
      for (int x = 0; x < 800; ++x) count += pixel(image, x, y) == 0;
    return count;
  }

  PanelApp app{createWindowDevice(800, 480)};
  PanelMessages& messages = app.panels.getMessages();
  // Only the addresses matter; the values are not read.
  int owner = 0, other = 0;
};

TEST_F(PanelPictures, TheHighestLevelColoursTheMessages) {
  app.load("");
  const std::pair<IMessages::MESSAGECOLOR, int> colours[] = {{IMessages::MC_GREEN, 0x00FF00},
                                                             {IMessages::MC_GREY, 0xC8C8C8},
                                                             {IMessages::MC_YELLOW, 0xFFFF00},
                                                             {IMessages::MC_RED, 0xFF0000}};
  // The first message stays green while the second takes each level in turn, so a box in another
  // colour shows that the second one outranks green.
  for (const auto& [level, colour] : colours) {
    messages.setMessage(&owner, "Map options stored", IMessages::MC_GREEN, -1);
    messages.setMessage(&other, "Traffic within 2 NM", level, -1);
    const auto image = frame([&] { app.panels.RenderAfterGUI(); });
    const irr::core::recti box = paintedArea(*image, page);
    EXPECT_TRUE(shows(*image, {{box.UpperLeftCorner.X, box.UpperLeftCorner.Y, colour}}, 3));
    EXPECT_GT(countBlack(*image), 300);
    EXPECT_NEAR(box.getCenter().X, 400, 3);
    // At least the height of a button stays free between the message and the lower limit.
    EXPECT_LE(box.LowerRightCorner.Y, PanelApp::lowerLimit - app.screen.recommendedButtonHeight);
  }
}

TEST_F(PanelPictures, AMessageFadesAwayWithinASecondAfterItsEnd) {
  app.load("");
  messages.setMessage(&owner, "Data update ready", IMessages::MC_RED, -1);
  const auto draw = [&] { return frame([&] { app.panels.RenderAfterGUI(); }); };
  // The corner has to be found while the message is still whole, as it is the pixel watched during
  // the fade.
  const irr::core::vector2di corner = paintedArea(*draw(), page).UpperLeftCorner;
  messages.removeMessage(&owner);
  std::vector<int> reds;
  // Takes a sample about every 36 ms, plus the time for drawing, until a tenth of a second after
  // the fade must be over. Shifting by 16 bits leaves the red part, which falls from 255 for the
  // message to 64 for the page.
  for (const double begin = getSecs(); getSecs() - begin < 1.1; delay(36))
    reds.push_back(pixel(*draw(), corner.X, corner.Y) >> 16);
  EXPECT_TRUE(std::ranges::is_sorted(reds, std::greater()));
  // More than five different values prove a gradual fade. A message that vanished at once would
  // give only two, and would still be sorted.
  EXPECT_GT(std::set(reds.begin(), reds.end()).size(), 5);
  EXPECT_EQ(reds.back(), page >> 16);
}

TEST_F(PanelPictures, SeparatorsStandOnlyBetweenPanels) {
  app.load("");
  const irr::video::SColor white(0xFFFFFFFF);
  // A panel that fills the whole area between the limits has no neighbour, so none of its four
  // edges gets a line.
  const auto whole = frame([&] {
    app.panels.drawPanelSeparator({0, PanelApp::upperLimit, 800, PanelApp::lowerLimit}, white);
  });
  EXPECT_TRUE(shows(*whole, {{0, 200, page}, {799, 200, page}, {400, 40, page}, {400, 440, page}}));
  const auto inner = frame([&] { app.panels.drawPanelSeparator({100, 100, 300, 200}, white); });
  // The lines lie just outside the panel, in column 300 and row 200, so the painted area ends one
  // pixel further than the rectangle.
  EXPECT_EQ(paintedArea(*inner, page), irr::core::recti(100, 100, 301, 201));
}

TEST_F(PanelPictures, RenderTargetsAreSharedByThoseThatAreNeverDrawnTogether) {
  SharedRenderTargets& targets = app.panels.getRenderTargets();
  irr::video::IVideoDriver* driver = app.device->getVideoDriver();
  const irr::u32 texturesBefore = driver->getTextureCount();
  irr::video::ITexture* first = targets.requestTexture(&owner, 0, 64);
  ASSERT_TRUE(first);
  // The second argument tells when a texture is drawn. A request with another number and another
  // owner can share the first texture.
  EXPECT_EQ(targets.requestTexture(&other, 1, 64), first);
  // Number 0 is taken in the first texture, so the first of these needs a new one. The second
  // would be its owner's second request in the first texture and joins the new one instead. The
  // third differs in size and gets its own, which makes three.
  irr::video::ITexture* const others[] = {targets.requestTexture(&other, 0, 64),
                                          targets.requestTexture(&owner, 2, 64),
                                          targets.requestTexture(&messages, 3, 128)};
  EXPECT_NE(others[0], first);
  EXPECT_EQ(others[1], others[0]);
  EXPECT_NE(others[2], first);
  EXPECT_EQ(driver->getTextureCount(), texturesBefore + 3);

  // This owner holds the texture under 0 and not under 1, so the call must change nothing. If it
  // dropped the other owner's request 1, the next call would leave the texture without any
  // request.
  targets.removeRequest(first, &owner, 1);
  targets.removeRequest(first, &owner, 0);
  EXPECT_EQ(targets.requestTexture(&owner, 0, 64), first);
  // The texture goes with its last request: after both removals the count is one lower.
  targets.removeRequest(first, &owner, 0);
  targets.removeRequest(first, &other, 1);
  EXPECT_EQ(driver->getTextureCount(), texturesBefore + 2);
}

}  // namespace
