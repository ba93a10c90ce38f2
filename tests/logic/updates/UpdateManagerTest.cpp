/*
 * Plays the pilot who installs the practice region, changes the chart vendor or starts for the
 * first time, by tapping through the program's dialogs on a null device. Calling start() again on
 * the same home folder stands for a restart, so what a test finds afterwards was stored on disk.
 * Several tests choose an element before the chart changes, because elements are known by their
 * index, and an old index would then point to something else.
 */
#include <gtest/gtest.h>

#include "chart/elements/AirportElement.h"
#include "core/ini/IniFile.h"
#include "dialogs/markup/AMLBox.h"
#include "gui/input/KeyEvents.h"
#include "planning/search/RecentElements.h"
#include "procedures/ProcedureManager.h"
#include "sensors/SensorManager.h"
#include "support/Devices.h"
#include "support/TappedApp.h"
#include "support/TestChart.h"
#include "terrain/levels/DirtyFlag.h"
#include "updates/UpdateManager.h"

namespace {

namespace fs = std::filesystem;

class DataUpdates : public testing::Test {
 protected:
  void start() {
    app.reset();
    app.emplace(device.get(), home);
  }
  bool isOfferedAtStart() {
    bool isOffered = false;
    // The first step is reached only if a dialog comes up to be answered, so the flag tells
    // whether there was an offer.
    app->plan({[&] { isOffered = true; }, L"Close"});
    app->getUpdateManager().checkInstalled();
    app->getUpdateManager().Update();
    return isOffered;
  }

  // As a destination, and in the search, which then lists it under "Recent".
  void chooseElement(int index) {
    ProcedureManager& plan = app->getProcedureManager();
    plan.addProcedure(plan.createDirectTo(index));
    recent.add(index);
  }
  // The index belongs to another element now.
  void expectNothingChosen() {
    EXPECT_EQ(app->getProcedureManager().getProcedureCount(), 0);
    EXPECT_TRUE(recent.list().empty());
  }

  ProgramHome home;
  // Works on the program's own folder, so it sees what the program stores or clears there.
  const RecentElements recent{home / "data/recent"};
  engine::Ref<irr::IrrlichtDevice> device = createNullDevice(800, 480);
  // Declared last and so destroyed first, while the device and the home folder still exist.
  std::optional<TappedApp> app;
};

TEST_F(DataUpdates, AreOfferedAtTheStartOnlyWithoutAPackageAndWithoutAChart) {
  start();
  EXPECT_FALSE(isOfferedAtStart());
  // The home folder comes with the record of an earlier package, which alone is enough to prevent
  // the offer.
  fs::remove(home / "data/Packages/earlier/data.ini");
  EXPECT_TRUE(isOfferedAtStart());
  installPracticeChart(home / ".Velmora/ChartData");
  start();
  EXPECT_FALSE(isOfferedAtStart());
}

TEST_F(DataUpdates, ThePracticeRegionIsInUseAtOnceWhereverEachKindOfDataLives) {
  const TempFolder stick, disk;
  // Both places need this folder beforehand, since the program doesn't create it on a medium that
  // may just be unplugged.
  for (const TempFolder* place : {&stick, &disk}) fs::create_directory(*place / ".Velmora");
  writeFile(home / "data/data.ini", "Data = " + stick / "" + "\nTerrain = " + disk / "");
  start();
  chooseElement(0);
  app->setUp({L"Data", L"Install"});
  expectNothingChosen();
  // Found without a restart, so the new chart has been loaded into the running program.
  EXPECT_EQ(app->getChart()->getMatchingChartElements("XXIN", 10).size(), 1u);
  EXPECT_TRUE(fs::exists(stick / ".Velmora/ChartData/Practice.sci"));
  EXPECT_TRUE(fs::exists(disk / ".Velmora/Terrain/common.ti")) << "the coarser levels";
  EXPECT_FALSE(isTerrainDirty(disk / ".Velmora/Terrain/"));

  const auto showsMap = [&] { EXPECT_TRUE(findAll<AMLGUIElement>(app->getRoot()).at(0)->hasContent()); };
  const auto goBack = [&] { pressKey(device.get(), irr::KEY_BROWSER_BACK); };
  // The map is closed once with its button and once with the back key, and both must lead back to
  // the list.
  app->setUp({L"Data", L"Installed", L"Where is it?", showsMap, L"OK", L"Where is it?", goBack, L"Close"});

  // The folder of the stick remains, but its data is gone, as with an empty mount point. Opening
  // the dialog must not create it again.
  fs::rename(stick / ".Velmora", stick / "pulled");
  start();
  app->setUp({L"Data", TappedApp::await(L"Install"), L"Close"});
  EXPECT_FALSE(fs::exists(stick / ".Velmora"));
}

TEST_F(DataUpdates, AFirstStartLeadsOntoTheIslandsAndTheSecondAsksOnlyForSensorsAndPlace) {
  // Without preferences and without a package, the program takes this for its first start.
  for (const char* file : {"preferences.ini", "Packages/earlier/data.ini"}) fs::remove(home / "data/" + file);
  const auto choosePlanningMode = [&] {
    for (const auto* text : findAll<BeautifulGUIText>(app->getRoot()))
      if (std::wstring_view(text->getText()).starts_with(L"Flight") &&
          std::wcsstr(text->getText(), L"Planning"))
        return tap(device.get(), text);
    FAIL() << "the sensors aren't asked for";
  };
  const auto typePlace = [&] {
    for (const wchar_t c : std::wstring(L"xxin")) typeKey(device.get(), keyCodeOf(c), c);
    device->getGUIEnvironment()->setFocus(app->find(L"Start"));  // hides the on-screen keyboard
  };
  const auto expectAirport = [&] {
    EXPECT_NEAR(app->getSensorManager().getPosition().value().longitude, 0.09, 0.001);
    // Ends the frame loop, which would otherwise go on after the last step.
    app->setShallExit(true);
  };
  const wchar_t* const placeQuestion = L"Where shall the aircraft stand?";
  start();
  app->plan({L"I accept the terms of use", L"Remember, and don't ask at each start", L"Ok",
             choosePlanningMode, L"Install", TappedApp::await(placeQuestion), typePlace, L"Start",
             expectAirport});
  FrameLoop(*app).run();
  start();
  // The terms and the installation are left out, as both were settled in the first run.
  app->plan({choosePlanningMode, TappedApp::await(placeQuestion), typePlace, L"Start", expectAirport});
  FrameLoop(*app).run();
}

TEST_F(DataUpdates, AStickThatIsPulledIsToldAndNotMadeAnew) {
  writeFile(home / "data/data.ini", "Terrain = " + home / "stick/");
  start();
  // The OK answers the message that the installation failed.
  app->setUp({L"Data", L"Install", L"OK", L"Close"});
  EXPECT_FALSE(fs::exists(home / "stick"));
  EXPECT_FALSE(fs::exists(home / "data/Packages/practice/data.ini"));
  start();
  // The chart's own folder was available, but without the terrain no part of the package may be
  // installed.
  EXPECT_EQ(app->getChart()->getVendorCount(), 0);
}

TEST_F(DataUpdates, TheChosenVendorIsUsedAtOnceAndAfterARestart) {
  const AirportElement airport;
  const TestChart other({&airport});
  installPracticeChart(home / ".Velmora/ChartData");
  // Two vendors now share the chart folder, and the program begins with "practice".
  fs::copy(other.setup.chartFolder, home / ".Velmora/ChartData", fs::copy_options::recursive);
  start();
  ASSERT_EQ(app->getChart()->getCurrentVendorName(), "practice");
  chooseElement(0);
  app->setUp({L"Data", L"Change", L"test", L"Close"});
  expectNothingChosen();
  // The other chart consists of the one airport, so the count shows that its elements have
  // replaced the old ones.
  EXPECT_EQ(app->getChart()->getStaticElementCount(), 1);
  start();
  EXPECT_EQ(app->getChart()->getCurrentVendorName(), "test");
}

}  // namespace
