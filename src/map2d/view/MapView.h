#pragma once

#include <cmath>

#include "symbols/MapProjection.h"

// Which part of the world a map's panel shows, how large, and which way up. Knows no screen and no clock.
// Points count from the panel's upper-left corner.
class MapView {
 public:
  enum Mode {
    FREE,      // the pilot works the map
    PANNING,   // his finger is moving it
    NORTH_UP,  // it goes with the aircraft
    TRACK_UP,  // and turns with it, round a point low in the panel
  };
  // Degrees from the aircraft to the centre: X east, Y north.
  using Offset = irr::core::vector2d<double>;

  static constexpr double lowestZoom = 0.00125, highestZoom = 1.25;  // pixels per metre

  // `margin` is how far, in pixels, a symbol reaches from its place.
  MapView(const irr::core::dimension2di& screenSize, int margin);

  const irr::core::dimension2di& getScreenSize() const { return screenSize; }
  // The side of a square with the screen's area: sizes on a map are shares of it.
  double getScreenScale() const { return std::sqrt(screenSize.getArea()); }
  // On the screen.
  void setPanel(const irr::core::recti& place);
  const irr::core::recti& getPanel() const { return panel; }

  // Ground that the pilot has moved into view stays where it is while he works the map.
  void setAircraft(const ChartPosition& position, double headingDegrees);
  const ChartPosition& getAircraft() const { return aircraft; }
  double getHeading() const { return heading; }

  // Track up has the aircraft in its place: it ends all offsets.
  void setMode(Mode newMode);
  Mode getMode() const { return mode; }
  bool isFree() const { return mode == FREE || mode == PANNING; }
  // The true direction at the top of the panel, in degrees.
  double getTopTrack() const { return mode == TRACK_UP ? heading : 0; }

  // False, and nothing changes, unless it lies within the limits. On a map that goes with the aircraft, that
  // keeps its place in the panel.
  bool setZoom(double pixelsPerMetre);
  // In or out by a half.
  void stepZoom(bool in) { setZoom(in ? zoom * 1.5 : zoom / 1.5); }
  double getZoom() const { return zoom; }
  double getMetresPerPixel() const { return 1 / zoom; }
  // Fits the width of a degree to the latitude in view. In between it stays, so that a drawn chart keeps
  // lying pixel on pixel.
  void updateResolution();
  // The square degrees that the whole screen would show.
  double getDegAreaOverScreenArea() const;

  void setOffset(const Offset& newOffset);
  const Offset& getOffset() const { return offset; }
  // Ends an offset that has taken the aircraft's symbol out of the panel.
  void keepAircraftInPanel();
  // What the offset must change by to move the ground so far on the panel.
  Offset toOffset(const irr::core::vector2df& pixels) const;
  // Moves the ground with a finger, so far from where it went down. Counts on top of the offset.
  void setPan(const irr::core::vector2df& pixels);
  // Makes the pan, and the way flown while the ground stood still, part of the offset.
  void settle();

  // North up in every mode, and as large as the panel.
  const MapProjection& getProjection() const { return projection; }
  // From a pixel of the projection to where the pilot sees it, and back.
  irr::core::vector2df turn(const irr::core::vector2df& pixel) const;
  irr::core::vector2df turnBack(const irr::core::vector2df& point) const;
  irr::core::vector2df toPanel(const ChartPosition& position) const {
    return turn(projection.toPixel(position));
  }
  ChartPosition toPosition(const irr::core::vector2df& point) const {
    return projection.toPosition(turnBack(point));
  }
  bool isInPanel(const irr::core::vector2di& point) const;
  // In the panel, or so near that a symbol there reaches into it.
  bool isInSight(const irr::core::vector2df& point) const;

  // Of the projection: the box round the panel as it is turned.
  irr::core::rectf getShownPixels() const;
  // Whether those pixels of the projection hold all that the panel shows, up to the highest latitudes.
  bool isCoveredBy(const irr::core::rectf& pixels) const;
  // In track up a square that holds all that the panel shows in a full turn; else the projection itself.
  MapProjection getProjectionForAnyHeading() const;

 private:
  void updateCentre();
  bool isMoved() const;
  irr::core::vector2df getPivot() const;

  irr::core::dimension2di screenSize;
  irr::core::recti panel;
  Mode mode = NORTH_UP;
  ChartPosition aircraft{9.1, 48.52};  // until a position is known
  double heading = 0, headingCos = 1, headingSin = 0;
  double zoom;
  Offset offset, pan, drift;
  MapProjection projection;
};
