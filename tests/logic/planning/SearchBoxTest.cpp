/*
 * Drives the search box for chart elements with simulated keys and finger taps on a device without
 * a screen, and checks what its widgets show. The fixture owns the widgets and the chart, and
 * works on the procedure manager and search handler of the panel application. A test first calls
 * open, which builds the chart and hands the widgets to the handler. It then types or taps, and
 * the input waits in an event queue until deliver passes it on. Fields are placed in nautical
 * miles from the aircraft, so expected orders and bearings can be read off the tables.
 */
#include <gtest/gtest.h>

#include "chart/elements/AirportElement.h"
#include "core/ini/IniFile.h"
#include "core/text/Strings.h"
#include "gui/input/KeyEvents.h"
#include "planning/search/SearchBoxHandler.h"
#include "procedures/ProcedureManager.h"
#include "sensors/data/Altitude_Data.h"
#include "sensors/data/Position_Data.h"
#include "support/Finger.h"
#include "support/PanelApp.h"
#include "support/TestChart.h"

namespace {

using Rows = std::vector<std::string>;

// The aircraft stands at 10 east on the equator, where a degree is 60.04 NM.
constexpr double milesPerDegree = 60.0405;

struct Field {
  const char *ident, *name;
  double milesNorth, milesEast = 0;
  bool isHeliport = false;
  std::optional<int> elevation = 100;
  bool isClosed = false;
};

// A factory that offers nothing but labels. Its offers carry it as their factory, and
// renderPreview appends the label to shown, so a test can read which factory was asked for a
// preview, and in what order. A null element yields the single offer Here.
class Offering : public IProcedureFactory {
 public:
  explicit Offering(Rows labels) : labels(std::move(labels)) {}
  IProcedure::Type getType() const override { return IProcedure::HOLDING; }
  std::vector<ProcedureOffer> getPossibleProcedures(const IChartElement* element, int index) override {
    if (!element) return {{index, "Here", this}};
    std::vector<ProcedureOffer> offers;
    for (const std::string& label : labels) offers.push_back({index, label, this});
    return offers;
  }
  void renderPreview(const ProcedureOffer& offer, const irr::core::recti&) override { shown += offer.label; }
  std::unique_ptr<IProcedure> Create() override { return nullptr; }
  std::unique_ptr<IProcedure> CreateFromRecord(IChart*, const ProcedureRecord&) override { return nullptr; }

  Rows labels;
  std::string shown;
};

class SearchBox : public testing::Test, public PanelApp {
 protected:
  SearchBox() : PanelApp(createNullDevice()) {
    std::filesystem::create_directory(home / "data");
    sensor.put(Position_Data(10, 0, 0));
  }
  // testChart is destroyed after this body but before the base PanelApp, so chart has to let go of
  // it here.
  ~SearchBox() override { chart = nullptr; }

  // Opens a chart with these elements, whose indices count from 0.
  void open(const std::vector<Field>& fields) {
    // Sized in advance, because elements keeps pointers into it and growth would move the
    // airports. The size of elements doubles as the index of the next field.
    std::vector<AirportElement> airports(fields.size());
    std::vector<const IChartElement*> elements;
    for (const Field& field : fields) {
      AirportElement& airport = airports[elements.size()];
      airport.Ident = field.ident, airport.Name = field.name;
      airport.isHeliport = field.isHeliport, airport.elevationFeet = field.elevation,
      airport.isClosed = field.isClosed;
      airport.position = {10 + field.milesEast / milesPerDegree, field.milesNorth / milesPerDegree};
      elements.push_back(&airport);
    }
    chart = testChart.emplace(elements).getChart();
    search.init(widgets);
  }
  // The plan owns the factory, and the reference lets a test read shown later. The cast relies on
  // the factory just added being the last one listed.
  Offering& offer(Rows labels) {
    plan.addProcedureFactory(std::make_unique<Offering>(std::move(labels)));
    return static_cast<Offering&>(*plan.getProcedureFactories().back());
  }

  bool deliver() {
    // With |= each event is processed, even after one has reported that the box is done. A
    // short-circuiting || would leave the rest in the queue for the next call.
    bool isDone = false;
    while (events.isEventAvailable()) isDone |= search.processEvent(events.popEvent());
    return isDone;
  }
  void type(const std::wstring& text) {
    // The key code is the same for each character; only c carries the text.
    for (const wchar_t c : text) typeKey(device.get(), irr::KEY_KEY_X, c);
    deliver();
  }
  bool tap(const irr::gui::IGUIElement* element) {
    ::tap(device.get(), element);
    return deliver();
  }
  void tapRow(irr::gui::IGUIListBox* list, int row) {
    // With rows 20 high, the middle of row n is 20n + 10 below the top, so row 2 is tapped at 50.
    list->setItemHeight(20);
    const auto corner = list->getAbsolutePosition().UpperLeftCorner;
    ::tap(device.get(), corner.X + 10, corner.Y + 20 * row + 10);
    deliver();
  }
  // The first word of each row.
  static Rows rows(const irr::gui::IGUIListBox* list) {
    Rows words;
    for (irr::u32 i = 0; i < list->getItemCount(); ++i) {
      const std::string row = convertWStringToUtf8String(list->getListItem(i));
      // "LSZH - Zürich - Airport" gives LSZH. In a row without a blank, find returns npos and the
      // whole row is kept.
      words.push_back(row.substr(0, row.find(' ')));
    }
    return words;
  }
  std::wstring distance() const { return widgets.distanceAndBearing->getText(); }

  // Has to stand before widgets, whose initializers use it, since members are initialized in the
  // order of their declaration.
  irr::gui::IGUIEnvironment* environment = device->getGUIEnvironment();
  const SearchBoxHandler::Widgets widgets{
      environment->addEditBox(L"", {0, 0, 300, 30}),      environment->addListBox({0, 40, 300, 400}),
      environment->addStaticText(L"", {310, 0, 500, 40}), environment->addCheckBox(false, {310, 50, 500, 80}),
      environment->addButton({310, 90, 500, 120}),        environment->addButton({310, 130, 500, 160}),
      environment->addButton({310, 170, 500, 200}),       environment->addButton({310, 210, 500, 240}),
      environment->addListBox({510, 40, 800, 400})};
  std::optional<TestChart> testChart;
  ProcedureManager& plan = getProcedureManager();
  SearchBoxHandler& search = getSearchBoxHandler();
};

const std::wstring noDistance = L"Distance [NM]: n/A\nBearing [\u00B0]: n/A";

TEST_F(SearchBox, TypingReplacesTheHintAndListsEachMatchOnceNearestFirst) {
  // AAN lies 12.34 north and 0.086 west, a bearing of 359.6 that is shown as 360. AAF matches by
  // identifier and by name but gets one row. BBB is the nearest of all but does not match.
  open({{"AAF", "Aare", 30}, {"AAN", "Near", 12.34, -0.086}, {"AAT", "Twin", 30}, {"BBB", "Other", 1}});
  EXPECT_STREQ(widgets.name->getText(), L"Location identifier/name");
  EXPECT_EQ(distance(), noDistance);
  type(L"aa");
  EXPECT_EQ(rows(widgets.results), (Rows{"AAN", "AAT", "AAF"}));
  EXPECT_EQ(distance(), L"Distance [NM]: 12.3\nBearing [\u00B0]: 360");
  // AAF and AAT are equally far. Row 2 is AAF, which has index 0 and lies due north, so its
  // bearing is 0 and not 360.
  tapRow(widgets.results, 2);
  EXPECT_EQ(search.getSelectedChartElement(), 0);
  EXPECT_EQ(distance(), L"Distance [NM]: 30.0\nBearing [\u00B0]: 0");

  // As the old text is selected, q replaces it. Nothing matches, which also drops the earlier
  // selection and leaves the direct button without a target.
  focusAndSelectAll(device.get(), widgets.name);
  type(L"q");
  EXPECT_EQ(search.getSelectedChartElement(), std::nullopt);
  EXPECT_EQ(distance(), noDistance);
  EXPECT_FALSE(tap(widgets.directAfterCurrent));
}

TEST_F(SearchBox, AccentedNamesAreShownAndFoundInAnyCase) {
  open({{"LSZH", "Zürich", 5}, {"LFEY", "Évreux", 6}});
  for (const auto& [typed, row] : {std::pair(L"zür", L"LSZH - Zürich - Airport"),
                                   {L"ZÜR", L"LSZH - Zürich - Airport"},
                                   {L"év", L"LFEY - Évreux - Airport"}}) {
    // init brings back the hint, which the first key replaces, so no text is appended to the one
    // before.
    search.init(widgets);
    type(typed);
    ASSERT_EQ(widgets.results->getItemCount(), 1u);
    EXPECT_STREQ(widgets.results->getListItem(0), row);
  }
}

TEST_F(SearchBox, KeysWithoutAccentsFindAccentedNamesNearestFirstLikeAllOthers) {
  open({{"EDMY", "Mühldorf", 5},
        {"EDXX", "MÜHLSTRAßE", 6},
        {"MUH", "Far", 40},
        {"LKCS", "České Budějovice", 7},
        {"HAJ", "Far", 40},
        {"LKHS", "Háj ve Slezsku", 8}});
  // ü is found as u and as ue, ß as ss. MUH matches by its identifier and still comes last, being
  // 40 miles away; for the same reason LKHS, found by name at 8 miles, precedes HAJ.
  for (const auto& [typed, found] : {std::pair(L"muh", Rows{"EDMY", "EDXX", "MUH"}),
                                     {L"muehl", {"EDMY", "EDXX"}},
                                     {L"mühlstrass", {"EDXX"}},
                                     {L"ceske bude", {"LKCS"}},
                                     {L"budejovice ", {"LKCS"}},
                                     {L"haj ", {"LKHS", "HAJ"}},
                                     {L"muhm", {}}}) {
    search.init(widgets);
    type(typed);
    EXPECT_EQ(rows(widgets.results), found) << std::wstring(typed);
  }
}

TEST_F(SearchBox, AnOwnElementIsFoundAndLostUnderAllItsSpellings) {
  open({});
  const auto find = [&](const std::wstring& typed) {
    search.init(widgets);
    type(typed);
    return rows(widgets.results);
  };
  AirportElement strip;
  strip.Ident = "OWN", strip.Name = "Mühldorf";
  const int index = chart->addCustomChartElement(strip);
  for (const wchar_t* typed : {L"muhl", L"muehl"}) EXPECT_EQ(find(typed), Rows{"OWN"});
  // The form replaces the element under the same index, so the old spellings must vanish from the
  // search along with the old name.
  IniFile form;
  strip.Name = "Łódź";
  strip.writeToIni(form);
  form.set("", "Type", "AIRPORT");
  EXPECT_TRUE(chart->setCustomChartElementFromIni(form, index));
  for (const wchar_t* typed : {L"muhl", L"muehl"}) EXPECT_EQ(find(typed), Rows{});
  EXPECT_EQ(find(L"lodz"), Rows{"OWN"});
  EXPECT_TRUE(chart->deleteCustomChartElement(index));
  EXPECT_EQ(find(L"lodz"), Rows{});
}

TEST_F(SearchBox, BlanksRoundTheNameHideNothing) {
  open({{"AAK", "Saint Kilda", 5}, {"AAS", "Saintes", 6}});
  // A blank at the end still counts within a name: "saint " finds Saint Kilda but not Saintes.
  // Blanks alone, the no-break space included, find nothing, and the box keeps the text just as it
  // was typed.
  for (const auto& [typed, found] : {std::pair(L" aak", Rows{"AAK"}),
                                     {L"aak  ", {"AAK"}},
                                     {L"  saint", {"AAK", "AAS"}},
                                     {L"saint ", {"AAK"}},
                                     {L" \u00A0", {}}}) {
    search.init(widgets);
    type(typed);
    EXPECT_EQ(rows(widgets.results), found) << std::wstring(typed);
    EXPECT_EQ(widgets.name->getText(), std::wstring(typed));
  }
}

TEST_F(SearchBox, NearestAreAllAirportsWithinTheFewestWholeMilesThatHoldFive) {
  // Seven miles hold only A to D. Eight hold E at 7.2, the fifth, and with it F at 7.9, but not G
  // at 8.1. The heliport H and the closed X are nearer than all of these and are not counted.
  open({{"F", "", 7.9},
        {"G", "", 8.1},
        {"H", "", 0.5, 0, true},
        {"X", "", 0.6, 0, false, 100, true},
        {"A", "", 1},
        {"B", "", 0, 2},
        {"C", "", -3},
        {"D", "", 4},
        {"E", "", 7.2}});
  tap(widgets.nearest);
  EXPECT_EQ(rows(widgets.results), (Rows{"A", "B", "C", "D", "E", "F"}));
  // With fewer than five airports the circle stops growing between 49.8 and 50.2 miles.
  open({{"OUT", "", 50.2}, {"IN", "", 49.8}});
  tap(widgets.nearest);
  EXPECT_EQ(rows(widgets.results), Rows{"IN"});
}

TEST_F(SearchBox, WithoutAPositionNothingIsNearAndNoDistanceIsInvented) {
  // 1000 is no possible coordinate in degrees, so there is no position to measure from. AA is put
  // at 0/0, where it would appear to be at no distance if a missing position were taken for zeros.
  sensor.put(Position_Data(10, 1000, 0));
  open({{"AA", "", 0, -10 * milesPerDegree}, {"AB", "", 1}});
  type(L"a");
  EXPECT_EQ(rows(widgets.results), (Rows{"AA", "AB"}));
  EXPECT_EQ(distance(), noDistance);
  tap(widgets.nearest);
  EXPECT_EQ(rows(widgets.results), Rows{});
}

TEST_F(SearchBox, RecentElementsAreStoredNewestFirstAndEachOnce) {
  open({{"A", "", 1}, {"B", "", 2}, {"C", "", 3}});
  search.finish();  // nothing is selected
  for (const int index : {1, 2, 1}) {
    search.init(widgets, index);
    search.finish();
  }
  // Indices are stored as four bytes, lowest first: 1, then 2, with the repeated 1 moved to the
  // front. A fixed filler takes up the other 13 of the 15 places.
  std::string file("\1\0\0\0\2\0\0\0", 8);
  while (file.size() < 60) file += "\x81\x69\x67\xFF";
  EXPECT_EQ(readFile(home / "data/recent"), file);

  // Holds 2, an index the chart does not have, 0, 2 again and half an entry. C and A remain, in
  // stored order although A is nearer.
  writeFile(home / "data/recent", std::string("\2\0\0\0junk\0\0\0\0\2\0\0\0\1\0", 18));
  tap(widgets.recent);
  EXPECT_EQ(rows(widgets.results), (Rows{"C", "A"}));

  const RecentElements recent(home / "data/recent");
  // Sixteen additions to a list of 15 push out the first, 100, so 101 is the oldest left.
  for (int index = 100; index < 116; ++index) recent.add(index);
  EXPECT_EQ(recent.list().size(), 15u);
  EXPECT_EQ(recent.list().back(), 101);
}

TEST_F(SearchBox, OffersStandByTheirLabelsWithDirectLastAndSelected) {
  // Both factories offer Holding, which gets one row. The preview further down goes to later, so
  // the factory added last supplies the offer.
  Offering &first = offer({"Direct", "Holding", "Approach"}), &later = offer({"Holding"});
  open({{"AA", "", 1}, {"AB", "", 2}, {"AC", "", 3, 0, false, std::nullopt}});
  type(L"a");
  EXPECT_EQ(rows(widgets.procedures), (Rows{"Approach", "Holding", "Direct"}));
  search.renderPreview({});
  tapRow(widgets.procedures, 1);
  search.init(widgets, 0);  // the same element again
  search.renderPreview({});
  EXPECT_EQ(first.shown + "," + later.shown, "Direct,Holding");
  // With true as the last argument the chosen label is carried over to another element, and the
  // offer gets that element's index. Without it the choice falls back to Direct.
  search.init(widgets, 1, true);
  EXPECT_EQ(search.getSelectedProcedure()->label, "Holding");
  EXPECT_EQ(search.getSelectedProcedure()->chartElementIndex, 1);
  search.init(widgets, 0);
  EXPECT_EQ(search.getSelectedProcedure()->label, "Direct");

  tap(widgets.currentPosition);
  EXPECT_EQ(rows(widgets.procedures), Rows{"Here"});
  EXPECT_EQ(distance(), noDistance);
  EXPECT_FALSE(tap(widgets.directAfterCurrent));
  search.renderPreview({});
  // A preview of Here by this factory would have made it HoldingHere.
  EXPECT_EQ(later.shown, "Holding");

  search.init(widgets, 2);
  // AC has no elevation, so row 0 is an error text, and tapping it must not select a procedure.
  tapRow(widgets.procedures, 0);
  EXPECT_STREQ(widgets.procedures->getListItem(0), L"Error: No elevation available.");
  EXPECT_FALSE(search.getSelectedProcedure());
}

TEST_F(SearchBox, ADirectButtonAddsALegWhoseEndIsPreselectedNextTime) {
  sensor.put(Altitude_Data(500, 0));
  open({{"FAR", "", 30}, {"MID", "", 15}});
  type(L"far");
  EXPECT_TRUE(tap(widgets.directAfterCurrent));
  EXPECT_NEAR(plan.getCurrentProcedure()->calcTotalLength(), 30, 2);
  // Only two widgets are given and the others stay null, so init has to cope without them.
  search.init({.name = widgets.name, .results = widgets.results});
  EXPECT_STREQ(widgets.name->getText(), L"FAR");
  EXPECT_EQ(search.getSelectedChartElement(), 0);

  // MID lies halfway to FAR. Put first it keeps the route at 30 miles; put last it would make it
  // 45, so it becomes leg 0.
  search.init(widgets, 1);
  EXPECT_TRUE(tap(widgets.directShortest));
  ASSERT_EQ(plan.getProcedureCount(), 2);
  EXPECT_EQ(plan.getProcedures()[0]->getLocationChartIndex(), 1);
}

}  // namespace
