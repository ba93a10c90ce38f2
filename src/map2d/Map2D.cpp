/*
 * Draws a moving map in its panel and passes input and news on to its layers and controls. A
 * render first gives the view the aircraft's position, lets the controls update and prepares the
 * chart; then the layers are drawn over one another from a frame that bundles view, settings and
 * conditions. They share one view, so it has to be up to date before the drawing starts. Input
 * that moves the view postpones the chart, while changed charts or settings invalidate it, and the
 * next render goes on from there.
 */
#include "map2d/Map2D.h"

#include <tuple>

#include "gui/EngineHelpers.h"
#include "gui/draw/ClippedViewPort.h"
#include "map2d/MapDrawing.h"
#include "panels/PanelManager.h"
#include "planning/IPlanningContext.h"
#include "planning/SaveOptions.h"
#include "sensors/SensorManager.h"
#include "sensors/data/Altitude_Data.h"

// The cast drops the fraction: a mean side of 1000 pixels gives 39.5285 and so 39.
static MapView createView(const irr::core::dimension2di& screen) {
  constexpr double symbolShare = 0.0395285;
  return MapView(screen, int(symbolShare * calculateMeanSide(irr::core::dimension2du(screen))));
}

// Members are built in the order of the class declaration, not of this list. The view must be
// declared before the terrain and the controls, and the plan and the options before the chart. The
// clock is read from `options`, because `fixed` has been moved from by then.
Map2D::Map2D(IPlanningContext& context, const MapSettings& settings, MapOptions fixed)
    : context(context),
      options(std::move(fixed)),
      settings(settings),
      configuredLayers(settings.layers),
      view(createView(getScreenArea(context).getSize())),
      raster(context),
      terrain(context, view),
      plan(context),
      chart(context, plan, options.clock, options.useTiles),
      traffic(context),
      ownship(context),
      controls(context, *this, view, std::bind_front(&Map2D::takeOver, this)) {}

// ---- drawing ----

void Map2D::render(irr::core::recti viewport) {
  // An empty panel leaves `isShown` as it was, so a map that never had an area goes on passing
  // events to others.
  if (viewport.getWidth() <= 0 || viewport.getHeight() <= 0) return;
  view.setPanel(viewport);
  isShown = true;
  followAircraft();
  controls.update(getFrame());
  prepareChart();
  {
    // Taken anew, because preparing the chart may have changed the view's resolution. The block
    // ends the clipped viewport before the separator is drawn in the coordinates of the screen.
    const MapFrame frame = getFrame();
    const ClippedViewPort panel(context.getIrrlichtDevice()->getVideoDriver(), &viewport);
    drawGround(frame);
    chart.draw(frame);
    plan.drawKnobs(frame, controls.getDraggedEnd());
    chart.drawLabels(frame);
    controls.drawSelected(frame);
    ownship.draw(frame);
    traffic.draw(frame);  // above the own aircraft's symbol, so that near traffic stays visible
    chart.drawNotice(view);
    controls.draw(frame);
  }
  context.getPanelManager().drawPanelSeparator(viewport, 0x80000000);
}

// Without a position the map stays at the last known one, even if the map wasn't shown at that time.
void Map2D::followAircraft() {
  const SensorManager& sensors = context.getSensorManager();
  // Unlike the position, the direction isn't kept: without heading and track it becomes 0.
  view.setAircraft(sensors.getLastKnownPosition().value_or(view.getAircraft()),
                   sensors.getHeadingOrTrack().value_or(0));
}

void Map2D::prepareChart() {
  if (chart.isRestartDue(getFrame(), controls.isZooming())) {
    // Comes before the restart, whose new frame then carries the new resolution.
    view.updateResolution();
    chart.restart(getFrame());
  }
  chart.proceed();
  if (settings.layers.terrainEnable && !controls.isZooming()) terrain.update(view);
}

void Map2D::drawGround(const MapFrame& frame) {
  const bool hasTerrain = settings.layers.terrainEnable;
  const TerrainLayer::Cover cover = hasTerrain ? terrain.getCover(view) : TerrainLayer::NO_DATA;
  // The fill can be left out only if opaque terrain covers the whole panel and no raster chart is
  // wanted. On a see-through map it is needed even under complete terrain.
  const bool isBackgroundHidden =
      cover == TerrainLayer::WHOLE && !options.alpha && !RasterLayer::isWanted(frame);
  if (!isBackgroundHidden) {
    constexpr irr::u32 faintAlpha = 0x10;
    irr::video::SColor background =
        cover == TerrainLayer::AWAITED ? frame.style.unknownGroundColor : frame.style.bgColor;
    // Replaces the alpha of the style's colour: 0xFF518949 becomes 0x10518949.
    if (options.alpha) background.setAlpha(faintAlpha);
    fillBox(context, {{0, 0}, view.getPanel().getSize()}, background);
  }
  // The raster goes first, and its result tells the terrain whether it lies over a raster chart.
  const bool isOverRaster = raster.draw(frame);
  if (hasTerrain) terrain.draw(frame, isOverRaster);
}

// The frame refers to the member `conditions`, which each call overwrites. An older frame
// therefore sees the newer conditions, but keeps its own time and alpha. As an example of the
// area, 800 by 600 pixels at 100 metres per pixel give 480000 * 100 * 100 = 4.8e9 square metres.
MapFrame Map2D::getFrame() {
  const auto* altitude = context.getSensorManager().getData<Altitude_Data>(ISensorData::ALTITUDE);
  const irr::core::dimension2di panel = view.getPanel().getSize();
  const double metresPerPixel = view.getMetresPerPixel();
  conditions = {.style = context.getStyle2D(),
                .layers = settings.layers,
                .airspacesBelowFeet = settings.airspacesBelowFeet,
                .hasBackground = settings.rasterKind != IArea::NO_BACKGROUND,
                .textSize = settings.textSize,
                .screenSquareDegrees = view.getScreenSquareDegrees(),
                .metresPerPixel = metresPerPixel,
                .panelSquareMetres = panel.getArea() * metresPerPixel * metresPerPixel,
                .screenSize = view.getScreenSize(),
                .panelSize = panel,
                .screenScale = view.getScreenScale(),
                .mapElementSize = view.getProjection().margin,
                .altitudeMetres = altitude ? std::optional(altitude->altitudeMetres) : std::nullopt};
  return {view,
          settings,
          conditions,
          MapStyle::get(conditions.style),
          options.clock(),
          options.alpha.value_or(255)};
}

// ---- input and news ----

bool Map2D::processEvent(const irr::SEvent& event) {
  if (!isShown) return true;  // render sets the panel's place
  const auto getPose = [&] {
    const ChartPosition& centre = view.getProjection().centre;
    // The tuple holds copies. With references, the pose from before the event would change along
    // with the view, and the comparison below would never find a difference.
    return std::tuple(centre.longitude, centre.latitude, view.getZoom());
  };
  const auto before = getPose();
  const bool isForOthers = controls.processEvent(event, getFrame());
  if (getPose() != before) chart.postpone(getFrame());
  return isForOthers;
}

void Map2D::OnPageChange() {
  // Events pass by this map from now on, until render has set its place again.
  isShown = false;
  controls.hide();
  controls.closeWindows();
  chart.forgetTiles();
}

void Map2D::OnChartChanged() {
  terrain.invalidate();
  // The controls let go of the old chart's elements before redraw has them renew the selection.
  controls.forgetElements();
  redraw();
}

void Map2D::OnFISDataChanged(bool changed) {
  // The new data only adds labels, so the chart isn't invalidated for it.
  if (changed) chart.addLateLabels();
}

// Draws nothing itself: it invalidates the chart for the following renders and brings the
// selection in line with the changed settings or data.
void Map2D::redraw() {
  chart.invalidate();
  controls.renewSelection();
}

// ---- settings ----

void Map2D::applyFlyingProfile(FlyingProfile profile) {
  // Starts from the configured layers, not from the present ones. So after a change from one
  // profile to another, the default profile still brings back the pilot's own choice.
  settings.layers = getProfileLayers(profile, configuredLayers);
  if (profile != DEFAULT && context.getStyle2D() == Style2D::LIGHT_TILES)
    settings.rasterKind = IArea::AUTOMATIC;
  redraw();
}

void Map2D::applyCurrentConfiguration(IniFile* config, const std::string& section) {
  // Writes the layers now in use, even if a profile has set them, and they become the choice to
  // return to.
  settings.write(*config, section);
  configuredLayers = settings.layers;
}

void Map2D::takeOver(const MapSettings& chosen, bool forAllMaps) {
  settings = chosen;
  configuredLayers = settings.layers;
  redraw();
  // Comes last, because saveOptions is handed this map and must find the new settings in it.
  saveOptions(context, *this, forAllMaps);
}
