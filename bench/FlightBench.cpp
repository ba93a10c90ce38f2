// Speeds of the whole program as a pilot uses it: in its own kind of window, with smooth edges, and with a
// receiver's data.
#include <benchmark/benchmark.h>

#include <numbers>
#include <thread>

#include "Growth.h"
#include "OwnTime.h"
#include "PilotWindow.h"
#include "ResidentMemory.h"
#include "app/FrameLoop.h"
#include "panels/PanelManager.h"
#include "procedures/ProcedureManager.h"
#include "sensors/SensorManager.h"
#include "sensors/data/Traffic_Data.h"
#include "support/GDL90Device.h"
#include "support/ReadyHome.h"

namespace {

constexpr int pageCount = 8, targetCount = 50;
// One degree of a great circle is about 111.195 km long. Using it for longitudes as well works
// because the flight stays close to the equator.
constexpr double degreesPerKilometre = 1 / 111.195;

// Once round the practice region in twenty minutes, below its highest hills.
gdl90::Aircraft flyRound(double seconds) {
  constexpr double radius = 15 * degreesPerKilometre, knots = 153;
  // After 300 seconds the share is 0.25 and the angle 90 degrees, so the aircraft is due north of
  // the centre and its track is 360 - 90 = 270, west. The circle of 15 km is 94.2 km long, which
  // takes 153 knots in 1200 seconds.
  const double share = std::fmod(seconds / 1200, 1), angle = 2 * std::numbers::pi * share;
  return {radius * std::cos(angle), radius * std::sin(angle), 3500, knots, 360 - 360 * share};
}

// The targets stay near the aircraft. Every ten seconds one of them leaves, and a new one comes.
gdl90::Aircraft placeTarget(int number, const gdl90::Aircraft& own, double seconds) {
  // The division goes up by one at a different time for each number. At 10 seconds number 49
  // reaches (1 + 49) / 50 = 1, and its address changes from 50 to 100; ten seconds later number 48
  // follows. Addresses never clash, since their remainder by 50 differs between the numbers.
  const int address = 1 + number + targetCount * ((int(seconds / 10) + number) / targetCount);
  // Distances run from 3 to 14 km, and the heights below from 900 under to 900 above the own
  // aircraft.
  const double distance = (3 + number % 12) * degreesPerKilometre;
  return {.longitude = own.longitude + distance * std::sin(number),
          .latitude = own.latitude + distance * std::cos(number),
          .pressureAltitude = own.pressureAltitude + 300 * (number % 7 - 3),
          .groundSpeed = 100,
          .track = 7.0 * number,
          .address = address,
          .callSign = "N" + std::to_string(address)};
}

void playReceiver(const std::stop_token& stop, int port) {
  GDL90Device device(port);
  const double begin = getSecs();
  for (int tenth = 0; !stop.stop_requested(); ++tenth, delay(100)) {
    const double seconds = getSecs() - begin;
    const gdl90::Aircraft own = flyRound(seconds);
    device.fly(own, 15 * std::sin(seconds / 3), 2);
    // Sends every tenth target, beginning with another one each time: 3, 13, 23, 33 and 43 in
    // round 3. So each target is reported once in ten rounds, about once a second.
    for (int number = tenth % 10; number < targetCount; number += 10)
      device.send({gdl90::traffic(placeTarget(number, own, seconds))});
  }
}

// Sends ten thousand new aircraft a second, as any device on the cockpit's network could.
void reportStrangers(const std::stop_token& stop, int port) {
  // The addresses start far above those of placeTarget, so no stranger is taken for one of its
  // targets.
  constexpr int perSecond = 10000, firstAddress = 0x100000;
  GDL90Device device(port);
  const double begin = getSecs();
  for (int sent = 0; !stop.stop_requested(); delay(1))
    for (const int due = int(perSecond * (getSecs() - begin)); sent < due; ++sent)
      device.send({gdl90::traffic({.longitude = 0.5 * std::sin(sent),
                                   .latitude = 0.5 * std::sin(1.7 * sent),
                                   .pressureAltitude = 4000,
                                   .address = firstAddress + sent,
                                   .callSign = std::to_string(sent)})});
}

class Flight {
 public:
  // The time from when a frame was due until it was on the screen, and how much of it the program itself
  // worked.
  struct Frame {
    double seconds, ownSeconds;
  };

  explicit Flight(engine::Ref<irr::IrrlichtDevice> window = openPilotWindow()) : device(std::move(window)) {
    IniFile config(home / "data/config.ini");
    context.getSensorManager().loadSensorSettingsFromIni(&config);
    // Frames run before the flight plan is asked for, so that the receiver's first datagrams can
    // come in.
    flyFor(2);
    context.getProcedureManager().retrieveFlightPlan(ReadyHome::plan);
  }

  Frame runFrame() {
    context.getPacer().sleepUntilDue();
    // The clock starts after the wait for the frame, so the idle time between frames isn't
    // counted.
    const double begin = getSecs(), ownBegin = ownProcessorSeconds();
    device->run();
    loop.runFrame();
    return {getSecs() - begin, ownProcessorSeconds() - ownBegin};
  }
  void flyFor(double seconds) {
    for (const double begin = getSecs(); getSecs() - begin < seconds;) runFrame();
  }
  // Waits for the pacer count here, unlike in runFrame's result, so an idle machine reaches the
  // pacer's rate and not more.
  double countFramesASecond() {
    constexpr double seconds = 5;
    int frames = 0;
    for (const double begin = getSecs(); getSecs() - begin < seconds; ++frames) runFrame();
    return frames / seconds;
  }
  int getReceiverPort() const { return port; }
  void turnPage() { context.getPanelManager().nextPage(); }
  unsigned countTextures() const { return device->getVideoDriver()->getTextureCount(); }
  // Checks that there is something to draw, since an empty map would be quick.
  bool hasPlanAndTraffic() {
    const auto* traffic = context.getSensorManager().getData<Traffic_Data>(ISensorData::TRAFFIC);
    return context.getProcedureManager().getSideProfile() && traffic &&
           traffic->targets.size() >= targetCount;
  }

 private:
  // The members are built in this order: the home needs the port, the context the device and the
  // home, and the loop the context. The receiver comes last, so its thread starts when all the
  // others exist and is stopped and joined before they go.
  const int port = freeUdpPort();
  const ReadyHome home{port};
  const engine::Ref<irr::IrrlichtDevice> device;
  Context context{device.get(), (home / "velmora").c_str()};
  FrameLoop loop{context};
  const std::jthread receiver{playReceiver, port};
};

// The time below which three quarters of the frames stay: frames in which the map draws its chart anew are
// slower.
double getUsualMilliseconds(std::vector<Flight::Frame> frames, double Flight::Frame::*time) {
  // Sorts its own copy, so the caller can ask for both times of the same frames. Of 200 frames the
  // one at index 150 counts. The two results may come from different frames.
  std::ranges::sort(frames, {}, time);
  return 1000 * frames[frames.size() * 3 / 4].*time;
}

void pageInFlight(benchmark::State& state) {
  constexpr double frameMilliseconds = 36;
  Flight flight;
  for (int page = 0; page < state.range(0); ++page) flight.turnPage();
  // Gives the page time to settle and all targets time to arrive, which takes the receiver about a
  // second.
  flight.flyFor(6);
  std::vector<Flight::Frame> frames;
  for (auto _ : state) {
    frames.push_back(flight.runFrame());
    state.SetIterationTime(frames.back().seconds);
  }
  const double usual = state.counters["frameMs"] = getUsualMilliseconds(frames, &Flight::Frame::seconds);
  const double own = state.counters["ownMs"] = getUsualMilliseconds(frames, &Flight::Frame::ownSeconds);
  if (!flight.hasPlanAndTraffic()) state.SkipWithError("the plan or the traffic is missing");
  // The program's own share may be 12 ms of the 36 ms.
  if (usual > frameMilliseconds || own > frameMilliseconds / 3)
    state.SkipWithError(
        ("a frame takes " + std::to_string(usual) + " ms, the program's own work " + std::to_string(own))
            .c_str());
}
BENCHMARK(pageInFlight)
    ->DenseRange(0, pageCount - 1)
    ->Unit(benchmark::kMillisecond)
    ->UseManualTime()
    ->Iterations(200);

void floodOfTargets(benchmark::State& state) {
  constexpr double mostGrowth = 50;
  Flight flight;
  flight.flyFor(6);
  for (auto _ : state) {
    // The usual rate and memory have to be taken before the sender starts. It then sends during
    // the whole five seconds of the second count, about 50,000 aircraft, and ends with the
    // iteration.
    const double usual = flight.countFramesASecond(), before = residentMegabytesInUse();
    const std::jthread sender(reportStrangers, flight.getReceiverPort());
    const double flooded = flight.countFramesASecond(), grown = residentMegabytesInUse() - before;
    state.counters["framesASecond"] = usual;
    state.counters["flooded"] = flooded;
    state.counters["grownMB"] = grown;
    if (flooded < usual / 2 || grown > mostGrowth)
      state.SkipWithError(("from " + std::to_string(usual) + " to " + std::to_string(flooded) +
                           " frames a second, and " + std::to_string(grown) + " MB more")
                              .c_str());
  }
}
BENCHMARK(floodOfTargets)->Unit(benchmark::kSecond)->UseRealTime()->Iterations(1);

double countEntries(const char* folder) {
  // Listing /proc/self/fd opens a file itself, which is counted too. It adds the same to each
  // count, so comparisons aren't affected.
  return double(std::ranges::distance(std::filesystem::directory_iterator(folder)));
}

// Counts memory and textures after each minute, which goes through all pages and ends on the last one.
std::map<std::string, double> countHoldingsAfter(int minutes, Flight& flight) {
  for (int page = 0; page < minutes * pageCount; ++page) {
    flight.turnPage();
    // Each of the eight pages is flown for 7.5 seconds, which makes a minute.
    flight.flyFor(60.0 / pageCount);
  }
  return {{"MB", residentMegabytes()},
          {"textures", flight.countTextures()},
          {"threads", countEntries("/proc/self/task")},
          {"files", countEntries("/proc/self/fd")}};
}

void twentyMinutesOfFlight(benchmark::State& state) {
  Flight flight(openWithoutRenderThreads(openPilotWindow));
  // Seven turns lead to the last page, so the rounds that follow begin with the first one.
  for (int page = 1; page < pageCount; ++page) flight.turnPage();
  for (auto _ : state) {
    // The first five minutes fill caches and are the basis; the next fifteen may add 2 percent at
    // most. With 20 threads the limit is 20.4, so even one more thread fails.
    const auto early = countHoldingsAfter(5, flight), late = countHoldingsAfter(15, flight);
    std::string grown;
    for (const auto& [name, before] : early) {
      const double after = late.at(name);
      state.counters[name + "Before"] = before;
      state.counters[name + "After"] = after;
      if (after > 1.02 * before)
        grown += " " + name + " from " + std::to_string(before) + " to " + std::to_string(after);
    }
    if (!grown.empty()) state.SkipWithError(("grown:" + grown).c_str());
  }
}
BENCHMARK(twentyMinutesOfFlight)->Unit(benchmark::kSecond)->UseRealTime()->Iterations(1);

}  // namespace
