#include <GL/gl.h>
#include <benchmark/benchmark.h>
#include <gtest/gtest.h>  // must stand before X11, whose macros would break it

#include "Growth.h"
#include "PilotWindow.h"
#include "ResidentMemory.h"
#include "map3d/Map3DFactory.h"
#include "procedures/ProcedureManager.h"
#include "sensors/data/AirSpeed_Data.h"
#include "sensors/data/TrafficElement.h"
#include "support/FlyingApp.h"
#include "support/View3DApp.h"
#include "terrain/TerrainManager.h"

namespace {

// A 3D view on a full page with all that it can show, in an aircraft that flies up the valley.
struct FullView : View3DApp {
  explicit FullView(engine::Ref<irr::IrrlichtDevice> window) : View3DApp(std::move(window)) {
    terrainHost.detailLevel = 2;
    addPracticeTerrain();
    loadViews({std::string(withTapes) + "lowIFR = 1"});
    IniFile config(home / "data/config.ini");
    Map3DFactory factory(*this);
    factory.loadSetupFromIni(&config, "P0");
    view = factory.Create();
    flyOn();
    for (int i = 0; i < 50; ++i)
      addTarget(at(4 + i % 10, 16 + i / 5), 1000 + 100 * i).trackDegrees = 7.0f * i;
    ProcedureManager& plan = getProcedureManager();
    plan.addProcedure(plan.createDirectTo(at(-20, 45)));
    plan.calculateCourseList();
    waitForTerrain();
  }
  // Flies to and fro over ten kilometres.
  void flyOn() {
    const double km = std::abs(std::remainder(0.02 * ++frames, 20));
    fly(at(21 - 0.7 * km, 10.5 + 0.7 * km), 600 + 10 * km, 315, 2, 10 * std::sin(km));
    sensor.put(AirSpeed_Data(100 + km, 1));
  }
  void drawFrame() {
    flyOn();
    getProcedureManager().Update();
    getTerrainManager()->Update(clock += 36);
    irr::video::IVideoDriver* driver = device->getVideoDriver();
    driver->beginScene();
    view->render({0, 0, screen.screenWidth, screen.screenHeight - screen.recommendedButtonHeight});
    glFinish();
    driver->endScene();
  }
  std::unique_ptr<IPanel> view;  // a view of its own, since a test's pages are smaller than the screen
  int frames = 0;
  std::uint64_t clock = 1'000'000'000;
};

void view3DFrame(benchmark::State& state) {
  FullView app(openPilotWindow());
  double usual = 1, withExchange = 1;
  for (auto _ : state) {
    const double before = app.getTerrainManager()->getActiveMesh().centre.latitude;
    const double seconds = secondsOf([&] { app.drawFrame(); });
    double& shortest =
        app.getTerrainManager()->getActiveMesh().centre.latitude == before ? usual : withExchange;
    shortest = std::min(shortest, seconds);
  }
  state.counters["fastestMs"] = 1000 * usual;
  state.counters["exchangeByUsual"] = withExchange / usual;
  if (usual > 0.036) state.SkipWithError("the view can't keep the frame");
  if (withExchange > 2 * usual) state.SkipWithError("a new mesh holds the frame up");
}
BENCHMARK(view3DFrame)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime()->Iterations(150);

// The view is very narrow, which leaves the software renderer little to draw, so that this takes only a
// minute.
void view3DLongFlight(benchmark::State& state) {
  FullView app(createWindowDevice(64, 240));
  for (auto _ : state) {
    while (app.frames < 2000) app.drawFrame();
    const double early = residentMegabytes();
    while (app.frames < 20000) app.drawFrame();
    state.counters["grownMB"] = residentMegabytes() - early;
    if (residentMegabytes() - early > 5) state.SkipWithError("memory grows in flight");
  }
}
BENCHMARK(view3DLongFlight)->Unit(benchmark::kSecond)->UseRealTime()->Iterations(1);

// Closes the program in flight over the hills, just after a new leg has given the corridor's thread some
// work.
double secondsToClose(const std::string& panel) {
  FlyingApp app(createWindowDevice(1280, 720), panel, FlyingApp::WITH_TERRAIN);
  app.fly(FlyingApp::at(15, 10), 900);
  while (app->getTerrainManager()->getActiveWideMesh().isUndefined) app.runFrame();
  app.addLeg(FlyingApp::at(15, 900));
  app.runFrame();
  return secondsOf([&] {
    app.loop.reset();
    app.app.reset();
    app.device = {};
  });
}

// Compares with a page that has a map instead: without a 3D view the corridor isn't computed.
void view3DClosing(benchmark::State& state) {
  double with = 1e9, without = 1e9;
  for (auto _ : state) {
    with = std::min(with, secondsToClose("FactoryIndex = 3\nuseSkyBox = 1\nterrain = 1\n" +
                                         std::string(View3DApp::withTapes)));
    without = std::min(without, secondsToClose("FactoryIndex = 2"));
  }
  state.counters["withMs"] = 1000 * with;
  state.counters["withoutMs"] = 1000 * without;
  if (with > 1.5 * without) state.SkipWithError("the view holds up the closing");
}
BENCHMARK(view3DClosing)->Unit(benchmark::kSecond)->UseRealTime()->Iterations(4);

}  // namespace
