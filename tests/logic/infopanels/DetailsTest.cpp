/*
 * Checks the details of a chart element, both in the panel and on the page that opens over it. The
 * panel shows the element of the current leg until the pilot picks another in the selection
 * dialog. Page tests plan their taps first, because the call that opens the page returns only when
 * it is closed. Replaced chart data and weather that arrives late must show up without leftovers.
 */
#include <gtest/gtest.h>

#include "chart/IChart.h"
#include "chart/elements/AirportElement.h"
#include "chart/elements/NDBElement.h"
#include "core/ini/IniFile.h"
#include "dialogs/hypertext/HypertextElement.h"
#include "gui/input/KeyEvents.h"
#include "infopanels/details/DetailsPage.h"
#include "infopanels/details/FrequencyRows.h"
#include "procedures/ProcedureManager.h"
#include "support/Devices.h"
#include "support/FlyingApp.h"
#include "support/RecordingFont.h"
#include "weather/FISDataManager.h"

namespace {

using Texts = std::vector<std::wstring>;
const wchar_t *const none = L"Select ChartElement", *const intl = L"XXIN - Practice Intl - Airport",
                     *const selkie = L"XXSK - Practice Selkie - Airport";

class DetailsTest : public testing::Test {
 protected:
  // Taps 5 pixels inside the left edge, at half height. The tap only toggles, so it sets the tick
  // again where the dialog opens without it.
  std::function<void()> untick() {
    return [this] {
      const irr::core::recti box = app->find(L"current destination")->getAbsolutePosition();
      tap(app.device.get(), box.UpperLeftCorner.X + 5, box.getCenter().Y);
    };
  }
  // Sends each letter as a key event, so that the search reacts as it does to real typing; setText
  // merely empties the field beforehand.
  std::function<void()> search(const std::wstring& name) {
    return [=, this] {
      irr::gui::IGUIEditBox* box = findAll<irr::gui::IGUIEditBox>(app->getRoot()).at(0);
      box->setText(L"");
      app.device->getGUIEnvironment()->setFocus(box);
      for (const wchar_t letter : name) typeKey(app.device.get(), keyCodeOf(letter), letter);
      app.device->getGUIEnvironment()->setFocus(box->getParent());  // puts the keys away
    };
  }
  bool shows(const wchar_t* text) {
    app.runFrame();
    return app->find(text);
  }
  std::size_t countElements() { return findAll<irr::gui::IGUIElement>(app->getRoot()).size(); }

  FlyingApp app{createNullDevice(1280, 720), "FactoryIndex = 15"};
};

}  // namespace

TEST(FrequencyRows, ListEachGroupAndBreakTheLongOnes) {
  RecordingFont font;  // 10 pixels a letter
  AirportElement airport;
  airport.frequencyGroups = {{"Tower", {{118, 5}, {121, 50}}}, {"Süd", {{122, 800}}}};
  // 170 pixels hold 17 letters. "Süd: 122.800" has 12 and stays on one line; the Tower row would
  // need 23, so its frequencies go below the name. The second number of a frequency counts
  // thousandths: 5 gives 118.005.
  Texts rows = createFrequencyRows(airport, font, 170);
  EXPECT_TRUE(rows.at(0).starts_with(L"COM FREQUENCIES ---"));
  EXPECT_EQ(Texts(rows.begin() + 1, rows.end()), Texts({L"Süd: 122.800", L"Tower:\n118.005, 121.050"}));
  NDBElement beacon;
  rows = createFrequencyRows(beacon, font, 170);
  EXPECT_TRUE(rows.at(0).starts_with(L"NAV FREQUENCIES ---"));
  EXPECT_EQ(rows.at(1), L"NDB: n/A");
}

TEST_F(DetailsTest, ThePanelFollowsTheCurrentLegUntilThePilotChoosesAnElement) {
  EXPECT_TRUE(shows(none) && !shows(L"Maps"));
  app.addLeg("XXIN");
  EXPECT_TRUE(shows(intl) && shows(L"Maps"));

  app.work({intl, untick(), search(L"qq"), L"Ok", L"Ok", search(L"xxsk"), L"Ok"});  // the first is refused
  EXPECT_TRUE(shows(selkie));
  app->getProcedureManager().deleteAllProcedures();
  // The pilot's choice outlives the deleted plan. Cancel drops the toggled tick, so a new leg does
  // not change the panel either.
  app.work({selkie, untick(), L"Cancel"});
  app.addLeg("XXIN");
  EXPECT_TRUE(shows(selkie));
  // Here the tap sets the tick again, and Ok makes the panel follow the leg.
  app.work({selkie, untick(), L"Ok"});
  EXPECT_TRUE(shows(intl));
}

TEST_F(DetailsTest, NeverKeepsTheFrequenciesOfReplacedData) {
  AirportElement strip;
  strip.Ident = "MINE";
  strip.frequencyGroups["Radio"] = {{123, 0}};
  app->getChart()->addCustomChartElement(strip);
  app.addLeg("MINE");
  app.runFrame();
  // The reference is kept across the replacement and the deletion, so the panel has to refill this
  // same list rather than build a new one.
  const irr::gui::IGUIListBox& list = *findAll<irr::gui::IGUIListBox>(app->getRoot()).at(0);
  strip.frequencyGroups["Radio"] = {{124, 0}};
  IniFile form;
  strip.writeToIni(form);
  // The index -1 reaches the custom element added above, here and in the deletion below.
  app->getChart()->setCustomChartElementFromIni(form, -1);
  app.runFrame();
  EXPECT_STREQ(list.getListItem(1), L"Radio: 124.000");
  app->getChart()->deleteCustomChartElement(-1);
  EXPECT_TRUE(shows(none));
  EXPECT_EQ(list.getItemCount(), 0u);
}

TEST_F(DetailsTest, ThePageLeavesNothingBehindAndItsProcedureIsForTheElementShown) {
  app.fly({0, 0}, 500);
  app.addLeg("XXIN");
  app.runFrame();
  const std::size_t elements = countElements();
  // An unknown id gives a false result at once, with no planned step to close a page.
  EXPECT_FALSE(runDetailsPage(*app.app, -9999999));

  const auto tapProcedure = [this] {
    EXPECT_FALSE(app->find(L"Menu"));
    const int corner = app->getRecommendedButtonHeight() / 2;
    tap(app.device.get(), 1280 - corner, corner);
  };
  // The page opens for XXSK, and setting the tick switches it to the leg's XXIN. The procedure
  // button in the upper right corner then returns the id of the element shown, not of the one it
  // was opened with.
  app->plan({selkie, untick(), L"Ok", intl, L"Cancel", tapProcedure});
  EXPECT_EQ(runDetailsPage(*app.app, app.find("XXSK")), app.find("XXIN"));
  app->plan({L"Ok"});
  EXPECT_FALSE(runDetailsPage(*app.app, app.find("XXSK")));
  EXPECT_TRUE(shows(L"Menu"));
  // The count equals the one taken before the first page, so closing has removed all it added.
  EXPECT_EQ(countElements(), elements);
}

TEST_F(DetailsTest, AnOpenPageShowsAReportThatComesInForItsElementAlone) {
  const auto showsInWeather = [this](const std::string& text) {
    // The last text element found is the one of the page, which lies over the panels.
    return findAll<HypertextElement>(app->getRoot()).back()->toHTML("").find(text) != std::string::npos;
  };
  const auto receive = [&] {
    EXPECT_TRUE(showsInWeather("No weather available."));
    const std::time_t now = getEpochSecs();
    char report[64];
    // The report carries the present day and time, so that it does not count as outdated.
    std::strftime(report, sizeof report, "METAR XXIN %d%H%MZ 27015KT CAVOK", std::gmtime(&now));
    app->getWeather().addReports(report);
    delay(1000);  // panels hear of new weather once a second
  };
  const auto read = [&] { EXPECT_TRUE(showsInWeather("27015KT")); };
  const auto isGone = [&] { EXPECT_TRUE(showsInWeather("No weather available.")); };
  // No untick is needed, as the page was opened for an element of its own. XXSK has no report, so
  // the text of XXIN must vanish with it.
  app->plan({receive, read, intl, search(L"xxsk"), L"Ok", TappedApp::await(selkie), isGone, L"Ok"});
  app->showDetails(app.find("XXIN"));
}
