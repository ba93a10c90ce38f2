/*
 * Lists the chosen place and the flyable elements around it, with buttons for each. Control runs
 * in one direction: findRows collects and sorts the rows, the constructor turns them into widgets,
 * and addRow stores beside each button the Choice that it stands for. The rows themselves aren't
 * kept. processEvent merely looks up the clicked button in that table, and carryOut applies the
 * Choice to the flight plan or opens what it asks for.
 */
#include "map2d/windows/DirectToList.h"

#include <algorithm>

#include "chart/IChart.h"
#include "core/math/Geodesy.h"
#include "core/text/Strings.h"
#include "gui/EngineHelpers.h"
#include "gui/EventChecks.h"
#include "gui/elements/containers/AggregateGUIElement.h"
#include "gui/elements/scrolling/ScrollBar.h"
#include "gui/elements/widgets/AggregatableGUIElementAdapter.h"
#include "gui/elements/widgets/BeautifulGUIText.h"
#include "gui/elements/widgets/EmptyGUIElement.h"
#include "gui/skin/Skin.h"
#include "gui/skin/StandardExtensions.h"
#include "gui/windows/PlainWindow.h"
#include "planning/IPlanningContext.h"
#include "procedures/ProcedureManager.h"
#include "symbols/ChartRenderers.h"

using engine::adopt;
using irr::core::recti;
using irr::core::vector2di;
using Elements = AggregateGUIElement::Elements;

static constexpr int rim = 10;                  // pixels
static constexpr std::size_t rowsInView = 6;    // plus part of the next row, to show that the list goes on
// Six rows fill 0.96 of the height, so a longer list shows the upper quarter of its seventh row.
static constexpr float rowShare = 0.16f;        // share of a full list's height
static constexpr float buttonShare = 0.158f;    // share of a row's width
static constexpr irr::s32 rowPanes[] = {6, 7};  // the skin's lighter and darker stripe

// The window is a square, or lower if there are few rows.
static recti placeWindow(ICommonAppContext& context, std::size_t rows) {
  const recti screen = getScreenArea(context);
  const int shorter = std::min(screen.getWidth(), screen.getHeight());
  // The side is limited by the shorter side of the screen and by 10/16 of the longer one. A screen
  // of 1280 x 800 gives 800, one of 1024 x 768 gives 640.
  const int side = std::min(shorter, std::max(screen.getWidth(), screen.getHeight()) * 10 / 16);
  // The three rims lie above the list, between list and Close button, and below the button. The
  // constructor places them in the same way, so both must change together.
  const int listHeight = side - 3 * rim - context.getRecommendedButtonHeight();
  // With two rows and a list height of 500, 4 * 0.16 * 500 = 320 pixels are cut off. The inner
  // minimum keeps the unsigned difference from wrapping round when there are more than six rows.
  const int unused = (rowsInView - std::min(rows, rowsInView)) * rowShare * listHeight;
  const vector2di half(side / 2, (side - unused) / 2);
  return {screen.getCenter() - half, screen.getCenter() + half};
}

std::vector<DirectToList::Row> DirectToList::findRows(IPlanningContext& context,
                                                      const ChartPosition& position) {
  const std::string place =
      roundToString(position.longitude, 5) + "°E " + roundToString(position.latitude, 5) + "°N";
  // The place itself is the first row, even without a chart. So there is always a row, and the
  // constructor can divide by their number.
  std::vector<Row> rows{{{L"Selected Position", convertUtf8ToWString(place)}, position, std::nullopt}};
  IChart* chart = context.getChart();
  if (!chart) return rows;
  constexpr double nearNauticalMiles = 5;
  for (const int index : chart->findChartElementsInVicinity(position, nearNauticalMiles, false)) {
    const IChartElement* element = chart->getChartElement(index);
    const IChartElementRenderer* renderer = element ? context.getRenderers().get(*element) : nullptr;
    // An element is listed only if it has a renderer to supply its titles and the plan can lead to
    // it.
    if (renderer && context.getProcedureManager().areProceduresPossible(element))
      rows.push_back(
          {renderer->getTitles(*element, context.getUnitConverter()), element->getPosition(), index});
  }
  // Sorting starts at the second row, so the place stays on top even if an element lies exactly
  // there. Elements at equal distances keep the chart's order.
  std::ranges::stable_sort(rows.begin() + 1, rows.end(), {},
                           [&](const Row& row) { return calcDistance(position, row.position); });
  return rows;
}

DirectToList::DirectToList(IPlanningContext& context, const ChartPosition& position)
    : DirectToList(context, findRows(context, position)) {}

// The rows must be complete before this constructor runs, because their number decides the height
// of the window.
DirectToList::DirectToList(IPlanningContext& context, const std::vector<Row>& rows)
    : context(context),
      gui(context.getIrrlichtDevice()->getGUIEnvironment()),
      window(gui, addPlainWindow(gui, placeWindow(context, rows.size()), false)) {
  const irr::core::dimension2di size = window->getRelativePosition().getSize();
  // The Close button is twice the recommended width, with this much on either side of the middle.
  const int halfButton = context.getRecommendedButtonWidth();
  const int buttonTop = size.Height - rim - context.getRecommendedButtonHeight();
  const recti closePlace(size.Width / 2 - halfButton, buttonTop, size.Width / 2 + halfButton,
                         size.Height - rim);
  buttons.push_back(
      {gui->addButton(closePlace, window.get(), context.getSkin().getButtonStyle("redNormal"), L"Close"),
       {CLOSE, {}, {}}});

  // Seven or more rows get a fixed height and a scroll bar. Fewer rows share the whole list, so
  // three of them take a third each.
  const bool isLong = rows.size() > rowsInView;
  AggregateGUIElement& list = addList({rim, rim, size.Width - rim, buttonTop - rim}, isLong);
  for (const Row& row : rows) addRow(list, row, isLong ? rowShare : 1.0f / rows.size());
}

AggregateGUIElement& DirectToList::addList(const recti& place, bool hasScrollBar) {
  constexpr float barShare = 0.02f;
  const auto list =
      adopt(new AggregateGUIElement(gui, 1, 1, 1, 1, false, false, true, {}, {}, false, noPane));
  Elements parts{list};
  if (hasScrollBar) {
    const auto bar = adopt(new ScrollBar(gui, barShare, false, darkScrollBar));
    bar->linkToScrollable(list.get());
    parts.push_back(bar);
  }
  // The outer element joins the list with its scroll bar and ties both to the window. The local
  // handles end with this function, so the returned reference relies on the outer element holding
  // the list.
  adopt(new AggregateGUIElement(gui, 1, 1, 1, 1, false, true, false, parts, {}, false, noPane, nullptr,
                                window.get(), place));
  return *list;
}

void DirectToList::addRow(AggregateGUIElement& list, const Row& row, float share) {
  const auto createText = [&](const std::wstring& text) {
    // Only the first line of a title is shown: "Upper\nLower" becomes " Upper". Without a line
    // break, find gives npos and substr takes the whole text.
    const std::wstring line = L" " + text.substr(0, text.find(L'\n'));
    return adopt(new BeautifulGUIText(line.c_str(), context.getSkin().getColor(irr::gui::EGDC_BUTTON_TEXT), 0,
                                      nullptr, false, true, gui, 0.5f, noPane, 1));
  };
  // Three buttons of 0.158 leave 0.526 of the row for the text.
  const float textShare = 1 - 3 * buttonShare;
  Elements cells{adopt(new AggregateGUIElement(
      gui, textShare, 1, textShare, 1, false, false, false,
      {createText(row.titles.title), createText(row.titles.subtitle)}, {}, false, noPane))};
  const auto addButton = [&](Action action, const wchar_t* caption, int style) {
    irr::gui::IGUIButton* button = gui->addButton({}, nullptr, style, caption);
    cells.push_back(
        adopt(new AggregatableGUIElementAdapter(gui, buttonShare, 1, true, button, false, noPane)));
    // The table holds bare pointers, which are good only while the window keeps its buttons.
    buttons.push_back({button, {action, row.position, row.element}});
  };
  // Only a row with an element gets an Info button, and carryOut relies on that when it reads the
  // element. The empty cell is as wide as a button, so the other two stay in their columns.
  if (row.element)
    addButton(INFO, L"Info", -1);
  else
    cells.push_back(adopt(new EmptyGUIElement(gui, buttonShare, 1, buttonShare, 1, false, false, noPane)));
  addButton(DIRECT, L"", context.getSkin().getButtonStyle(row.element ? "proc2Normal" : "direct2Normal"));
  addButton(INSERT, L"Insert\nFix", -1);
  // The count is taken before the row is added: the first row gets pane 6, the second 7, the third
  // 6 again.
  list.addSubElement(adopt(new AggregateGUIElement(gui, share, 1, share, 1, false, true, false, cells, {},
                                                   false, rowPanes[list.getSubElementCount() % 2])));
}

std::optional<DirectToList::Choice> DirectToList::processEvent(const irr::SEvent& event) const {
  if (isBackKey(event)) return Choice{CLOSE, {}, {}};
  for (const auto& [button, choice] : buttons)
    if (isClickOn(button, event)) return choice;
  return std::nullopt;
}

void DirectToList::carryOut(IPlanningContext& context, const Choice& choice) {
  if (choice.action == CLOSE) return;
  if (choice.action == INFO) return context.showDetails(*choice.element);
  // Going directly to an element is left to the context. What remains below is going directly to a
  // bare place, and inserting either a place or an element.
  if (choice.action == DIRECT && choice.element) return context.requestNewProcedure(*choice.element);
  ProcedureManager& plan = context.getProcedureManager();
  FlightPlan::Leg leg =
      choice.element ? plan.createDirectTo(*choice.element) : plan.createDirectTo(choice.position);
  if (choice.action == DIRECT)
    plan.addProcedureAfterCurrent(std::move(leg));
  else
    plan.insertShortest(std::move(leg));
  // The course is calculated after the leg has been added, so that it includes the new leg.
  plan.calculateCourseList();
}
