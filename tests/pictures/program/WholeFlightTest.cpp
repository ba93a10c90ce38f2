// One flight in the real program, from an empty home to its replay, with taps and datagrams alone. No step
// relies on a fixed time: each waits for what the pilot sees next, or for data in a file.
#include <gtest/gtest.h>

#include <cmath>
#include <cstdlib>
#include <cstring>
#include <ctime>
#include <optional>

#include "core/ini/IniFile.h"
#include "core/time/Timing.h"
#include "support/MenuTaps.h"
#include "support/OwnNetwork.h"
#include "support/Pictures.h"
#include "support/Program.h"
#include "support/ReadoutReader.h"
#include "support/ScriptedFlight.h"

namespace {

using irr::video::IImage;
using Sight = std::function<bool(const IImage&)>;

// ---- the route: kilometres, feet and degrees, worked out on a flat earth ----

using Place = ScriptedFlight::Place;
constexpr double nauticalMile = 1.852;
constexpr double arc(double degrees) { return ScriptedFlight::getArc(degrees); }

constexpr Place inTheSound{-4, 1, 3000, 139}, offCourse{-4, 0, 3000, 160}, overMidso{2, -6, 3000, 135},
    overTheVOR{15.4, 6.4, 3000, 74};
// The holding turns right, and its inbound course is the way from the Sound to the VOR.
constexpr double holdingLeg = 2 * nauticalMile, holdingLap = 2 * holdingLeg + arc(360);
// Runway 27R. The final comes down 500 ft a mile, and crosses the threshold at 20 m.
constexpr double finalLength = 10 * nauticalMile;
constexpr Place threshold{11.402, 7.25, 126, 270}, finalFix{threshold.east + finalLength, 7.25, 5100, 270};

// The shortest way from one place and track to another: along the tangent of two turning circles.
struct Entry {
  double firstTurn, course, line, secondTurn;
};
constexpr Entry fromMidsoToTheVOR{-94.468, 40.532, 15.486, 33.468},
    fromOutboundToTheFinal{-181.251, 72.749, 13.726, -162.749};

constexpr int lastSecondOfTheDay = 24 * 3600 - 1;

// A report with an overcast sky, since the symbol then has neither sun nor moon.
std::string writeMetar() {
  const std::time_t issued = std::time(nullptr) - 300;
  std::tm parts{};
  char text[80];
  std::strftime(text, sizeof text, "METAR XXIN %d%H%MZ 24015G25KT 4000 -RA BKN012 OVC030 14/12 Q1009",
                gmtime_r(&issued, &parts));
  return text;
}

// ---- what the pilot sees, in a window of 800 x 480 ----

constexpr int grey = 0x474747, green = 0x448800, magenta = 0xBD00BD, field = 0x222530, chosen = 0x0092D1,
              body = 0x283C4E, key = 0xC8C8C8, white = 0xFFFFFF, red = 0xFF0000;
constexpr int sea = 0x00326C, trafficSymbol = 0x87A3FF, cloud = 0x8B93AB;

Sight seen(std::vector<Dot> dots) {
  return [=](const IImage& image) { return bool(shows(image, dots, 4)); };
}

Sight operator&(Sight one, Sight other) {
  return [=](const IImage& image) { return one(image) && other(image); };
}

Sight no(Sight sight) {
  return [=](const IImage& image) { return !sight(image); };
}

// Whether the map has more of that colour than the soft edges of other things. The map is the right half of
// the screen, or the lower one.
Sight onMap(int colour) {
  return [=](const IImage& image) {
    const irr::core::dimension2di size(image.getDimension());
    const bool isUpright = size.Height > size.Width;
    int count = 0;
    for (int y = isUpright ? size.Height / 2 : 0; y < size.Height; ++y)
      for (int x = isUpright ? 0 : size.Width / 2; x < size.Width; ++x) count += pixel(image, x, y) == colour;
    return count >= 15;
  };
}

// A button is recognised by the colour at a point beside its caption, and is tapped there.
constexpr Dot storageOk{360, 437, green}, stratuxTile{25, 270, grey}, logFileTile{25, 380, grey},
    install{620, 72, green}, editorOk{600, 445, green}, firstField{700, 40, field},
    newAircraft{480, 234, grey}, aircraftOk{480, 270, green}, directTo{430, 60, magenta},
    searchNext{760, 445, green}, addDirectly{780, 445, green}, firstLeg{615, 275, field},
    flyLeg{650, 265, green}, nextLeg{645, 310, grey}, savedPlans{760, 380, grey}, saveAs{770, 305, grey},
    backOrClose{770, 415, grey}, addForwarder{465, 416, grey}, toLogFile{330, 213, grey},
    closeForwarders{700, 416, grey}, replayOk{345, 260, grey}, previousPage{20, 458, grey},
    nextPage{780, 458, grey};

const Sight pages = seen({{215, 458, magenta}}), keys = seen({{10, 255, key}, {650, 445, key}}),
            inFlight = seen({{600, 224, white}}) & onMap(trafficSymbol),
            withoutWindow = pages & no(seen({backOrClose}));

// A red message at the foot of the page. What lies behind it shines through.
bool warning(const IImage& image) {
  int count = 0;
  for (int y = 380; y < 445; ++y)
    for (int x = 340; x < 460; ++x)
      count += pixel(image, x, y) >> 16 > 0xB0 && (pixel(image, x, y) & 0xFF00) < 0x4000;
  return count > 1500;
}

Sight currentLeg(int number) { return seen({{615, 245 + 30 * number, chosen}}); }

std::wstring writeWhole(long number) { return std::to_wstring(number); }
std::wstring writeDegrees(long degrees) { return writeWhole(degrees) + L"\u00B0"; }
std::wstring writeTime(long seconds) {
  wchar_t text[20];
  std::swprintf(text, std::size(text), L"%02ld:%02ld:%02ld", seconds / 3600, seconds / 60 % 60, seconds % 60);
  return text;
}

// Ends the test if `isSo` is false, and names the step.
void require(bool isSo, const std::string& what) {
  if (!isSo) throw std::runtime_error("Waited in vain for " + what);
}

// Whether one of the positions in a recording, finished or not, lies at that place.
bool hasPosition(const std::string& recording, const Place& place) {
  const auto read = [&]<class Value>(std::size_t offset, Value value) {
    if (offset + sizeof value <= recording.size()) std::memcpy(&value, &recording[offset], sizeof value);
    return value;
  };
  constexpr std::size_t headLength = 12;  // of the file and of each record
  constexpr int positionType = 4;
  for (std::size_t at = headLength + 4 * read(8, 0u); at < recording.size();
       at += headLength + read(at + 8, 0u)) {
    if (read(at + 4, 0) != positionType) continue;
    const double east = std::remainder(read(at + headLength, 0.0), 360) * ScriptedFlight::kilometresPerDegree;
    const double north = read(at + headLength + 8, 0.0) * ScriptedFlight::kilometresPerDegree;
    if (std::hypot(east - place.east, north - place.north) < 0.01) return true;
  }
  return false;
}

class WholeFlight : public testing::Test {
 protected:
  WholeFlight() {
    std::filesystem::create_directory(userHome);
    setenv("HOME", userHome.c_str(), 1);
  }
  ~WholeFlight() override {
    setenv("HOME", oldHome.c_str(), 1);
    if (HasFailure() && program) std::puts(program->output().c_str());
  }

  // ---- the pilot's eyes and finger ----

  void await(const std::string& what, const std::function<bool()>& isSo) { require(waitUntil(isSo), what); }

  void see(const std::string& what, const Sight& sight) { require(program->waitForPicture(sight), what); }

  // Taps the button until the result is visible. A single tap may fail, since a message that appears under
  // the finger takes it.
  void tap(const Dot& button, const std::string& what, const Sight& result) {
    see("the button that leads to " + what, seen({button}));
    delay(Program::restOfNewPages);
    constexpr int attempts = 2;
    for (int i = 0; i < attempts; ++i) {
      if (i == 0 || seen({button})(*program->screenshot())) program->click(button.x, button.y);
      if (program->waitForPicture(result)) return;
    }
    require(false, what);
  }

  void open(const std::wstring& entry, const std::string& what, const Sight& result) {
    see("the pages before " + what, withoutWindow);
    require(tapMenuEntry(*program, entry), "the menu's entry for " + what);
    see(what, result);
  }

  // Types the text on the on-screen keyboard, and then presses Enter.
  void type(const std::string& text) {
    constexpr std::string_view letters = "qwertyuiopasdfghjkl=zxcvbnm";
    for (const char letter : text) {
      const int place = int(letters.find(letter));
      if (letter == '\b')
        program->click(760, 457);
      else
        program->click(40 + 80 * (place % 10), 318 + 47 * (place / 10));
    }
    tap({650, 445, key}, "the keys to go after " + text, no(keys));
  }

  // ---- the read-outs over the map ----

  static constexpr double secondsOff = 1.5;  // some 110 m of the way

  Sight reads(const std::string& type, const std::wstring& text) {
    return [=, this](const IImage& image) { return readouts.says(image, type, text); };
  }

  void seeFigure(const std::string& type, double value, double tolerance, std::wstring (*write)(long)) {
    see(type + " to read " + std::to_string(value), [&](const IImage& image) {
      for (long figure = std::lround(value - tolerance); figure <= std::lround(value + tolerance); ++figure)
        if (readouts.says(image, type, write(figure))) return true;
      return false;
    });
  }

  // The program draws turns as chords, and aims at a point just inside of the next one.
  void seeGuidance(const std::wstring& next, double bearing, double kilometresToGo) {
    seeFigure("ETE", kilometresToGo / ScriptedFlight::kilometresPerSecond, secondsOff, writeTime);
    seeFigure("DISTANCE", kilometresToGo / nauticalMile, 0.05, writeWhole);
    seeFigure("BEARING", bearing, 0.8, writeDegrees);
    see("the name of the next place", reads("NEXTWPT", next));
  }

  // Also checks the script's positions against the chart.
  void arriveAt(const Place& place) {
    const Place reached = flight.getPlace();
    EXPECT_LT(std::hypot(reached.east - place.east, reached.north - place.north), 0.005);
    EXPECT_NEAR(reached.track, place.track, 0.1);
    await("the recording to follow the aircraft", [&] { return hasPosition(readFile(recording), place); });
  }

  void turnToTheReadouts() { tap(nextPage, "the map with the read-outs", reads("GROUNDSPEED", L"145")); }
  void turnToTheFirstPage() { tap(previousPage, "the first page", no(reads("GROUNDSPEED", L"145"))); }

  // ---- the story ----

  void startForTheFirstTime() {
    program.emplace(home, std::vector<std::string>{"800", "480"});
    require(program->waitForLoadingScreen(), "the window");
    see("the question for the place of the data", seen({storageOk}));
    program->choosePlaceOfData(home, userHome);
    tap(storageOk, "the preferences", pages);
    require(program->acceptPreferences(), "the terms of use");
    see("the sensors' profiles", seen({{2, 2, body}, stratuxTile}));
    tap(stratuxTile, "the offer of the practice region", seen({install}));
  }

  void installThePracticeRegion() {
    tap(install, "the installation", no(seen({install})));
    await("the package", [&] { return std::filesystem::exists(home / "data/Packages/practice/data.ini"); });
  }

  void switchTheReceiverOn() {
    flight.jumpTo(inTheSound);
    flight.setClock(lastSecondOfTheDay);
    flight.switchReceiver(true);
    see("the aircraft and its traffic over the sea", pages & inFlight & onMap(sea));
    see("a map without weather", no(onMap(cloud)));
    flight.relay(writeMetar());
    see("the clouds over the airport", onMap(cloud));
  }

  void enterTheAircraft() {
    open(L"Aircraft", "the aircraft's window", seen({newAircraft, aircraftOk}));
    tap(newAircraft, "the aircraft's form", seen({firstField, editorOk}));
    tap(firstField, "the keys", keys);
    type(std::string(std::strlen("new aircraft"), '\b') + "dekfa");
    tap(editorOk, "the aircraft's window again", seen({newAircraft, aircraftOk}));
    tap(aircraftOk, "the aircraft's window to close", pages & no(seen({newAircraft})));
    const IniFile stored(home / "data/aircrafts.ini");
    EXPECT_EQ(stored.get("A" + stored.get("", "currentAircraft"), "Name"), "dekfa");
  }

  void search(const std::string& identifier) {
    open(L"direct", "the search", keys);
    type(identifier);
    see(identifier + " in the list", seen({{300, 66, chosen}, searchNext}));
  }

  void addOffer(int row, const std::string& what) {
    const int y = 222 + 31 * row;
    tap({300, y, field}, "the choice of " + what, seen({{300, y, chosen}}));
    tap(searchNext, "the form of " + what, seen({addDirectly, {450, 445, green}}));
    tap(addDirectly, "the pages after " + what, pages);
  }

  void makeThePlan() {
    search("midso");
    tap(directTo, "the pages after the direct-to", pages);
    search("xcv");
    addOffer(1, "the holding");
    search("xxin");
    addOffer(4, "the approach");
    open(L"proc", "a plan of three legs", currentLeg(3));
    tap(firstLeg, "the first leg to be marked", currentLeg(1) & no(seen({nextLeg})));
    tap(flyLeg, "the first leg to be flown", seen({nextLeg}));
  }

  void saveThePlan() {
    tap(savedPlans, "the saved plans", seen({{615, 275, field}, saveAs}));
    tap(saveAs, "the question for a name", keys);
    type("tour");
    await("the plan's file", [&] { return IniFile(home / "data/fpl.ini").get("tour", "cnt") == "3"; });
    const IniFile stored(home / "data/fpl.ini");
    EXPECT_EQ(stored.get("tour", "proc[0].name"), "Direct");
    EXPECT_EQ(stored.get("tour", "proc[1].name"), "Holding");
    EXPECT_EQ(stored.get("tour", "proc[2].name"), "Approach");
    EXPECT_EQ(stored.get("tour", "proc[2].threshold.name"), "27R");
    EXPECT_EQ(std::stod(stored.get("tour", "proc[1].targetGroundSpeed")), ScriptedFlight::knots);
    EXPECT_EQ(std::stod(stored.get("tour", "proc[1].targetTurnRate")), ScriptedFlight::degreesPerSecond);
    EXPECT_NEAR(std::stod(stored.get("tour", "proc[2].fafAlt")) / 0.3048, finalFix.altitude, 1);
    tap(backOrClose, "the plan again", currentLeg(1));
    tap(backOrClose, "the plan's window to close", withoutWindow);
  }

  void startTheRecording() {
    open(L"Record and forward", "the list of recordings", seen({addForwarder, closeForwarders}));
    tap(addForwarder, "the question where the data goes", no(seen({closeForwarders})));
    tap(toLogFile, "the question for a name", keys);
    type("trip");
    arriveAt(inTheSound);
    tap(closeForwarders, "the list to close", withoutWindow);
  }

  void flyDirectlyToMidso() {
    readouts.loadPlaces(home / "data/config.ini", 1);
    turnToTheReadouts();
    seeGuidance(L"MIDSO", 139.4, std::hypot(6, 7));
    EXPECT_FALSE(reads("BEARING", L"138\u00B0")(*program->screenshot())) << "the reader is blind";
    flight.jumpTo(offCourse);
    const double toGo = std::hypot(6, 6), lastBit = 0.4;
    seeGuidance(L"MIDSO", 135, toGo);
    flight.jumpTo({offCourse.east, offCourse.north, offCourse.altitude, 135});
    flight.flyStraight(toGo - lastBit);
    seeGuidance(L"MIDSO", 135, lastBit);
    // Must follow immediately, since the holding is computed from the position at which the program notices
    // the end of the leg.
    flight.jumpTo(overMidso);
    see("the holding to follow by itself", reads("NEXTWPT", L"XCV"));
  }

  void loseTheReceiverAndGetItBack() {
    flight.switchReceiver(false);
    for (const char* type : {"GROUNDSPEED", "ALTITUDE", "BEARING", "DISTANCE", "ETE"})
      see(std::string(type) + " to go", reads(type, L"n/A"));
    see("a red aircraft without traffic", seen({{400, 224, red}}) & no(onMap(trafficSymbol)));
    flight.switchReceiver(true);
    see("the flight to go on", seen({{400, 224, white}}) & reads("ALTITUDE", L"3000"));
  }

  void enterTheHoldingOverMidnight() {
    const Entry& entry = fromMidsoToTheVOR;
    flight.turn(entry.firstTurn);
    flight.flyStraight(1);
    const double toGo = entry.line - 1 + arc(entry.secondTurn) + holdingLap;
    seeGuidance(L"XCV", entry.course, toGo);
    see("the old day", reads("UTC", L"23:59:59"));
    seeFigure("ETA", toGo / ScriptedFlight::kilometresPerSecond - 1, secondsOff, writeTime);
    flight.setClock(1);
    see("the new day", reads("UTC", L"00:00:01"));
    flight.flyStraight(entry.line - 1);
    flight.turn(entry.secondTurn);
    arriveAt(overTheVOR);
  }

  // Guidance looks half a circle ahead along the path. From here that is 60 degrees into the next turn,
  // 5.184 km ahead and 0.855 km to the right.
  void turnOutbound() {
    flight.turn(180);
    seeGuidance(L"XCV", overTheVOR.track + 180 + 9.4, std::hypot(5.184, 0.855) + arc(180 - 60) + holdingLeg);
  }

  void flyOneLapAndGoOn() {
    turnOutbound();
    flight.flyStraight(holdingLeg);
    flight.turn(180);
    flight.flyStraight(1);
    seeGuidance(L"XCV", overTheVOR.track, holdingLeg - 1);
    flight.flyStraight(holdingLeg - 1);
    arriveAt(overTheVOR);
    turnOutbound();  // a holding never ends by itself
  }

  void turnTheScreenAndBack() {
    turnToTheFirstPage();
    program->resizeWindow(432, 720);
    see("the flight on the upright screen", seen({{216, 526, white}, {8, 714, grey}}) & onMap(trafficSymbol));
    program->resizeWindow(800, 480);
    see("the flight on the screen as it was", pages & inFlight);
    turnToTheReadouts();
  }

  void leaveTheHoldingForTheFinal() {
    open(L"proc", "the holding still to be the current leg", currentLeg(2));
    tap(nextLeg, "the approach", currentLeg(3));
    tap(backOrClose, "the plan's window to close", withoutWindow);
    const Entry& entry = fromOutboundToTheFinal;
    flight.turn(entry.firstTurn);
    flight.flyStraight(1);
    seeGuidance(L"XXIN", entry.course, entry.line - 1 + arc(-entry.secondTurn) + finalLength);
    flight.flyStraight(entry.line - 1, finalFix.altitude - flight.getPlace().altitude);
    flight.turn(entry.secondTurn);
    arriveAt(finalFix);
  }

  void flyTheFinal() {
    const double feetPerKilometre = (threshold.altitude - finalFix.altitude) / finalLength;
    for (const double toGo : {9 * nauticalMile, 4 * nauticalMile, 0.7 * nauticalMile}) {
      const double way = flight.getPlace().east - threshold.east - toGo;
      see("no warning while the airport is far below", no(warning));
      flight.flyStraight(way, way * feetPerKilometre);
      seeGuidance(L"XXIN", threshold.track, toGo);
    }
    see("the warning of the height above the airport", warning);
  }

  void replayTheFlight() {
    turnToTheFirstPage();
    flight.switchReceiver(false);
    see("the traffic to go with the receiver", no(onMap(trafficSymbol)));
    open(L"Sensors", "the sensors' profiles", seen({{2, 2, body}, logFileTile}));
    tap(logFileTile, "the choice of a recording", seen({firstField, editorOk}));
    tap(editorOk, "the recorded traffic", pages & onMap(trafficSymbol));
    tap(replayOk, "the warning that it's a replay to close", no(seen({replayOk})));
    turnToTheReadouts();
    see("the recorded altitude", reads("ALTITUDE", L"3000"));
  }

  const ProgramHome home{ProgramHome::NEW};
  const std::string userHome = home / "pilot", oldHome = std::getenv("HOME");
  const std::string recording = userHome + "/.Velmora/Logs/trip.dat";
  ScriptedFlight flight;
  ReadoutReader readouts;
  std::optional<Program> program;
};

TEST_F(WholeFlight, FromAnEmptyHomeToItsReplay) {
  SKIP_WITHOUT_OWN_NETWORK();  // the receiver's port is fixed

  startForTheFirstTime();
  installThePracticeRegion();
  switchTheReceiverOn();
  enterTheAircraft();
  makeThePlan();
  saveThePlan();

  startTheRecording();
  flyDirectlyToMidso();
  loseTheReceiverAndGetItBack();
  enterTheHoldingOverMidnight();
  flyOneLapAndGoOn();
  turnTheScreenAndBack();
  leaveTheHoldingForTheFinal();
  flyTheFinal();

  replayTheFlight();
  EXPECT_EQ(program->close(), 0);
}

}  // namespace
