// One flight in the real program, from an empty home to its replay, by taps and datagrams alone. No step
// counts on time: each waits for what the pilot sees next, or for what lands in a file.
#include <gtest/gtest.h>

#include <cmath>
#include <cstdlib>
#include <cstring>
#include <ctime>
#include <mutex>
#include <optional>
#include <thread>

#include "core/files/MountPoint.h"
#include "core/ini/IniFile.h"
#include "core/time/Timing.h"
#include "support/GDL90Device.h"
#include "support/MenuTaps.h"
#include "support/OwnNetwork.h"
#include "support/Pictures.h"
#include "support/Program.h"

namespace {

using irr::video::IImage;
using Sight = std::function<bool(const IImage&)>;

// ---- the route ----

// Kilometres from the middle of the practice region, feet and degrees.
struct Place {
  double east, north, altitude, track;
};
constexpr double kilometresPerDegree = 111.195;
constexpr Place inTheSound{-4, 1, 3000, 139}, overMidso{2, -6, 3000, 139}, outbound{14, 3.5, 3000, 254},
    onFinal{15, 7.25, 1100, 270};

// Tells ten times a second where the aircraft is, and of another one that flies north of it.
class Receiver {
 public:
  // Without a place it is silent.
  void tell(std::optional<Place> newPlace) { change(place, newPlace); }
  void relayWeather() { change(hasWeather, true); }
  void setClock(int secondsSinceMidnight) { change(utc, secondsSinceMidnight); }

 private:
  template <class Value>
  void change(Value& member, const Value& value) {
    const std::lock_guard lock(mutex);
    member = value;
  }

  void send() {
    const std::lock_guard lock(mutex);
    if (!place) return;
    const gdl90::Aircraft own{place->east / kilometresPerDegree, place->north / kilometresPerDegree,
                              place->altitude, 100, place->track};
    const gdl90::Aircraft other{own.longitude,
                                own.latitude + 14 / kilometresPerDegree,
                                own.pressureAltitude + 500,
                                120,
                                250,
                                0,
                                0x111111,
                                "DEKLM"};
    device.send({gdl90::heartbeat(utc), gdl90::identity("Stand-in", true), gdl90::ownship(own),
                 gdl90::geometricAltitude(own.pressureAltitude), gdl90::traffic(other),
                 gdl90::stratuxAttitude({.roll = 0,
                                         .pitch = 0,
                                         .heading = own.track,
                                         .slip = 0,
                                         .g = 1,
                                         .airSpeed = own.groundSpeed,
                                         .pressureAltitude = own.pressureAltitude,
                                         .climb = 0})});
    if (hasWeather) device.send({gdl90::uplink(gdl90::textProduct(metar))});
  }

  // Overcast, so that neither sun nor moon belongs to its symbol.
  static std::string writeMetar() {
    const std::time_t issued = std::time(nullptr) - 300;
    std::tm parts{};
    char text[80];
    std::strftime(text, sizeof text, "METAR XXIN %d%H%MZ 24015G25KT 4000 -RA BKN012 OVC030 14/12 Q1009",
                  gmtime_r(&issued, &parts));
    return text;
  }

  GDL90Device device;
  const std::string metar = writeMetar();
  std::mutex mutex;
  std::optional<Place> place;
  bool hasWeather = false;
  int utc = 24 * 3600 - 1;
  std::jthread sender{[this](std::stop_token stop) {
    for (; !stop.stop_requested(); delay(100)) send();
  }};
};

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

// More of that colour than the soft edges of other things have. The map is the right half, or the lower one.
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

// Buttons are told by a dot beside their caption, which is also where they are tapped.
constexpr Dot storageOk{360, 437, green}, stratuxTile{25, 270, grey}, logFileTile{25, 380, grey},
    install{620, 72, green}, editorOk{600, 445, green}, firstField{700, 40, field},
    newAircraft{520, 234, grey}, aircraftOk{520, 270, green}, directTo{430, 60, magenta},
    searchNext{760, 445, green}, addDirectly{780, 445, green}, previousLeg{650, 265, grey},
    nextLeg{645, 310, grey}, savedPlans{760, 380, grey}, saveAs{770, 305, grey}, backOrClose{770, 415, grey},
    addForwarder{465, 416, grey}, toLogFile{330, 213, grey}, closeForwarders{700, 416, grey},
    replayOk{345, 260, grey};

const Sight pages = seen({{215, 458, magenta}}), keys = seen({{10, 255, key}, {650, 445, key}}),
            inFlight = seen({{600, 224, white}}) & onMap(trafficSymbol),
            withoutWindow = pages & no(seen({backOrClose}));

Sight currentLeg(int number) { return seen({{615, 245 + 30 * number, chosen}}); }

// A rough end of the story, with the step's own words.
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
    const double east = std::remainder(read(at + headLength, 0.0), 360) * kilometresPerDegree;
    const double north = read(at + headLength + 8, 0.0) * kilometresPerDegree;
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

  static constexpr int attempts = 3;  // each as long as `waitUntil` waits

  void await(const std::string& what, const std::function<bool()>& isSo) {
    bool hasCome = false;
    for (int i = 0; i < attempts && !hasCome; ++i) hasCome = waitUntil(isSo);
    require(hasCome, what);
  }

  void see(const std::string& what, const Sight& sight) {
    await(what, [&] { return sight(*program->screenshot()); });
  }

  // Again when nothing comes of it: a message that appears under the finger takes the tap.
  void tap(const Dot& button, const std::string& what, const Sight& result) {
    see("the button that leads to " + what, seen({button}));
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

  // On the screen's keys, and then the one that enters it.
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

  void flyTo(const Place& place) {
    receiver.tell(place);
    await("the recording to follow the aircraft", [&] { return hasPosition(readFile(recording), place); });
  }

  // ---- the story ----

  void startForTheFirstTime() {
    program.emplace(home, std::vector<std::string>{"800", "480"});
    require(program->waitForLoadingScreen(), "the window");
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
    receiver.tell(inTheSound);
    see("the aircraft and its traffic over the sea", pages & inFlight & onMap(sea));
    see("a map without weather", no(onMap(cloud)));
    receiver.relayWeather();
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
    tap(previousLeg, "the second leg", currentLeg(2));
    tap(previousLeg, "the first leg", currentLeg(1));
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
    tap(backOrClose, "the plan again", currentLeg(1));
    tap(backOrClose, "the plan's window to close", withoutWindow);
  }

  void startTheRecording() {
    open(L"Record and forward", "the list of recordings", seen({addForwarder, closeForwarders}));
    tap(addForwarder, "the question where the data goes", no(seen({closeForwarders})));
    tap(toLogFile, "the question for a name", keys);
    type("trip");
    flyTo(inTheSound);
    tap(closeForwarders, "the list to close", withoutWindow);
  }

  void flyDirectlyToMidso() {
    open(L"proc", "the direct-to as the current leg", currentLeg(1));
    flyTo(overMidso);
    see("the holding to follow by itself", currentLeg(2));
    tap(backOrClose, "the plan's window to close", withoutWindow);
  }

  void loseTheReceiverAndGetItBack() {
    receiver.tell(std::nullopt);
    see("a red aircraft without traffic", seen({{600, 224, red}}) & no(onMap(trafficSymbol)));
    receiver.tell(overMidso);
    see("the flight to go on", inFlight);
  }

  void holdOverMidnight() {
    receiver.setClock(0);
    flyTo(outbound);
    see("the flight to go on in the new day", inFlight);
  }

  void turnTheScreenAndBack() {
    program->resizeWindow(432, 720);
    see("the flight on the upright screen", seen({{216, 526, white}, {8, 714, grey}}) & onMap(trafficSymbol));
    program->resizeWindow(800, 480);
    see("the flight on the screen as it was", pages & inFlight);
  }

  void flyTheApproach() {
    open(L"proc", "the holding still to be the current leg", currentLeg(2));
    tap(nextLeg, "the approach", currentLeg(3));
    flyTo(onFinal);
    tap(backOrClose, "the plan's window to close", withoutWindow);
  }

  void replayTheFlight() {
    receiver.tell(std::nullopt);
    see("the traffic to go with the receiver", no(onMap(trafficSymbol)));
    open(L"Sensors", "the sensors' profiles", seen({{2, 2, body}, logFileTile}));
    tap(logFileTile, "the choice of a recording", seen({firstField, editorOk}));
    tap(editorOk, "the recorded traffic", pages & onMap(trafficSymbol));
    tap(replayOk, "the warning that it's a replay to close", no(seen({replayOk})));
  }

  const ProgramHome home{ProgramHome::NEW};
  const std::string userHome = home / "pilot", oldHome = std::getenv("HOME");
  const std::string recording = userHome + "/.Velmora/Logs/trip.dat";
  Receiver receiver;
  std::optional<Program> program;
};

TEST_F(WholeFlight, FromAnEmptyHomeToItsReplay) {
  SKIP_WITHOUT_OWN_NETWORK();  // the receiver's port is fixed
  if (getUsableDirs(home / "").front().path != userHome)
    GTEST_SKIP() << "A larger disk would get the test's data.";

  startForTheFirstTime();
  installThePracticeRegion();
  switchTheReceiverOn();
  enterTheAircraft();
  makeThePlan();
  saveThePlan();

  startTheRecording();
  flyDirectlyToMidso();
  loseTheReceiverAndGetItBack();
  holdOverMidnight();
  turnTheScreenAndBack();
  flyTheApproach();

  replayTheFlight();
  EXPECT_EQ(program->close(), 0);
}

}  // namespace
