#include <benchmark/benchmark.h>
#include <sys/resource.h>

#include <thread>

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

  ProgramHome home;
  engine::Ref<irr::IrrlichtDevice> device;
  Context context;
  FrameLoop loop;
};

// The processor time of all threads, since the software renderer has threads of its own.
double processorSeconds() {
  rusage usage;
  getrusage(RUSAGE_SELF, &usage);
  const auto seconds = [](const timeval& time) { return double(time.tv_sec) + double(time.tv_usec) / 1e6; };
  return seconds(usage.ru_utime) + seconds(usage.ru_stime);
}

// Measures all pauses together, since a single one is shorter when the machine was busy before it.
void framePacing(benchmark::State& state) {
  App app(createNullDevice());
  app.context.yieldAndUpdate();
  const double begin = getSecs();
  for (auto _ : state) app.context.yieldAndUpdate();
  const double pause = (getSecs() - begin) / double(state.iterations());
  state.counters["pauseMs"] = pause * 1000;
  if (pause < 0.035) state.SkipWithError("frames follow each other too fast");
}
BENCHMARK(framePacing)->Unit(benchmark::kMillisecond)->UseRealTime()->Iterations(50);

// The best of several seconds counts, so that a busy machine doesn't decide.
void emptyPage(benchmark::State& state) {
  App app(createWindowDevice(1280, 720));
  IniFile noPanels;
  app.context.getPanelManager().loadPanelSettingsFromIni(&noPanels, nullptr, false);
  double cores = 1;
  for (auto _ : state) {
    const double begin = getSecs(), used = processorSeconds();
    while (getSecs() - begin < 1) {
      app.device->run();
      app.loop.runFrame();
    }
    cores = std::min(cores, (processorSeconds() - used) / (getSecs() - begin));
  }
  state.counters["cores"] = cores;
  if (cores > 0.1)
    state.SkipWithError(("an empty page takes " + std::to_string(cores) + " of a core").c_str());
}
BENCHMARK(emptyPage)->Unit(benchmark::kMillisecond)->UseRealTime()->Iterations(8);

// The datagrams are sent independently of the frames, and their time stamps are the times of sending.
void attitudeFromDatagramToScreen(benchmark::State& state) {
  App app(createWindowDevice(1280, 720));
  const int port = freeUdpPort();
  IniFile config;
  config.setFromString("SensorCount = 2\nD1 = 1\n[S1]\nFactoryIndex = 2\ntimeOut = 500\nbindPort = " +
                       std::to_string(port));
  SensorManager& sensors = app.context.getSensorManager();
  sensors.loadSensorSettingsFromIni(&config);
  const std::jthread sender([port](const std::stop_token& stop) {
    for (NetworkDevice device; !stop.stop_requested(); delay(83)) {
      const Bytes level = image(1., 0., 0., 0., 1., 0., 0., 0., 1., 0, int(getMilliSecs()));
      device.send(port, SDatPart{ISensorData::ATTITUDE, 0, 1, level}.toBytes());
    }
  });
  std::vector<double> delays;
  for (auto _ : state) {
    do app.loop.runFrame();
    while (!sensors.getDefaultSensor(ISensorData::ATTITUDE)->lastTimeUpdated(ISensorData::ATTITUDE));
    delays.push_back(
        double(getMilliSecs() - sensors.getData<Attitude_Data>(ISensorData::ATTITUDE)->timeStamp));
  }
  std::ranges::sort(delays);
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
  constexpr int clockRange = 30000;
  const std::jthread sender([port](const std::stop_token& stop) {
    for (GDL90Device device(port); !stop.stop_requested(); delay(83))
      device.send({gdl90::stratuxAttitude({.roll = 0, .pitch = 0, .airSpeed = getMilliSecs() % clockRange})});
  });
  std::vector<int> delays;
  for (auto _ : state) {
    do app.loop.runFrame();
    while (!sensor.lastTimeUpdated(ISensorData::ATTITUDE));
    const int sent = int(static_cast<AirSpeed_Data*>(sensor.getData(ISensorData::AIR_SPEED))->airSpeed);
    delays.push_back(int((getMilliSecs() - sent) % clockRange));
  }
  std::ranges::sort(delays);
  const double nearlyAll = state.counters["ninthDecileMs"] = delays[delays.size() * 9 / 10];
  if (nearlyAll > 2 * 36) state.SkipWithError("an attitude is seen too late");
}
BENCHMARK(receiverFromDatagramToScreen)->Unit(benchmark::kMillisecond)->UseRealTime()->Iterations(60);

using Sight = bool (*)(const irr::video::IImage&);
bool showsAnything(const irr::video::IImage& image) { return image.getPixel(0, 0).getBlue() > 0; }

// Seconds from the start of the program until its window shows the expected picture.
double secondsUntil(Sight isThere, const ProgramHome& home) {
  const double begin = getSecs();
  Program program(home, {"1152", "648"});
  const bool hasCome = program.waitForLoadingScreen() && program.waitForPicture(isThere);
  return hasCome ? getSecs() - begin : INFINITY;
}

// The best of several starts counts, since the first one has more to do.
void compareWithEmptyProgram(benchmark::State& state, double limit, Sight isThere, const ProgramHome& home) {
  const ProgramHome emptyHome;
  std::filesystem::remove(emptyHome / "velmora");
  std::filesystem::create_symlink(buildFolder() + "bench/empty_program", emptyHome / "velmora");
  double empty = 1e9, velmora = 1e9;
  for (auto _ : state) {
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
      const dimension2du size = app.device->getVideoDriver()->getScreenSize();
      app.device->getVideoDriver()->OnResize(dimension2du(size.Height, size.Width));
      while (app.context.yieldAndUpdate() != SCREEN_CHANGED) app.device->run();
      app.loop.runFrame();
    }
    return residentMegabytes();
  };
  for (auto _ : state) {
    const double before = change(5), after = change(50);
    state.counters["beforeMB"] = before;
    state.counters["afterMB"] = after;
    if (after > 1.05 * before) state.SkipWithError("screen changes leave memory behind");
  }
}
BENCHMARK(screenChanges)->Unit(benchmark::kSecond)->UseRealTime()->Iterations(1);

}  // namespace
