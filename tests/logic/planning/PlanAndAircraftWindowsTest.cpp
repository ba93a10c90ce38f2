/*
 * Works the windows for the flight plan, saved plans, aircraft, checklists and general settings by
 * tapping captions, on a wide and on a tall screen. A list of steps is played by the cockpit, and
 * the tests then compare what the windows show, what the managers hold and what the files in the
 * home folder contain. These can differ on purpose: a change may be visible but not yet stored, or
 * be held in memory because saving has failed. Windows that block their caller are opened by a
 * function given to play() along with the steps.
 */
#include <gtest/gtest.h>

#include <cmath>
#include <filesystem>

#include "aircraft/AircraftManager.h"
#include "aircraft/dialogs/CheckListEditor.h"
#include "chart/IChart.h"
#include "chart/elements/WaypointElement.h"
#include "panels/PanelManager.h"
#include "planning/procedures/DirectProcedureFactory.h"
#include "procedures/ProcedureManager.h"
#include "sensors/SensorManager.h"
#include "sensors/data/TrafficElement.h"
#include "support/Cockpit.h"
#include "support/Devices.h"
#include "support/DroppedTap.h"
#include "support/Elements.h"
#include "support/Finger.h"

namespace {

class Windows : public testing::TestWithParam<irr::core::dimension2du> {
 protected:
  Cockpit::Step retype(const wchar_t* oldText, const wchar_t* text) {
    return [=, this] { cockpit.retype(oldText, text); };
  }
  Cockpit::Step see(const wchar_t* words) {
    return [=, this] { EXPECT_TRUE(cockpit.shows(words)) << std::wstring(words); };
  }
  // In a slow frame both taps come before the first one has had its effect.
  Cockpit::Step tapTwice(const wchar_t* text) {
    return [=, this] {
      for (int i = 0; i < 2; ++i) tap(device.get(), findByText(cockpit.getRoot(), text));
    };
  }
  // Taps a button that closes its window, and then what has lain below it.
  void expectNoSecondTap(const wchar_t* text) {
    irr::core::vector2di place;
    // The place is noted before the tap, as the button is gone afterwards. The events left over
    // are then removed so that they can't disturb what the test does next.
    cockpit.play({[&] { place = findByText(cockpit.getRoot(), text)->getAbsolutePosition().getCenter(); },
                  text,
                  [&] {
                    tap(device.get(), place.X, place.Y);
                    EXPECT_TRUE(isTapDropped(cockpit.getEvents())) << std::wstring(text);
                    while (cockpit.getEvents().isEventAvailable()) cockpit.getEvents().popEvent();
                  }});
  }
  // Replaces the file by a folder that isn't empty, so that it can't be saved.
  void block(const std::string& file) {
    // The file has to go first, because a folder can't be created where a file of that name
    // exists.
    std::filesystem::remove(home / file);
    std::filesystem::create_directories(home / file + "/x");
  }
  void addLegs() {
    for (const char* fix : {"MIDSO", "XCV", "ESTOR"})
      plan.addProcedure(plan.createDirectTo(cockpit.findElement(fix)));
    // Makes the first leg the current one, whatever adding the legs has selected.
    plan.setCurrentProcedure(0);
  }

  // The members depend on those above them: the cockpit needs the home and the device, and the two
  // references need the cockpit.
  Cockpit::Home home;
  engine::Ref<irr::IrrlichtDevice> device = createNullDevice(GetParam().Width, GetParam().Height);
  Cockpit cockpit{device.get(), home};
  ProcedureManager& plan = cockpit.getProcedureManager();
  AircraftManager& aircraft = cockpit.getAircraftManager();
};

INSTANTIATE_TEST_SUITE_P(Screens, Windows,
                         testing::Values(irr::core::dimension2du(800, 480),
                                         irr::core::dimension2du(720, 1280)));

}  // namespace

TEST_P(Windows, LegsAreMarkedAndOnlyThenMovedFlownOrDeleted) {
  addLegs();
  // Kept to show that the same leg stays current while its row number changes.
  const IProcedure* first = plan.getCurrentProcedure();
  const auto tapBelowTheLegs = [&] {
    const irr::core::recti list =
        findAll<irr::gui::IGUIListBox>(cockpit.getRoot()).back()->getAbsolutePosition();
    // Five pixels above the list's lower edge there is no leg. Such a tap must leave the mark on
    // leg 3, which the two taps on up then bring to the top.
    tap(device.get(), list.getCenter().X, list.LowerRightCorner.Y - 5);
  };
  cockpit.play({L"proc", see(L"1 \u2192 Direct: MIDSO|2  Direct: XCV|3  Direct: ESTOR|"), L"3  Direct: ESTOR",
                tapBelowTheLegs, see(L"1 \u2192 Direct: MIDSO|"), L"up", L"up",
                see(L"1  Direct: ESTOR|2 \u2192 Direct: MIDSO|"), L"down", L"Delete leg",
                see(L"1 \u2192 Direct: MIDSO|2  Direct: XCV|")});
  EXPECT_EQ(plan.getCurrentProcedure(), first);

  // No leg is tapped before Fly: the mark has passed to XCV, which took the deleted leg's row. The
  // length is in nautical miles, about 16.7 / 1.852 = 9.
  cockpit.play({L"Fly", see(L"1  Direct: MIDSO|2 \u2192 Direct: XCV|")});
  // From the aircraft at 0, 0 to 15.4 km east and 6.4 km north.
  EXPECT_NEAR(*plan.getCurrentProcedure()->getLength(), std::hypot(15.4, 6.4) / 1.852, 0.2);
}

TEST_P(Windows, ADeletedLegLeavesTheNextOneFlown) {
  addLegs();
  // Each double tap may count only once. Two steps of Next would lead to ESTOR, and two deletions
  // would leave MIDSO alone. When the last leg in the list is deleted, the one before it is flown.
  cockpit.play({L"proc", tapTwice(L"Next"), see(L"2 \u2192 Direct: XCV|"), tapTwice(L"Delete leg"),
                see(L"1  Direct: MIDSO|2 \u2192 Direct: ESTOR|"), L"Delete leg",
                see(L"1 \u2192 Direct: MIDSO|"), [&] { EXPECT_FALSE(cockpit.shows(L"No leg yet.")); },
                L"Delete leg", see(L"No leg yet.")});
}

TEST_P(Windows, SavedPlansAreReplacedAndDeletedOnlyOnRequest) {
  addLegs();
  // Opens the file at each call, so it gives what is stored and not what the window shows.
  const auto storedLegs = [&] { return IniFile(home / "data/fpl.ini").get("Trip", "cnt"); };
  // The plan is saved with three legs and then loses one. Neither replacing nor deleting is
  // confirmed here, so the file must still have three.
  cockpit.play({L"proc", L"Saved plans", L"Save as", retype(L"", L"Trip"), L"Ok", L"Back", L"Delete leg",
                L"Saved plans", L"Trip", L"Save as", L"Ok", L"Cancel", L"Delete", L"Cancel"});
  EXPECT_EQ(storedLegs(), "3");
  cockpit.play({L"Save as", L"Ok", L"Replace"});
  EXPECT_EQ(storedLegs(), "2");
  cockpit.play({L"Trip", L"Delete", L"Delete"});
  EXPECT_EQ(storedLegs(), "");

  // When saving fails, the list still shows the new plan and the pilot gets a message that it
  // won't last.
  block("data/fpl.ini");
  cockpit.play({L"Save as", retype(L"", L"Trip"), L"Ok", see(L"Trip|")});
  EXPECT_EQ(cockpit.getPanelManager().getMessages().getText(),
            L"The flight plans can't be saved. Your change won't last.");
}

TEST_P(Windows, AircraftChangeForGoodOnlyWithOK) {
  const auto stored = [&](const char* section, const char* key) {
    return IniFile(home / "data/aircrafts.ini").get(section, key);
  };
  // Ok closes a small box and OK the aircraft window, so the two captions aren't interchangeable.
  // The screen is turned while the new aircraft is still unsaved, and it must survive that. Its
  // name has a semicolon and a letter beyond ASCII, to be read back from the file unchanged.
  cockpit.play({L"gear", L"Aircraft", L"Delete", see(L"last available aircraft"), L"Ok", L"New",
                retype(L"new aircraft", L"Żuraw, II;"), L"Ok", [&] { cockpit.turnScreen(); },
                see(L"Żuraw, II;"), L"Edit", retype(L"200", L"130"), retype(L"", L"D-1234"), L"Ok"});
  expectNoSecondTap(L"OK");
  EXPECT_EQ(stored("", "currentAircraft"), "1");
  EXPECT_EQ(stored("A1", "Name"), "Żuraw, II;");
  EXPECT_EQ(stored("A1", "Vne"), "130");
  // The stored registration must also reach the sensors, which use it to tell the own aircraft
  // from traffic.
  TrafficElement echo;
  echo.name = "D-1234";
  EXPECT_TRUE(cockpit.getSensorManager().isOwnAircraft(echo));

  cockpit.play({L"gear", L"Aircraft", L"Delete", L"Yes", see(L"Default")});
  // The deletion was confirmed with Yes, yet Cancel takes it back along with the window, so the
  // aircraft with 130 is still current.
  expectNoSecondTap(L"Cancel");
  EXPECT_EQ(aircraft.getCurrentAircraft()->vne, 130);
  // No, the back key and Cancel each leave the list as it is. Only the last Delete with Yes,
  // followed by OK, takes the second aircraft away.
  cockpit.play({L"gear", L"Aircraft", L"Delete", L"No", L"Delete",
                [&] { pressKey(device.get(), irr::KEY_BROWSER_BACK); }, L"New", L"Cancel", L"Delete", L"Yes",
                L"OK"});
  EXPECT_EQ(stored("", "aircraftCount"), "1");
  EXPECT_FALSE(cockpit.getSensorManager().isOwnAircraft(echo));

  // After a failed save the window stays open with the new aircraft in it.
  block("data/aircrafts.ini");
  cockpit.play(
      {L"gear", L"Aircraft", L"New", L"Ok", L"OK", see(L"could not be saved"), L"Ok", see(L"new aircraft")});
}

TEST_P(Windows, ACheckListKeepsWhatWasTypedOverTheHelp) {
  Aircraft& own = *aircraft.getCurrentAircraft();
  const int list = own.createCheckList();
  // The editor blocks until it is closed and returns true only if the list was changed with OK.
  // Reading the help in between must not lose the typed text. The empty line makes no item.
  cockpit.play([&] { EXPECT_TRUE(editCheckList(&cockpit, own, list)); },
               {retype(L"", L"Ląd"), retype(L"", L"Öl\n\nFlaps\n"), L"Help", L"OK"});
  // The items come back one to a line, without the empty one. Cancel drops the new text.
  cockpit.play([&] { EXPECT_FALSE(editCheckList(&cockpit, own, list)); },
               {retype(L"Öl\nFlaps\n", L"x"), L"Cancel"});
  EXPECT_EQ(cockpit.manualPage, "Checklists.hti");
  EXPECT_EQ(own.checkLists[list].name, "Ląd");
  EXPECT_EQ(own.checkLists[list].items, (std::vector<std::string>{"Öl", "Flaps"}));
  // An index past the last list has to return at once, as no steps are played here that could
  // close a window.
  EXPECT_FALSE(editCheckList(&cockpit, own, list + 1));
}

TEST_P(Windows, TheGeneralSettingsReachNewLegs) {
  DirectProcedureFactory factory(cockpit);
  // The aircraft's vno is what the dialog offers as speed, so the field with 145 can be found by
  // its text.
  aircraft.getCurrentAircraft()->vno = 145;
  cockpit.play([&] { EXPECT_TRUE(factory.askGeneralSettings()); },
               {retype(L"2.5", L"1.5"), retype(L"145", L"90"), retype(L"50", L"100"), L"Finish"});
  // Back must discard the 60, so the 90 from the first round is what the settings receive.
  cockpit.play([&] { EXPECT_FALSE(factory.askGeneralSettings()); }, {retype(L"90", L"60"), L"Back"});
  ProcedureSettings settings;
  factory.writeGeneralValues(settings);
  EXPECT_EQ(settings.targetTurnRate, 1.5);
  EXPECT_EQ(settings.targetGroundSpeedKnots, 90);
  // The 100 typed over the first 50 is in feet, which makes 30.48 metres. The altitude keeps its
  // 50 feet, or 15.24 metres.
  EXPECT_DOUBLE_EQ(settings.positionToleranceMetres, 30.48);
  EXPECT_DOUBLE_EQ(settings.altitudeToleranceMetres, 15.24);
}

TEST_P(Windows, MatchingElementsAreListedOnceEach) {
  irr::gui::IGUIEnvironment* gui = device->getGUIEnvironment();
  irr::gui::IGUIListBox* list = gui->addListBox({0, 0, 100, 100});
  const std::vector<int> found =
      DirectProcedureFactory(cockpit).findMatchingElements(*gui->addEditBox(L"xxs", {0, 0, 9, 9}), *list);
  // Upper and lower case don't matter, so xxs finds XXSK, and it is listed once.
  EXPECT_EQ(found, std::vector{cockpit.findElement("XXSK")});
  EXPECT_EQ(list->getItemCount(), 1u);

  WaypointElement own;
  own.Ident = "Mühldorf";
  cockpit.getChart()->addCustomChartElement(own);
  // Typing the plain letter or the umlaut finds the same name. The pilot's own elements have
  // negative numbers, and the first one is -1.
  for (const wchar_t* typed : {L"muhl", L"mühl"})
    EXPECT_EQ(
        DirectProcedureFactory(cockpit).findMatchingElements(*gui->addEditBox(typed, {0, 0, 9, 9}), *list),
        std::vector{-1});
}
