#pragma once

#include <memory>
#include <string>
#include <vector>

#include "map2d/Map2D.h"
#include "materials/MaterialManager.h"
#include "procedures/ProcedureManager.h"
#include "support/Finger.h"
#include "support/PanelApp.h"
#include "support/Terrain.h"
#include "support/TestChart.h"
#include "symbols/ChartRenderers.h"
#include "weather/SkyCondition.h"

class AirspaceElement;

// Draws each waypoint as a white square of 9 pixels, and records how it is called.
struct SquareRenderer : IChartElementRenderer {
  explicit SquareRenderer(ICommonAppContext& app) : app(app) {}

  bool isPotentiallyRenderable(int, const MapConditions&, const StaticRecord&) const override;
  int getPriority(const IChartElement& element) const override;  // 1 in the west, 2 in the east
  void render2D(const IChartElement& element, IMapView& map, int index, bool selected) override;
  void OnPreDrawing2D() override { ++drawings; }
  void OnPreRender2D() override { ++passes; }
  // The squares count as changed when the aircraft passes 1000 m.
  bool may2DMapPotentiallyChange(const MapConditions&, const StaticRecord&, double, double) const override {
    return true;
  }
  bool will2DMapChange(const MapConditions&, const IChartElement&, double from, double to) const override {
    return (from > 1000) != (to > 1000);
  }
  bool isMouseOver2D(const IMapView& map, const IChartElement& element, int,
                     const irr::core::vector2di& point) const override;
  int getSelectPriority(const IChartElement&) const override { return 200000; }

  ICommonAppContext& app;
  std::function<void()> onDraw = [] {};
  std::vector<int> drawn;
  int drawings = 0, passes = 0, selectedIndex = -1;
  mutable int judged = 0;
};

// Real maps on real pages. The test sets the chart, and moves the clock. In a window of 800 x 480 a full page
// is the rectangle 0, 40, 800, 440, and a degree of latitude has 640 pixels.
class MapApp : public PanelApp {
 public:
  explicit MapApp(engine::Ref<irr::IrrlichtDevice> display = createWindowDevice(800, 480));
  ~MapApp() override;

  void setChart(const std::vector<const IChartElement*>& elements);
  // Adds the practice region's terrain to the chart, which must be set before.
  void addPracticeTerrain();
  // Each text is the rest of a map's section, which fills the first page unless that says otherwise.
  void loadMaps(const std::vector<std::string>& sections = {""});
  // Loads the maps of the stored layout, as at a new start.
  void reload();
  void fly(ChartPosition position, double heading = 0, double altitudeMetres = 500);

  // Lets the time pass, and processes the events.
  void handleEvents(double seconds);
  // Lets the time pass, processes the events, and draws a frame.
  void runFrame(double seconds = 0.036);
  engine::Ref<irr::video::IImage> look(double seconds = 0.036);
  // These run a frame after each step.
  void tap(int x, int y);
  void drag(int fromX, int fromY, int toX, int toY);
  void click(const std::wstring& caption);
  // The visible element with that text; null if there is none.
  irr::gui::IGUIElement* find(const std::wstring& text);

  const MapView& getView(int map = 0) const { return maps[map]->getView(); }
  const ChartRenderers& getRenderers() override { return renderers; }
  MaterialManager& getMaterialManager() override { return materials; }

  double now = 100;
  MapOptions options{.clock = [this] { return now; }};
  TestTerrainHost terrainHost;
  std::unique_ptr<TestChart> testChart;
  MaterialManager materials{device.get()};
  ChartRenderers renderers;
  SquareRenderer* squares;
  ProcedureManager& plan = getProcedureManager();
  std::optional<SkyCondition> sky;  // the cloud cover that the weather reports for each airport
  std::vector<Map2D*> maps;
  Finger finger{device.get()};
};

// A box of class "TMA", whose edge is 0xE0B400 in the dark style.
AirspaceElement createBoxAirspace(double west, double north, double east, double south);
