/*
 * Opens markup pages in an AMLBox on three screen shapes and checks that no text is cut off and
 * that rows get the right height. open loads the page, draw gives a picture of it, and
 * countCutPixels compares two such pictures, with the texts clipped and unclipped. It changes the
 * texts for good, so their positions must be checked before it is called.
 */
#include "dialogs/markup/AMLBox.h"
#include "gui/elements/widgets/BeautifulGUIButton.h"
#include "gui/elements/widgets/BeautifulGUIImage.h"
#include "support/Elements.h"
#include "support/Pictures.h"
#include "support/TempFolder.h"
#include "support/TestApp.h"

namespace {

using irr::core::dimension2du;
using irr::core::position2di;
using irr::core::recti;
using irr::video::IImage;

// Markup pages on screens of three shapes.
class MarkupPictures : public testing::TestWithParam<dimension2du> {
 protected:
  AMLBox* open(const std::string& file, const AMLGUIElement::Ids& ids,
               const AMLGUIElement::NavButtons* buttons) {
    auto* box = new AMLBox(&app, ids, buttons, "", 1, 1, L"OK", -1, true);
    EXPECT_TRUE(box->gotoFile(file));
    return box;
  }

  engine::Ref<IImage> draw() {
    return drawFrame(app.device.get(), app.getSkin().getColor("bg"), [&] { env->drawAll(); });
  }

  // Draws the texts without clipping, and counts the pixels that change: those that are cut off otherwise.
  int countCutPixels(const AMLBox* box) {
    // The normal picture has to be taken first, as the loop changes the page.
    const auto page = draw();
    for (auto* text : findAll<BeautifulGUIText>(box)) {
      recti place = text->getRelativePosition();
      // Without more room on the right and below, a text that is larger than its own rectangle
      // would still end there, and the loss would go unnoticed.
      place.LowerRightCorner += position2di(20, 20);
      text->setRelativePosition(place);
      text->setNotClipped(true);
    }
    return countDifferences(*page, *draw());
  }

  TestApp app{createWindowDevice(GetParam().Width, GetParam().Height)};
  irr::gui::IGUIEnvironment* env = app.device->getGUIEnvironment();
};

TEST_P(MarkupPictures, TheLicenceIsReadWhole) {
  const AMLBox* box = open(app.getPath("media/eula.aml"), {4, 4, 10, -1}, nullptr);
  draw();
  // Without a scroll bar the pilot couldn't see that there is more text, so it must end on the page.
  const BeautifulGUIText* end = findAll<BeautifulGUIText>(box).back();
  // The engine cuts an element's clipping rectangle down to what its parents show. If it still
  // equals the position, the whole text is visible.
  EXPECT_TRUE(end->getAbsolutePosition() == end->getAbsoluteClippingRect());
  EXPECT_EQ(countCutPixels(box), 0);
}

TEST_P(MarkupPictures, ARowIsAsHighAsItsHighestPart) {
  const TempFolder folder;
  // The page names its pictures without a folder, so the icon must lie beside it.
  std::filesystem::copy_file(app.getPath("media/helpIcon.png"), folder / "help.png");
  writeFile(folder / "page.aml", R"(
    <aggregate>
      <link align="horizontal" space="child"><img src="help.png" space="0.1"/><text space="0.9">What it shows</text></link>
      <aggregate align="horizontal" space="child">
        <img src="help.png" space="0.15"/>
        <aggregate space="0.4">
          <text color="255,255,255" scale="1.4">Sensors</text>
          <text color="255,255,255">The program finds them in the network.</text>
        </aggregate>
        <aggregate space="0.4">
          <text color="255,255,255">Each of them has a name, a kind and an address. As soon as it sends data, all instruments that need them show them, and "n/A" goes away.</text>
        </aggregate>
      </aggregate>
      <text color="255,255,255">below</text>
    </aggregate>)");
  const int grey = app.getSkin().getButtonStyle("stdNormal");
  const AMLGUIElement::NavButtons buttons{{}, {}, {L"1", grey}, {L"-", grey}, {L"+", grey}, 0.05f, 4};
  const AMLBox* box =
      open(folder / "page.aml", {9, 4, 11, app.getSkin().getButtonStyle("lightNormal")}, &buttons);
  // The long text in the third column needs the most lines on the narrow screen. If the row took
  // its height from another part, the end of this text would be missing and counted here.
  EXPECT_EQ(countCutPixels(box), 0);
  // The first image and the first button belong to the link at the top of the page.
  const recti icon = findAll<BeautifulGUIImage>(box).at(0)->getAbsolutePosition();
  const recti link = findAll<BeautifulGUIButton>(box).at(0)->getAbsolutePosition();
  EXPECT_NEAR(icon.getWidth(), 0.1 * link.getWidth(), 2);
  // The icon is as high as it is wide, so the link's height equals the icon's width when the icon,
  // and not the text beside it, decides the row. The two pixels allow for rounding.
  EXPECT_NEAR(link.getHeight(), icon.getWidth(), 2);
}

INSTANTIATE_TEST_SUITE_P(Screens, MarkupPictures,
                         testing::Values(dimension2du(1280, 720), dimension2du(800, 480),
                                         dimension2du(480, 800)),
                         [](const auto& screen) {
                           // The name becomes part of the test's name, where GoogleTest allows
                           // letters, digits and underscores.
                           return std::to_string(screen.param.Width) + "x" +
                                  std::to_string(screen.param.Height);
                         });

}  // namespace
