/*
 * Builds a page with the program's widgets on a given device, so that they can be looked at
 * together. The constructor divides the screen into cells and fills them with buttons in all
 * styles, a settings form, a list with a scroll bar and a number box, and keeps the rest for drawn
 * shapes. draw paints the shapes and then the elements. The page is also the device's event
 * receiver: it passes the engine's GUI events on to the settings and opens a question when a red
 * button is clicked.
 */
#include "pictures/gui/GuiPage.h"

#include <algorithm>

#include "core/ini/IniFile.h"
#include "gui/EngineHelpers.h"
#include "gui/elements/widgets/BeautifulGUIText.h"
#include "gui/elements/widgets/EmptyGUIElement.h"
#include "gui/windows/MessageBox.h"
#include "gui/windows/RatioWindow.h"
#include "support/Paths.h"

using irr::core::position2di;
using irr::core::recti;
using irr::core::vector2df;
using irr::video::SColor;

GuiPage::GuiPage(irr::IrrlichtDevice* device)
    : device(device), gui(device), environment(&gui.getEnvironment()) {
  const irr::core::dimension2di screen(device->getVideoDriver()->getScreenSize());
  gap = std::min(screen.Width, screen.Height) / 200;
  const bool portrait = screen.Height > screen.Width;
  const recti upper(0, 0, screen.Width, screen.Height * 45 / 100);
  const recti lower(0, upper.LowerRightCorner.Y, screen.Width, screen.Height);
  // A wide screen has three cells side by side. A tall one has two above and the third across the
  // full width below them.
  const int columns = portrait ? 2 : 3, rows = portrait ? 2 : 1;
  addButtons(upper);
  addSettings(cell(lower, columns, rows, 0, 0));
  addList(cell(lower, columns, rows, 1, 0));
  const recti last = portrait ? cell(lower, 1, 2, 0, 1) : cell(lower, 3, 1, 2, 0);
  // The number box gets the height of one button at the top of the last cell, and the shapes get
  // what is left.
  const int split = last.UpperLeftCorner.Y + gui.getSkin().getSize(irr::gui::EGDS_BUTTON_HEIGHT);
  addNumberBox(recti(last.UpperLeftCorner, position2di(last.LowerRightCorner.X, split)));
  shapes = recti(position2di(last.UpperLeftCorner.X, split), last.LowerRightCorner);
  // Registered last, because OnEvent uses the settings, which don't exist until addSettings has
  // run.
  device->setEventReceiver(this);
}

GuiPage::~GuiPage() {
  // The order matters: no event may reach the page while it is taken apart, and the form must go
  // while its elements still exist.
  device->setEventReceiver(nullptr);
  settings.reset();
  environment->clear();
}

recti GuiPage::cell(const recti& place, int columns, int rows, int column, int row) const {
  // Neighbours share the same line, so rounding leaves neither holes nor overlaps. A width of 1280
  // in three columns gives lines at 0, 426, 853 and 1280; with a gap of 3 the middle cell runs
  // from 429 to 850.
  const auto x = [&](int line) { return place.UpperLeftCorner.X + place.getWidth() * line / columns; };
  const auto y = [&](int line) { return place.UpperLeftCorner.Y + place.getHeight() * line / rows; };
  return recti(x(column) + gap, y(row) + gap, x(column + 1) - gap, y(row + 1) - gap);
}

void GuiPage::addButtons(const recti& place) {
  const int count = int(gui.getSkin().getButtonStyleCount());
  // On 1280x720 the place is 1280 by 324, more than twice as wide as high, so there are 9 columns.
  // A tall screen gets 5.
  const int columns = place.getWidth() > 2 * place.getHeight() ? 9 : 5;
  // Rounds up, so that a last row which isn't full still gets its space: 20 styles in 9 columns
  // need 28 / 9 = 3 rows.
  const int rows = (count + columns - 1) / columns;
  for (int style = 0; style < count; ++style) {
    const recti states = cell(place, columns, rows, style % columns, style / columns);
    const int width = states.getWidth() / 3;
    const recti first(states.UpperLeftCorner,
                      position2di(states.UpperLeftCorner.X + width, states.LowerRightCorner.Y));
    // Each style appears three times side by side: at rest, pressed and disabled.
    addButton(first, style, false, true);
    addButton(first + position2di(width, 0), style, true, true);
    addButton(first + position2di(2 * width, 0), style, false, false);
  }
}

void GuiPage::addButton(const recti& place, int style, bool pressed, bool enabled) {
  const bool hasIcon = gui.getSkin().getButtonStyle(unsigned(style)).icon;
  // The style also serves as the button's ID, which OnEvent relies on to recognize the red ones.
  irr::gui::IGUIButton* button = environment->addButton(place, nullptr, style, hasIcon ? L"" : L"Ok");
  button->setPressed(pressed);
  button->setEnabled(enabled);
}

void GuiPage::addSettings(const recti& place) {
  IniFile layout;
  const std::string file = sourceFolder() + "tests/pictures/gui/GuiPage.gui";
  readIniWithAssetSupport(device->getFileSystem(), file, &layout);
  irr::gui::IGUIWindow* window = addWindowForRatio(environment, &layout, place, false, nullptr, -1);
  // The form is a child of the window, so its place counts from the window's corner and not from
  // the screen's.
  const recti inside({0, 0}, window->getRelativePosition().getSize());
  settings = std::make_unique<LayoutForm>(environment, &layout, inside, window, true);
  // The cast is unchecked: the element "flavor" in the layout file must be a combo box.
  auto* flavors = static_cast<irr::gui::IGUIComboBox*>(settings->getElement("flavor"));
  for (const wchar_t* flavor : {L"Generic", L"Glider", L"Traffic"}) flavors->addItem(flavor);
}

void GuiPage::addList(const recti& place) {
  constexpr int wellWithoutHighlight = 3, framedBar = 10;
  const int split = place.LowerRightCorner.X - gui.getSkin().getSize(irr::gui::EGDS_SCROLLBAR_SIZE);
  AggregateGUIElement::Elements rows;
  for (int i = 1; i <= 20; ++i) rows.push_back(createRow(i));
  list = new AggregateGUIElement(
      environment, 1, 1, 1, 1, false, false, true, rows, {}, false, wellWithoutHighlight, nullptr,
      environment->getRootGUIElement(),
      recti(place.UpperLeftCorner, position2di(split - gap, place.LowerRightCorner.Y)));
  // The parent holds a reference of its own since the construction, so this one can be given up.
  // The pointer stays usable until the destructor clears the environment, and the same goes for
  // the scroll bar.
  list->drop();
  scrollBar = new ScrollBar(environment, 1, false, framedBar, nullptr, environment->getRootGUIElement(),
                            recti(position2di(split, place.UpperLeftCorner.Y), place.LowerRightCorner));
  scrollBar->drop();
  // The list has to exist by now, so it is built before its scroll bar.
  scrollBar->linkToScrollable(list);
}

engine::Ref<IAggregatableGUIElement> GuiPage::createRow(int number) {
  using Element = engine::Ref<IAggregatableGUIElement>;
  constexpr int nothing = 4, lightRow = 6, darkRow = 7;
  constexpr irr::f32 height = 0.16f;
  const std::wstring text = L"Waypoint " + std::to_wstring(number);
  // An empty part of 0.05 indents the text, which takes the other 0.95 of the row.
  const AggregateGUIElement::Elements parts{
      Element::adopt(new EmptyGUIElement(environment, 0.05f, 1, 0.05f, 1, false, false, nothing)),
      Element::adopt(new BeautifulGUIText(text.c_str(), SColor(0xFFFFFFFF), 0, nullptr, false, true,
                                          environment, 0.95f, nothing, 1))};
  // Odd rows are light and even ones dark, so that neighbours can be told apart.
  return Element::adopt(new AggregateGUIElement(environment, height, 1, height, 1, false, true, false, parts,
                                                {}, true, number % 2 ? lightRow : darkRow));
}

void GuiPage::addNumberBox(const recti& place) {
  number = addNumberEditBox(environment, nullptr, place, place.getWidth() / 6, 0, 100, 10, 1, 42, -1);
}

void GuiPage::ask() {
  const Skin& skin = gui.getSkin();
  new MessageBox(device,
                 L"The standard settings replace all panel pages, sensors and units that you have set up.\n"
                 L"Load the standard settings?",
                 0.45f, 0.75f, L"Load", L"Keep mine", skin.getButtonStyle("redNormal"),
                 skin.getButtonStyle("stdNormal"), true, irr::gui::EGUIA_UPPERLEFT,
                 irr::gui::EGUIA_UPPERLEFT);
}

void GuiPage::draw() {
  // Drawn first, so that the elements, among them an open question, lie above the shapes.
  drawShapes();
  environment->drawAll();
}

void GuiPage::drawShapes() {
  const vector2df corner(shapes.UpperLeftCorner.X, shapes.UpperLeftCorner.Y);
  const vector2df size(shapes.getWidth(), shapes.getHeight());
  const auto outline = [&](std::initializer_list<vector2df> shares) {
    irr::core::array<vector2df> points;
    // The points are shares of the area, multiplied separately for each axis: (0.5, 0.5) is its
    // middle on every screen, and the figures stretch with it.
    for (const vector2df& share : shares) points.push_back(corner + share * size);
    return points;
  };
  Drawer2D& drawer = gui.getDrawer();
  drawer.setDefaultPolygonAntiAlias(0.25f);
  const float width = 0.03f * size.Y;

  const auto course = outline({{0.05f, 0.5f}, {0.15f, 0.1f}, {0.25f, 0.5f}, {0.45f, 0.3f}});
  drawer.drawPolygon(course, SColor(0xFFFF50FF), width, 1, nullptr, false, 0.5f, true);
  const auto lake = outline({{0.05f, 0.9f}, {0.1f, 0.6f}, {0.25f, 0.75f}, {0.4f, 0.55f}, {0.45f, 0.9f}});
  // The filling comes before the outline, which would otherwise lose its inner half.
  drawer.drawFilledPolygon(lake, SColor(0xFF00326C), {0, 0}, {1, 1}, nullptr, 1);
  drawer.drawPolygon(lake, SColor(0xFF00E5FF), width, 1, nullptr, true, 0.5f, true);

  const struct {
    irr::u32 colour;
    // In degrees. Each arc starts where the one before ends, so together they cover -40 to 180
    // without a gap.
    float from, to;
  } arcs[] = {{0xFF007D32, -40, 100}, {0xFFFFB000, 100, 170}, {0xFFC80028, 170, 180}};
  const irr::core::vector2di centre(int(corner.X + 0.75f * size.X), int(corner.Y + 0.5f * size.Y));
  for (const auto& arc : arcs) {
    drawer.setColor(SColor(arc.colour));
    // The centre lies at three quarters of the width, so the arcs have the right half to
    // themselves. The radius of 0.4 times the smaller of that half and the height keeps them
    // inside.
    drawer.drawArc(nullptr, centre, 0.4f * std::min(size.Y, size.X / 2), arc.from, arc.to, 5, int(3 * width),
                   0.5f);
  }
  // The drawer keeps its colour, so it is set to white here and the last arc's red doesn't carry
  // over.
  drawer.setColor(SColor(0xFFFFFFFF));
}

bool GuiPage::OnEvent(const irr::SEvent& event) {
  if (event.EventType != irr::EET_GUI_EVENT) return false;
  settings->Update(event.GUIEvent);
  const bool isClick = event.GUIEvent.EventType == irr::gui::EGET_BUTTON_CLICKED;
  if (isClick && event.GUIEvent.Caller->getID() == gui.getSkin().getButtonStyle("redNormal")) ask();
  // False even for events that were used above, so the engine goes on handling them itself.
  return false;
}
