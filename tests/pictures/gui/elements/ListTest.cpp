/*
 * Draws a page with a scrolling list and a bar beside it and checks the pixels, on a wide and on a
 * tall screen. ListPage builds all elements in its constructor; draw() renders one frame into an
 * image and row() tells where a row's middle lies. The tests touch the same device through a
 * Finger and look at the next frame, so what a touch has done shows after another draw().
 */
#include "gui/ScreenParameters.h"
#include "gui/elements/containers/AggregateGUIElement.h"
#include "gui/elements/scrolling/ScrollBar.h"
#include "gui/elements/widgets/AggregatableGUIElementAdapter.h"
#include "gui/elements/widgets/BeautifulCheckBox.h"
#include "gui/elements/widgets/BeautifulGUIButton.h"
#include "gui/elements/widgets/BeautifulGUIImage.h"
#include "gui/elements/widgets/EmptyGUIElement.h"
#include "support/Devices.h"
#include "support/Finger.h"
#include "support/Paths.h"
#include "support/Pictures.h"
#include "support/TestGui.h"

namespace {

using engine::adopt;
using irr::core::recti;
using irr::video::IImage;
using irr::video::SColor;

constexpr int page = 0x283C4E;
const SColor white(0xFFFFFFFF);

// What the skin draws for elements with these ids.
enum Look { nothing = 4, highlight = 5, framedBar = 10 };

// A page as dialogs have it: a list with rows of all kinds of elements, and a bar beside it.
class ListPage {
 public:
  explicit ListPage(const irr::core::dimension2du& size)
      : device(createWindowDevice(size.Width, size.Height)), gui(device.get()) {
    const ScreenParameters screen = calculateScreenDependentParams(size);
    const int margin = screen.recommendedButtonHeight;
    place = recti(margin, margin, screen.screenWidth - margin, screen.screenHeight - margin);
    // A row's height as a share of the page's height, so that a row is as high as the recommended
    // button on either screen. row() multiplies it by the same height again.
    rowSpace = float(screen.recommendedButtonHeight) / place.getHeight();

    list =
        adopt(new AggregateGUIElement(env, 0.95f, 1, 0.95f, 1, false, false, true, {}, {}, false, nothing));
    // The bar gets a plain pointer to the list, which the page element below and the member `list`
    // hold on to.
    const auto bar = adopt(new ScrollBar(env, 0.05f, false, framedBar));
    bar->linkToScrollable(list.get());
    // The Ref ends with this statement. The element lives on as a child of the root element, from
    // where drawAll() reaches it.
    adopt(new AggregateGUIElement(env, 1, 1, 1, 1, false, true, false, {list, bar}, {}, false, nothing,
                                  nullptr, env->getRootGUIElement(), place));
    // Three rows for each of six names make 18 rows. The loop variable hides the member `device`,
    // but not inside icon(), which needs the member for its texture.
    for (const wchar_t* device :
         {L"GPS receiver", L"Air data", L"Traffic", L"Compass", L"Radio", L"Recorder"}) {
      addRow({icon("media/gearIcon.png"), text(device, 3), button(L"Edit")});
      addRow({text(L"Port", 1), addAggregatableEditBox(env, L"4000", 1, true, -1)});
      addRow({checkBox(L"Use serial port instead of UDP")});
    }
  }

  engine::Ref<IImage> draw() {
    return drawFrame(device.get(), SColor(0xFF000000 | page), [&] { env->drawAll(); });
  }
  // The places of the rows' middles, counted from the top.
  int row(int index) const {
    // Half a row of gap comes before each row, so a row takes 1.5 row heights and the first middle
    // lies 0.5 + 0.5 = 1 down. Row 2 has its middle at 1.5 * 2 + 1 = 4 row heights. This holds
    // while the list is not scrolled.
    return place.UpperLeftCorner.Y + int((1.5f * index + 1) * rowSpace * place.getHeight());
  }

  // Must stay the first member: `gui` and `env` are initialised from it, and it has to outlive
  // them.
  engine::Ref<irr::IrrlichtDevice> device;
  TestGui gui;
  recti place;
  engine::Ref<AggregateGUIElement> list;

 private:
  using Element = engine::Ref<IAggregatableGUIElement>;

  // Puts the gap in before the row, also before the first one. row() relies on this order and on
  // the gap being half a row.
  void addRow(const AggregateGUIElement::Elements& elements) {
    const float gap = rowSpace / 2;
    list->addSubElement(adopt(new EmptyGUIElement(env, gap, 1, gap, 1, false, false, nothing)));
    list->addSubElement(adopt(new AggregateGUIElement(env, rowSpace, 1, rowSpace, 1, false, true, false,
                                                      elements, {}, true, highlight)));
  }
  Element icon(const char* path) {
    irr::video::ITexture* picture = device->getVideoDriver()->getTexture((buildFolder() + path).c_str());
    return adopt(new BeautifulGUIImage(&gui.getDrawer(), picture, env, 0.5f, true, nothing, white));
  }
  Element text(const wchar_t* text, float space) {
    return adopt(new BeautifulGUIText(text, white, 0, nullptr, false, true, env, space, nothing, 1));
  }
  Element checkBox(const wchar_t* text) {
    return adopt(new BeautifulCheckBox(text, white, 0, nullptr, false, true, env, 1, nothing, 1));
  }
  Element button(const wchar_t* caption) {
    const auto text = adopt(new BeautifulGUIText(caption, white, 0, nullptr, true, true, env, 1, nothing, 1));
    return adopt(new BeautifulGUIButton(env, 1, 1, false, true, false, {text}, {}, -1));
  }

  // Initialised here, so that it is set before the constructor's body creates the first element
  // with it.
  irr::gui::IGUIEnvironment* env = device->getGUIEnvironment();
  float rowSpace;
};

class ListPictures : public testing::TestWithParam<irr::core::dimension2du> {
 protected:
  ListPage page{GetParam()};
  // Touches the page's own device, so `page` has to be declared before it.
  Finger finger{page.device.get()};
};

TEST_P(ListPictures, ContentAndBarFollowTheFinger) {
  const recti place = page.place;
  const int barX = place.LowerRightCorner.X - 10;
  // Gives the free track above the thumb as X and below it as Y, in pixels. It looks 10 pixels
  // inside both ends, so a thumb at the very top gives an X of 0.
  const auto thumb = [&](const IImage& image) {
    int top = place.UpperLeftCorner.Y, bottom = place.LowerRightCorner.Y;
    const auto isTrack = [&](int y) { return pixel(image, barX, y) < 0x303030; };
    while (isTrack(top + 10)) ++top;
    while (isTrack(bottom - 10)) --bottom;
    return irr::core::vector2di(top - place.UpperLeftCorner.Y, place.LowerRightCorner.Y - bottom);
  };

  const auto before = page.draw();
  EXPECT_LE(thumb(*before).X, 2);

  constexpr int push = 61;
  finger.press(place.getCenter().X, 300);
  finger.move(place.getCenter().X, 300 - push);
  const auto after = page.draw();
  int others = 0;
  for (int y = place.UpperLeftCorner.Y; y < place.LowerRightCorner.Y - push - 2; ++y)
    for (int x = 0; x < place.getCenter().X; ++x)
      others += pixel(*after, x, y) != pixel(*before, x, y + push);
  EXPECT_LT(others, 100) << "all but the edges of some letters must have moved with the finger";
  EXPECT_GT(thumb(*after).X, 10);

  // Far above the screen, which asks for more than the list has left: it must stop at its end,
  // with the thumb at the bottom.
  finger.move(place.getCenter().X, -2000);
  finger.lift();
  EXPECT_LE(thumb(*page.draw()).Y, 2);
}

TEST_P(ListPictures, ShowsWhatIsChosen) {
  page.draw();
  const int left = page.place.UpperLeftCorner.X, middle = page.place.getCenter().X;
  finger.tap(middle, page.row(0));
  finger.tap(left + 100, page.row(2));
  constexpr int chosen = 0x0092D1, tick = 0xFFFFFF;
  // The tick is looked for relative to the box: with a side of 40, 19 pixels from the left edge
  // and 10 below the row's middle.
  const int side = page.gui.getSkin().getSize(irr::gui::EGDS_CHECK_BOX_WIDTH);
  // Row 0 was tapped first and must have lost its highlight to row 2, whose tap also set the tick.
  // Plain `page` is the fixture's member here, hence `::page` for the colour.
  EXPECT_TRUE(shows(*page.draw(),
                    {{middle + 30, page.row(0), ::page},
                     {middle + 100, page.row(2), chosen},
                     {left + side / 2 - 1, page.row(2) + side / 4, tick}},
                    10));
}

INSTANTIATE_TEST_SUITE_P(, ListPictures,
                         testing::Values(irr::core::dimension2du(1280, 720),
                                         irr::core::dimension2du(480, 800)));

}  // namespace
