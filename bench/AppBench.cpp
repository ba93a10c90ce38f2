/*
 * Measures the program as a whole, either built inside this process or started as a separate one,
 * and fails a benchmark whose result passes its limit. Benchmarks inside the process build an App
 * and drive its context or its frame loop by hand, some while a second thread sends datagrams to a
 * free UDP port. Benchmarks of a start launch a Program from a home folder and wait for its
 * picture. Where a fixed time would depend on the machine, an empty program measured alongside
 * gives the scale. The results go into the counters before the limit is checked, and SkipWithError
 * reports a failure.
 */
#include <benchmark/benchmark.h>

#include <ctime>
#include <thread>

#include "PilotWindow.h"
#include "ResidentMemory.h"
#include "app/Context.h"
#include "app/FrameLoop.h"
#include "core/ini/IniFile.h"
#include "core/time/Timing.h"
#include "panels/PanelManager.h"
#include "sensors/SensorManager.h"
#include "sensors/data/AirSpeed_Data.h"
#include "sensors/data/Attitude_Data.h"
#include "support/Devices.h"
#include "support/GDL90Device.h"
#include "support/NetworkDevice.h"
#include "support/Paths.h"
#include "support/Program.h"
#include "support/ReadyHome.h"

namespace {

using irr::core::dimension2du;

struct App {
  explicit App(engine::Ref<irr::IrrlichtDevice> window)
      : device(std::move(window)), context(device.get(), (home / "velmora").c_str()), loop(context) {}

  // The order of these members matters. The context is built from the path in the home folder and
  // from the window's pointer, and the loop from the context, so each has to follow what it uses.
  // They are destroyed in the opposite order.
  ProgramHome home;
  engine::Ref<irr::IrrlichtDevice> device;
  Context context;
  FrameLoop loop;
};

// Measures all pauses together, since a single one is shorter when the machine was busy before it.
void framePacing(benchmark::State& state) {
  App app(createNullDevice());
  // This call isn't timed, so the clock starts at the end of one update and not in the middle of
  // the set-up.
  app.context.yieldAndUpdate();
  const double begin = getSecs();
  for (auto _ : state) app.context.yieldAndUpdate();
  // Divides the whole time by the 50 iterations, so the loop has to last at least 50 * 0.035 =
  // 1.75 seconds to pass.
  const double pause = (getSecs() - begin) / double(state.iterations());
  state.counters["pauseMs"] = pause * 1000;
  if (pause < 0.035) state.SkipWithError("frames follow each other too fast");
}
BENCHMARK(framePacing)->Unit(benchmark::kMillisecond)->UseRealTime()->Iterations(50);

// The blue of the top left pixel decides alone, so a picture that is black in that corner counts
// as not there yet.
bool showsAnything(const irr::video::IImage& image) { return image.getPixel(0, 0).getBlue() > 0; }

// Where the least that an engine program can do stands in for Velmora.
struct EmptyProgramHome : ProgramHome {
  EmptyProgramHome() {
    // The name has to be free first, since create_symlink throws when it is taken. Afterwards
    // "velmora" in this home leads to the empty program.
    std::filesystem::remove(*this / "velmora");
    std::filesystem::create_symlink(buildFolder() + "bench/empty_program", *this / "velmora");
  }
};

// Both clear and show a window of that size at the same rate and time, so that what else the machine does
// holds up both. The software renderer has threads of its own, which count.
void emptyPage(benchmark::State& state) {
  App app(openPilotWindow());
  IniFile noPanels;
  app.context.getPanelManager().loadPanelSettingsFromIni(&noPanels, nullptr, false);
  const EmptyProgramHome emptyHome;
  Program emptyProgram(emptyHome, {"1280", "720"});
  if (!emptyProgram.waitForLoadingScreen() || !emptyProgram.waitForPicture(showsAnything))
    return state.SkipWithError("no empty program");
  const auto runFor = [&](double seconds) {
    for (const double begin = getSecs(); getSecs() - begin < seconds;) app.loop.runFrame();
  };
  // Two seconds of frames pass unmeasured, so that the work of starting up doesn't count.
  runFor(2);
  std::vector<double> ratios;
  for (auto _ : state) {
    // std::clock adds up the processor time of all threads of this process. Over one second of
    // frames it therefore gives the cores in use: 0.25 is a quarter of one core. The empty program
    // runs on in its own process, and its time is taken over the same second.
    const std::clock_t begin = std::clock();
    const double emptyBegin = emptyProgram.getProcessorSeconds();
    runFor(1);
    const double used = double(std::clock() - begin) / CLOCKS_PER_SEC;
    state.counters["cores"] = used;
    ratios.push_back(used / (emptyProgram.getProcessorSeconds() - emptyBegin));
  }
  // Takes the median, which is ratios[4] of nine, so that a few disturbed seconds don't decide the
  // result.
  std::ranges::sort(ratios);
  const double ratio = state.counters["ratio"] = ratios[ratios.size() / 2];
  if (ratio > 1.3)
    state.SkipWithError(
        ("an empty page takes " + std::to_string(ratio) + " times as much as the empty program").c_str());
}
BENCHMARK(emptyPage)->Unit(benchmark::kMillisecond)->UseRealTime()->Iterations(9);

// The datagrams are sent independently of the frames, and their time stamps are the times of sending.
void attitudeFromDatagramToScreen(benchmark::State& state) {
  App app(createWindowDevice(1280, 720));
  const int port = freeUdpPort();
  IniFile config;
  config.setFromString("SensorCount = 2\nD1 = 1\n[S1]\nFactoryIndex = 2\ntimeOut = 500\nbindPort = " +
                       std::to_string(port));
  SensorManager& sensors = app.context.getSensorManager();
  sensors.loadSensorSettingsFromIni(&config);
  // Being declared after the app, the thread ends before the app is destroyed: the destructor of
  // std::jthread requests the stop and joins, and the loop notices the request after its current
  // delay.
  const std::jthread sender([port](const std::stop_token& stop) {
    // With frames 36 ms apart, each datagram comes 83 - 2 * 36 = 11 ms later within its frame than
    // the one before. The delays are thus spread over the whole frame instead of repeating a
    // single lucky or unlucky moment.
    for (NetworkDevice device; !stop.stop_requested(); delay(83)) {
      const Bytes level = image(1., 0., 0., 0., 1., 0., 0., 0., 1., 0, int(getMilliSecs()));
      device.send(port, SDatPart{ISensorData::ATTITUDE, 0, 1, level}.toBytes());
    }
  });
  std::vector<double> delays;
  for (auto _ : state) {
    // Runs at least one frame, and goes on until one has brought a new attitude. The clock is read
    // right after that frame, so the delay includes the drawing.
    do app.loop.runFrame();
    while (!sensors.getDefaultSensor(ISensorData::ATTITUDE)->wasUpdated(ISensorData::ATTITUDE));
    delays.push_back(
        double(getMilliSecs() - sensors.getData<Attitude_Data>(ISensorData::ATTITUDE)->timeStamp));
  }
  std::ranges::sort(delays);
  // The median of 60 delays is delays[30], and it may be 0.8 * 36 = 28.8 ms at most.
  const double median = state.counters["medianMs"] = delays[delays.size() / 2];
  if (median > 0.8 * 36) state.SkipWithError("an attitude is seen too late");
}
BENCHMARK(attitudeFromDatagramToScreen)->Unit(benchmark::kMillisecond)->UseRealTime()->Iterations(60);

// A receiver's attitude has no time stamp, so the time of sending is put into the same message as its
// airspeed.
void receiverFromDatagramToScreen(benchmark::State& state) {
  App app(createWindowDevice(1280, 720));
  const int port = freeUdpPort();
  IniFile config;
  config.setFromString("SensorCount = 2\nD1 = 1\n[S1]\nFactoryIndex = 6\nport = " + std::to_string(port));
  app.context.getSensorManager().loadSensorSettingsFromIni(&config);
  ISensor& sensor = *app.context.getSensorManager().getDefaultSensor(ISensorData::ATTITUDE);
  // The time of sending travels as an air speed, so it is cut to a clock that starts again every
  // 30,000 ms. Sender and reader must use the same range.
  constexpr int clockRange = 30000;
  const std::jthread sender([port](const std::stop_token& stop) {
    for (GDL90Device device(port); !stop.stop_requested(); delay(83))
      device.send({gdl90::stratuxAttitude({.roll = 0, .pitch = 0, .airSpeed = getMilliSecs() % clockRange})});
  });
  std::vector<int> delays;
  for (auto _ : state) {
    do app.loop.runFrame();
    while (!sensor.wasUpdated(ISensorData::ATTITUDE));
    const int sent = int(static_cast<AirSpeed_Data*>(sensor.getData(ISensorData::AIR_SPEED))->airSpeedKnots);
    // The second remainder makes up for a clock that has started again. Sent at 59,990 the message
    // carries 29,990; seen at 60,010 the difference is 30,020, which leaves 20 ms. This holds for
    // delays shorter than the range.
    delays.push_back(int((getMilliSecs() - sent) % clockRange));
  }
  std::ranges::sort(delays);
  // Of 60 sorted delays this is the one at index 54, so five may be longer without failing the
  // limit of 72 ms.
  const double nearlyAll = state.counters["ninthDecileMs"] = delays[delays.size() * 9 / 10];
  if (nearlyAll > 2 * 36) state.SkipWithError("an attitude is seen too late");
}
BENCHMARK(receiverFromDatagramToScreen)->Unit(benchmark::kMillisecond)->UseRealTime()->Iterations(60);

using Sight = bool (*)(const irr::video::IImage&);

// Seconds from the start of the program until its window shows the expected picture.
double secondsUntil(Sight isThere, const ProgramHome& home) {
  const double begin = getSecs();
  Program program(home, {"1152", "648"});
  const bool hasCome = program.waitForLoadingScreen() && program.waitForPicture(isThere);
  // The time is read before the program's destructor runs, so closing it doesn't count. A picture
  // that doesn't come gives INFINITY, which the std::min of the caller drops in favour of a start
  // that worked.
  return hasCome ? getSecs() - begin : INFINITY;
}

// The best of several starts counts, since the first one has more to do.
void compareWithEmptyProgram(benchmark::State& state, double limit, Sight isThere, const ProgramHome& home) {
  const EmptyProgramHome emptyHome;
  double empty = 1e9, velmora = 1e9;
  for (auto _ : state) {
    // The two programs take turns, so that a busy spell of the machine meets both and not just one
    // of them.
    empty = std::min(empty, secondsUntil(showsAnything, emptyHome));
    velmora = std::min(velmora, secondsUntil(isThere, home));
  }
  state.counters["emptyMs"] = empty * 1000;
  state.counters["velmoraMs"] = velmora * 1000;
  if (velmora > limit * empty)
    state.SkipWithError(
        ("it takes " + std::to_string(velmora / empty) + " times as long as the empty program").c_str());
}

void loadingScreen(benchmark::State& state) {
  // The temporary home lives until the call has returned, so it outlasts all the programs started
  // from it.
  compareWithEmptyProgram(state, 2, showsAnything, ProgramHome());
}
BENCHMARK(loadingScreen)->Unit(benchmark::kMillisecond)->UseRealTime()->Iterations(5);

void startInThePracticeRegion(benchmark::State& state) {
  compareWithEmptyProgram(state, 4, asksForSensors, ReadyHome(freeUdpPort()));
}
BENCHMARK(startInThePracticeRegion)->Unit(benchmark::kMillisecond)->UseRealTime()->Iterations(5);

// Each change waits for a second until the size is stable, so this takes a minute.
void screenChanges(benchmark::State& state) {
  App app(createWindowDevice(1280, 720));
  const auto change = [&](int times) {
    for (int i = 0; i < times; ++i) {
      // Swaps width and height, so 1280 x 720 becomes 720 x 1280 and the next change turns it
      // back. Each call is a real change, yet only two sizes occur.
      const dimension2du size = app.device->getVideoDriver()->getScreenSize();
      app.device->getVideoDriver()->OnResize(dimension2du(size.Height, size.Width));
      while (app.context.yieldAndUpdate() != SCREEN_CHANGED) app.device->run();
      app.loop.runFrame();
    }
    return residentMegabytes();
  };
  for (auto _ : state) {
    // The first five changes take the memory that is needed just once. Fifty more may then add 5
    // percent at most: 200 MB may become 210 MB.
    const double before = change(5), after = change(50);
    state.counters["beforeMB"] = before;
    state.counters["afterMB"] = after;
    if (after > 1.05 * before) state.SkipWithError("screen changes leave memory behind");
  }
}
BENCHMARK(screenChanges)->Unit(benchmark::kSecond)->UseRealTime()->Iterations(1);

}  // namespace
