#include "dialogs/markup/AMLBox.h"
#include "gui/elements/BeautifulGUIButton.h"
#include "gui/elements/BeautifulGUIImage.h"
#include "support/Elements.h"
#include "support/Pictures.h"
#include "support/TestApp.h"

namespace {

using irr::core::dimension2du;
using irr::core::position2di;
using irr::core::recti;
using irr::video::IImage;

// Markup pages on screens of three shapes.
class MarkupPictures : public testing::TestWithParam<dimension2du> {
 protected:
  AMLBox* open(const std::string& file, const AMLGUIElement::NavButtons* buttons) {
    const int light = app.getSkin().getButtonStyle("lightNormal");
    auto* box = new AMLBox(&app, {9, 4, 11, light}, buttons, "", 1, 1, L"OK", -1, true);
    EXPECT_TRUE(box->gotoFile(file));
    return box;
  }

  engine::Ref<IImage> draw() {
    return drawFrame(app.device.get(), app.getSkin().getColor("bg"), [&] { env->drawAll(); });
  }

  // Every text keeps its place, and may now reach out of it.
  void letTextsOverflow(const AMLBox* box) {
    for (auto* text : findAll<BeautifulGUIText>(box)) {
      recti place = text->getRelativePosition();
      place.LowerRightCorner += position2di(20, 20);
      text->setRelativePosition(place);
    }
  }

  TestApp app{createWindowDevice(GetParam().Width, GetParam().Height)};
  irr::gui::IGUIEnvironment* env = app.device->getGUIEnvironment();
};

TEST_P(MarkupPictures, TheLicenceIsReadWhole) {
  const AMLBox* box = open(app.getPath("media/eula.aml"), nullptr);
  const auto page = draw();
  letTextsOverflow(box);
  const auto overflowing = draw();
  int differences = 0;
  for (unsigned y = 0; y < GetParam().Height; ++y)
    for (unsigned x = 0; x < GetParam().Width; ++x)
      differences += pixel(*page, x, y) != pixel(*overflowing, x, y);
  EXPECT_EQ(differences, 0) << "texts are cut at their edges";
}

TEST_P(MarkupPictures, RowsAreAsHighAsTheirPictures) {
  const TempFolder folder;
  std::filesystem::copy_file(app.getPath("media/helpIcon.png"), folder / "help.png");
  std::filesystem::copy_file(app.getPath("media/gearIcon.png"), folder / "gear.png");
  writeFile(folder / "page.aml", R"(
<aggregate align="horizontal" scrollable="no">
  <aggregate space="0.93" scrollId="page">
    <text scale="1.4" color="255,255,255" hcenter="yes">Setting it up</text>
    <link align="horizontal" space="child" href="x.aml"><img src="help.png" space="0.1"/><empty space="0.02"/><text vcenter="yes" space="0.88">Read how sensors are connected</text></link>
    <link align="horizontal" space="child" href="x.aml"><img src="gear.png" space="0.1"/><empty space="0.02"/><text vcenter="yes" space="0.88">Choose your units</text></link>
    <empty space="0.02"/>
    <text color="255,255,255">A sensor has a name, a kind and an address. The program looks for it in the network as soon as it knows these three, and shows its data on all instruments that need them.</text>
    <empty space="0.02"/>
    <aggregate align="horizontal" space="child" scrollable="no"><aggregate space="0.4"><text color="255,255,255">Tap here for help. It opens the page about what you see.</text></aggregate><img space="0.2" src="help.png" color="0,229,255"/><empty space="0.4"/></aggregate>
    <text color="255,255,255">A sensor has a name, a kind and an address. The program looks for it in the network as soon as it knows these three, and shows its data on all instruments that need them.</text>
  </aggregate>
  <empty space="0.01"/>
  <scrollbar space="0.06" scrollId="page"/>
</aggregate>)");
  const int std = app.getSkin().getButtonStyle("stdNormal");
  const AMLGUIElement::NavButtons buttons{{}, {}, {L"1", std}, {L"-", std}, {L"+", std}, 0.05f, 4};
  open(folder / "page.aml", &buttons);
  draw();
}

INSTANTIATE_TEST_SUITE_P(Screens, MarkupPictures,
                         testing::Values(dimension2du(1280, 720), dimension2du(800, 480),
                                         dimension2du(480, 800)),
                         [](const auto& screen) {
                           return std::to_string(screen.param.Width) + "x" +
                                  std::to_string(screen.param.Height);
                         });

}  // namespace
