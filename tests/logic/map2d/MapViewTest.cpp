/*
 * Checks the geometry of the moving map: where a position falls in the panel, which ground the
 * view keeps when the aircraft moves, and which tiles have to be drawn for it. MapView holds the
 * aircraft, mode, zoom and offset and hands out a MapProjection; MosaicLayout is centred on such a
 * projection and later says whether it still covers the view. The expected pixels follow from the
 * scale that createView sets up.
 */
#include <gtest/gtest.h>

#include "map2d/cycle/MosaicLayout.h"
#include "map2d/view/MapView.h"

namespace {

using irr::core::vector2df;

// A degree of latitude has 640 pixels.
MapView createView(ChartPosition aircraft, double heading = 0) {
  // The panel is 800 by 400 and begins 40 pixels down the screen, but places are counted from its
  // own corner, so its middle is 400, 200.
  MapView view({800, 480}, 24);
  view.setPanel({0, 40, 800, 440});
  view.setAircraft(aircraft, heading);
  view.updateResolution();
  return view;
}

TEST(MapView, PlacesWhatLiesAroundTheAircraft) {
  // A tenth of a degree is 64 pixels, and at 60 degrees north only 32 from west to east, because
  // the cosine is 0.5. Across the date line the short way counts: from -179.95 to 179 is -1.05
  // degrees, or 672 pixels to the left, which gives -272. In TRACK_UP the aircraft sits at 400,
  // 300, so there is more room ahead.
  const struct {
    ChartPosition aircraft, place;
    MapView::Mode mode;
    vector2df expected;
  } cases[] = {
      {{0, 0}, {0.1, 0.1}, MapView::NORTH_UP, {464, 136}},
      {{0, 0}, {359.9, 0}, MapView::NORTH_UP, {336, 200}},
      {{10, 60}, {10.1, 60}, MapView::NORTH_UP, {432, 200}},
      {{179.95, 0}, {-179.95, 0}, MapView::NORTH_UP, {464, 200}},
      {{-179.95, 0}, {179, 0}, MapView::NORTH_UP, {-272, 200}},
      {{0, 0}, {0.1, 0}, MapView::TRACK_UP, {400, 236}},  // ahead
      {{0, 0}, {0, 0.1}, MapView::TRACK_UP, {336, 300}},  // on the left
  };
  for (const auto& [aircraft, place, mode, expected] : cases) {
    MapView view = createView(aircraft, 90);
    view.setMode(mode);
    EXPECT_LT(view.toPanel(place).getDistanceFrom(expected), 0.01) << place.longitude;
    // The remainder ignores whole turns, as 180.05 and -179.95 are the same place.
    EXPECT_NEAR(std::remainder(view.toPosition(expected).longitude - place.longitude, 360), 0, 1e-5);
    EXPECT_NEAR(view.toPosition(expected).latitude, place.latitude, 1e-5);
  }
}

TEST(MapView, TheMeasureOfZoomDoesNotJumpAt180Degrees) {
  // 800 and 480 pixels at 640 per degree are 1.25 by 0.75 degrees; the whole screen counts, not
  // the panel.
  EXPECT_NEAR(createView({180, 0}).getScreenSquareDegrees(), 1.25 * 0.75, 1e-9);
}

TEST(MapView, TakesOnlyAZoomWithinItsLimits) {
  MapView view = createView({0, 0});
  // NaN compares false with both limits, so it passes a check that only asks for too small or too
  // large.
  for (const double zoom : {0.00124, 1.26, -1.0, std::nan("")}) EXPECT_FALSE(view.setZoom(zoom)) << zoom;
  EXPECT_NEAR(view.getMetresPerPixel(), 173.74, 0.01);
}

TEST(MapView, StopsShortOfThePoleAndComesBackAtOnce) {
  MapView view = createView({0, 88});
  view.setOffset({0, 5});
  // The upper edge is held at latitude 89. What the offset of 5 degrees asks for beyond that is
  // not kept, so panning back by 64 pixels shows at once as 0.1 degrees.
  EXPECT_NEAR(view.toPosition({400, 0}).latitude, 89, 1e-6);
  view.setPan({0, -64});
  EXPECT_NEAR(view.toPosition({400, 0}).latitude, 88.9, 1e-6);
}

TEST(MapView, GroundThatThePilotLooksAtStandsStillWhileTheAircraftFliesOn) {
  MapView view = createView({0, 0});
  view.setMode(MapView::FREE);
  view.setAircraft({0.01, 0}, 0);
  EXPECT_NEAR(view.getProjection().centre.longitude, 0.01, 1e-9) << "not moved yet";
  // From here on there is an offset, so the centre stays at 0.01 + 0.2 = 0.21 although the
  // aircraft goes on to 0.05.
  view.setOffset({0.2, 0});
  view.setAircraft({0.05, 0}, 0);
  EXPECT_NEAR(view.getProjection().centre.longitude, 0.21, 1e-9);
}

TEST(MapProjection, AFarPointBecomesOneADiagonalAway) {
  const MapProjection projection = createView({0, 0}).getProjection();
  // Nine degrees would be 5760 pixels. The point keeps its direction but is put one panel diagonal
  // away, the root of 800² + 400², or 894.43.
  EXPECT_LT(projection.toPixelOrBeyondEdge({9, 0}, {0, 0}).getDistanceFrom({400 + 894.43f, 200}), 0.1);
  EXPECT_LT(projection.toPixelOrBeyondEdge({0.1, 0}, {0, 0}).getDistanceFrom({464, 200}), 0.1);
}

TEST(MosaicLayout, HasTilesForTheScreenAndEnoughOfThemForThePanel) {
  // Where the largest texture limits the tile, more tiles make up for it: 1920 by 1080 has a
  // diagonal of 2203 pixels and takes one tile of 4096 or four of 2048.
  const struct {
    irr::core::dimension2di screen, panel;
    unsigned largest;
    int size, count;
  } cases[] = {
      {{800, 480}, {800, 480}, 2048, 2048, 1},      {{1280, 720}, {1280, 673}, 16384, 2048, 1},
      {{1920, 1080}, {1920, 1080}, 16384, 4096, 1}, {{1920, 1080}, {1920, 1080}, 2048, 2048, 4},
      {{800, 480}, {1536, 128}, 512, 512, 24},
  };
  for (const auto& [screen, panel, largest, size, count] : cases) {
    const MosaicLayout layout(screen, panel, {largest, largest});
    EXPECT_EQ(layout.getTileSize(), size);
    EXPECT_EQ(layout.getTileCount(), count);
  }
}

TEST(MosaicLayout, CoversTheTurnedPanelUntilItHasMovedOff) {
  for (const ChartPosition start : {ChartPosition{0, 0}, {179.9, 50}, {20, 88.9}, {20, -88.9}}) {
    MapView view = createView(start);
    view.setMode(MapView::TRACK_UP);
    MosaicLayout layout({800, 480}, {800, 400}, {512, 512});
    layout.centreOn(view.getProjection());
    // The layout is centred once and must serve all headings, so a turn alone needs no new tiles.
    for (int heading = 0; heading < 360; heading += 15) {
      view.setAircraft(start, heading);
      EXPECT_TRUE(layout.covers(view)) << start.latitude << " heading " << heading;
    }
    for (int tile = 0; tile < layout.getTileCount(); ++tile) {
      const vector2df drawnAt = layout.getPlace(tile, view.getProjection()).getCenter();
      EXPECT_LT(drawnAt.getDistanceFrom(view.getProjection().toPixel(layout.getTile(tile).centre)), 0.01);
    }
  }
  MapView view = createView({0, 0});
  MosaicLayout layout({800, 480}, {800, 400}, {2048, 2048});
  layout.centreOn(view.getProjection());
  // The tile reaches 1024 pixels north of its centre and the aircraft has flown 768 of them.
  // Around the middle of the panel 200 are needed and 256 suffice; TRACK_UP looks 300 ahead, which
  // is too far.
  view.setAircraft({0, 1.2}, 0);  // 256 pixels are left ahead
  EXPECT_TRUE(layout.covers(view));
  view.setMode(MapView::TRACK_UP);
  EXPECT_FALSE(layout.covers(view));
}

}  // namespace
