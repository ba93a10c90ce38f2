/*
 * Puts real maps into a panel application whose chart, clock, sensor values and weather the test
 * controls. Small factories and contexts connect the maps to `MapApp`, and a recording renderer
 * stands in for the waypoints' symbols. Input from the finger waits as events until `handleEvents`
 * passes it to the panels; drawing comes after that. The clock moves only with these calls, so
 * results don't depend on the machine's speed.
 */
#include "support/MapApp.h"

#include "chart/elements/AirspaceElement.h"
#include "map2d/MapDrawing.h"
#include "sensors/data/Altitude_Data.h"
#include "sensors/data/Heading_Data.h"
#include "sensors/data/Position_Data.h"
#include "symbols/IMapView.h"
#include "symbols/airport/AirportRenderer.h"
#include "symbols/airspace/AirspaceRenderer.h"

using irr::core::vector2di;

bool SquareRenderer::isPotentiallyRenderable(int, const MapConditions&, const StaticRecord&) const {
  ++judged;
  return true;
}

int SquareRenderer::getPriority(const IChartElement& element) const {
  return element.getPosition().longitude < 0 ? 1 : 2;
}

void SquareRenderer::render2D(const IChartElement& element, IMapView& map, int index, bool selected) {
  // A selected element is only noted, so `drawn` lists just the unselected squares.
  if (selected) {
    selectedIndex = index;
    return;
  }
  const vector2di place = map.getProjection().toWholePixel(element.getPosition());
  // The box runs from 4 pixels before the centre to 5 after it, with the far edge excluded: a
  // centre at 100 covers 96 to 104.
  fillBox(app, {place - 4, place + 5}, 0xFFFFFFFF);
  drawn.push_back(index);
  // Called after the index is recorded, so the hook already finds it in `drawn`.
  onDraw();
}

bool SquareRenderer::isMouseOver2D(const IMapView& map, const IChartElement& element, int,
                                   const vector2di& point) const {
  // The hit area is a circle of radius 10, and so reaches beyond the square that is drawn.
  return map.getProjection().toWholePixel(element.getPosition()).getDistanceFrom(point) <= 10;
}

namespace {

// Reads style and sky from the application at each call, so a test can change them between frames.
struct SymbolContext : ISymbolContext {
  explicit SymbolContext(MapApp& app) : app(app) {}
  ICommonAppContext& getApp() override { return app; }
  const units::UnitConverter& getUnitConverter() override { return app.units; }
  Style2D getStyle2D() override { return app.style2D; }
  bool isProcedureTarget(int) override { return false; }
  std::optional<SkyCondition> getSkyCondition(int) override { return app.sky; }
  bool isIrrelevantAirspace(const std::string& category) override { return category == "FIR"; }
  MapApp& app;
};

// Builds each map from the settings read last, so the setup must be loaded before `Create`. The
// caller owns the map; `MapApp::maps` only keeps a plain pointer, in the order of creation.
struct MapFactory : IPanelFactory {
  explicit MapFactory(MapApp& app) : app(app) {}
  void loadSetupFromIni(IniFile* config, const std::string& section) override {
    settings = MapSettings::read(*config, section);
  }
  std::unique_ptr<IPanel> Create() override {
    auto map = std::make_unique<Map2D>(app, settings, app.options);
    app.maps.push_back(map.get());
    return map;
  }
  bool setup(IniFile*, const std::string&) override { return false; }
  std::string getName() const override { return Map2D::name; }
  void renderPreview(irr::core::recti) override {}
  MapApp& app;
  MapSettings settings;
};

// Lets direct procedures count as possible for waypoints only. It never creates one: both creating
// methods return null.
struct DirectToWaypoints : IProcedureFactory {
  IProcedure::Type getType() const override { return IProcedure::DIRECT; }
  bool areProceduresPossible(const IChartElement* element) const override {
    return element && element->getType() == IChartElement::WAYPOINT;
  }
  std::unique_ptr<IProcedure> Create() override { return nullptr; }
  std::unique_ptr<IProcedure> CreateFromRecord(IChart*, const ProcedureRecord&) override { return nullptr; }
};

}  // namespace

MapApp::MapApp(engine::Ref<irr::IrrlichtDevice> display)
    : PanelApp(std::move(display)),
      renderers(std::make_unique<SymbolContext>(*this)),
      squares(new SquareRenderer(*this)) {
  planning.onPlanChanged = [this] { panels.OnProcedureChanged(); };
  // `renderers` takes ownership here, while `squares` remains as a plain pointer through which
  // tests read the records.
  renderers.set(IChartElement::WAYPOINT, std::unique_ptr<IChartElementRenderer>(squares));
  renderers.set(IChartElement::AIRSPACE, std::make_unique<AirspaceRenderer>(renderers.getContext()));
  renderers.set(IChartElement::AIRPORT, std::make_unique<AirportRenderer>(renderers.getContext()));
  plan.addProcedureFactory(std::make_unique<DirectToWaypoints>());
  panels.addPanelFactory(std::make_unique<MapFactory>(*this));
  // Gives the sensors a position, heading and altitude before the first map is loaded.
  fly({0, 0});
}

MapApp::~MapApp() {
  // The maps use members of this class, such as the renderers and the chart, which are destroyed
  // before the base class. They must therefore go first.
  panels.unload();
  chart = nullptr;
}

void MapApp::setChart(const std::vector<const IChartElement*>& elements) {
  // This destroys the previous test chart, so `chart` must be renewed before the panels are told.
  testChart = std::make_unique<TestChart>(elements);
  chart = testChart->getChart();
  panels.OnChartChanged();
}

void MapApp::addPracticeTerrain() {
  copyPracticeTerrain(testChart->setup.terrainFolder);
  testChart->setup.terrainHost = &terrainHost;
  // Folder and host must be set before this reload. The chart is then fetched again, since the
  // pointer from before may no longer hold.
  testChart->reload();
  chart = testChart->getChart();
  panels.OnChartChanged();
}

void MapApp::loadMaps(const std::vector<std::string>& sections) {
  IniFile standard;
  // Without layers and nose, a picture shows just what a test's own section turns on. That section
  // is appended after these defaults, so that it can override them.
  MapSettings{.layers = {}, .drawNose = false}.write(standard, "");
  std::string config = "PanelCount = " + std::to_string(sections.size()) + "\n";
  for (std::size_t i = 0; i < sections.size(); ++i)
    config += "[P" + std::to_string(i) +
              "]\nFactoryIndex = 1\nFactoryName = 2D-Map\nViewPortTX = 1\nViewPortTY = 1\n" +
              standard.toString() + sections[i] + "\n";
  // Loading replaces the maps, so the old pointers are dropped first; the factory then adds the
  // new ones.
  maps.clear();
  load(config);
  runFrame();
}

void MapApp::reload() {
  maps.clear();
  // This only registers the wish. The next call carries it out, and creates the maps that fill
  // `maps` again.
  panels.requestReload();
  panels.carryOutRequests();
  runFrame();
}

void MapApp::fly(ChartPosition position, double heading, double altitudeMetres) {
  sensor.put(Position_Data(position.longitude, position.latitude, 0));
  sensor.put(Heading_Data(heading, 0));
  sensor.put(Altitude_Data(altitudeMetres, 0));
  sensors.Update();
}

void MapApp::handleEvents(double seconds) {
  // The time moves before the events are processed, so the maps' clock already shows the new time
  // when they handle them.
  now += seconds;
  calls.clear();
  while (events.isEventAvailable()) panels.processEvent(events.popEvent());
}

void MapApp::runFrame(double seconds) {
  handleEvents(seconds);
  irr::video::IVideoDriver* driver = device->getVideoDriver();
  driver->beginScene();
  panels.Render();
  gui.getEnvironment().drawAll();
  driver->endScene();
}

engine::Ref<irr::video::IImage> MapApp::look(double seconds) {
  handleEvents(seconds);
  return drawFrame(device.get(), 0xFF40465B, [&] {
    panels.Render();
    gui.getEnvironment().drawAll();
  });
}

void MapApp::tap(int x, int y) {
  // Press and lift are handled in separate frames, 0.036 s apart on the test's clock.
  finger.press(x, y);
  runFrame();
  finger.lift();
  runFrame();
}

// The finger rests before it is lifted, so that the map doesn't glide on.
void MapApp::drag(int fromX, int fromY, int toX, int toY) {
  finger.press(fromX, fromY);
  runFrame();
  finger.move(toX, toY);
  runFrame();
  finger.lift();
  runFrame();
}

irr::gui::IGUIElement* MapApp::find(const std::wstring& text) {
  return findByText(gui.getEnvironment().getRootGUIElement(), text);
}

void MapApp::click(const std::wstring& caption) {
  const irr::gui::IGUIElement* button = find(caption);
  // A wrong caption ends the test here, rather than with a tap on nothing.
  if (!button) throw std::logic_error("no such button");
  const vector2di middle = button->getAbsolutePosition().getCenter();
  tap(middle.X, middle.Y);
}

AirspaceElement createBoxAirspace(double west, double north, double east, double south) {
  AirspaceElement airspace;
  airspace.Class = "TMA";
  airspace.bottomFeet = 2500;
  airspace.topFeet = 6500;
  airspace.vertices = {{west, north}, {east, north}, {east, south}, {west, south}};
  // The box is derived from the vertices, so it is computed after they are set.
  airspace.recalculateBoundingBox();
  return airspace;
}
