/*
 * Checks the viewer of the manual: its history of pages, scrolling with a finger and tapping
 * links. The pages are written to a temporary folder, and each page behind a link contains its own
 * number, so getText() tells which link was hit. Tapped links open with the next frame, which is
 * why getText() draws before it reads.
 */
#include <gtest/gtest.h>

#include "dialogs/hypertext/HypertextElement.h"
#include "support/Devices.h"
#include "support/Finger.h"
#include "support/TinyFont.h"

using irr::core::recti;

namespace {

class HypertextElementTest : public testing::Test {
 protected:
  HypertextElementTest() {
    // The tiny font gives the rows a known height, on which the pixel sums below rest.
    viewer->setFlexibleFont(&font.get());
    // 12 links, each 32 pixels high. The page below the buttons shows 196 pixels from row 102 on.
    links = "\\R";
    for (int i = 0; i < 12; ++i) {
      const std::string number = std::to_string(i);
      if (i > 0) links += '\\';
      links += link("page" + number);
      writeFile(folder / ("page" + number), text(number));
    }
    links += "\\n";
    writeFile(folder / "links", links);
  }

  static std::string link(const std::string& page) { return "\\L\"" + page + "\"\\\\T\"AAAA\"\\n\\n"; }
  static std::string text(const std::string& words) { return "\\T\"" + words + "\"\\n"; }

  void drawFrame() { device->getGUIEnvironment()->drawAll(); }
  // The text of a page that has only one.
  std::string getText() {
    drawFrame();  // opens the page of a link that was tapped in the frame before
    drawFrame();
    const std::string html = viewer->toHTML("");
    // The text begins on the line after the body's opening tag.
    const size_t begin = html.find('\n', html.find("<body")) + 1;
    return html.substr(begin, html.find("</body>") - begin);
  }
  void press(int button) { tap(device.get(), *(viewer->getChildren().begin() + button)); }

  std::string links;
  TempFolder folder;
  engine::Ref<irr::IrrlichtDevice> device = createNullDevice(800, 480);
  TinyFont font{device.get()};
  engine::Ref<HypertextElement> viewer = engine::adopt(
      new HypertextElement(device.get(), recti(100, 50, 500, 300), {60, 50}, folder.path().string(),
                           device->getGUIEnvironment()->getRootGUIElement()));
  Finger finger{device.get()};
};

TEST_F(HypertextElementTest, GoesThroughThePages) {
  enum { BACK, FORWARD };
  // The missing page doesn't enter the history: further down, "forward" leads from page1 straight
  // to page2.
  for (const char* page : {"page0", "page1", "missing", "page2"}) viewer->gotoFile(page);
  EXPECT_EQ(getText(), "2");
  press(FORWARD);
  EXPECT_EQ(getText(), "2");
  press(BACK);
  press(BACK);
  // The third step back finds no earlier page and stays at the first.
  press(BACK);
  EXPECT_EQ(getText(), "0");
  press(FORWARD);
  EXPECT_EQ(getText(), "1");
  viewer->gotoFile("page1");  // this page is open already, so "forward" stays possible
  press(FORWARD);
  EXPECT_EQ(getText(), "2");

  press(BACK);
  // Opening a page after going back drops the pages that lay ahead, so "forward" no longer leads
  // to page2.
  viewer->gotoFile("page3");
  press(FORWARD);
  EXPECT_EQ(getText(), "3");
  press(BACK);
  EXPECT_EQ(getText(), "1");
}

TEST_F(HypertextElementTest, AFingerScrollsAndTaps) {
  const auto open = [this] {
    viewer->gotoFile("links");
    drawFrame();
  };
  const auto push = [this](int from, int to) {
    finger.press(300, from);
    finger.move(300, to);
    finger.lift();
  };
  open();
  // The finger is 98 pixels below the view's top, and 98 / 32 gives link 3.
  push(200, 195);  // 3 percent of the view: the finger trembled, and the page with it
  EXPECT_EQ(getText(), "3");

  open();
  push(200, 188);  // 6 percent
  push(250, 112);
  // The page of links is still open, so pushing it has followed no link.
  EXPECT_EQ(getText().find("<table"), 0u);
  // With 160 pixels gone by, the tap is at 170 of the page, and link 5 covers 160 to 191.
  finger.tap(300, 102 + 10);
  EXPECT_EQ(getText(), "5") << "160 pixels of the page went by, 150 of them with the fingers";

  open();
  push(280, -2000);
  // The view ends at 102 + 196 = 298, so this is its last row.
  finger.tap(300, 297);
  EXPECT_EQ(getText(), "11") << "the page's end stays at the view's";

  open();
  push(110, 2000);
  finger.tap(300, 103);
  EXPECT_EQ(getText(), "0");

  open();
  finger.press(300, 110);
  finger.move(300, 80);  // onto the buttons
  finger.lift();
  EXPECT_EQ(getText().find("<table"), 0u);
}

TEST_F(HypertextElementTest, AnUpdatedPageStaysWhereItWasScrolledTo) {
  viewer->setHTI(links);
  drawFrame();
  finger.press(300, 280);
  finger.move(300, -2000);
  finger.lift();
  viewer->updateHTI(links);
  drawFrame();
  // Back at the top, this row would show link 6, as 195 / 32 is just above 6.
  finger.tap(300, 297);
  EXPECT_EQ(getText(), "11");
}

}  // namespace
