#pragma once

#include <cmath>

#include "symbols/MapProjection.h"

// Which part of the world a map's panel shows, at which scale, and which way up. It uses neither the screen
// nor a clock. Points count from the panel's upper-left corner.
class MapView {
 public:
  enum Mode {
    FREE,      // the pilot works the map
    PANNING,   // the pilot's finger is moving the map
    NORTH_UP,  // the map follows the aircraft
    TRACK_UP,  // the map also turns with the aircraft, which stands low in the panel
  };
  // From the aircraft to the map's centre, in degrees: X east, Y north.
  using Offset = irr::core::vector2d<double>;

  static constexpr double lowestZoom = 0.00125, highestZoom = 1.25;  // pixels per metre

  // `margin` is how many pixels a symbol reaches beyond its position.
  MapView(const irr::core::dimension2di& screenSize, int margin);

  const irr::core::dimension2di& getScreenSize() const { return screenSize; }
  // The side of a square with the screen's area. Sizes on a map are given as shares of it.
  double getScreenScale() const { return std::sqrt(screenSize.getArea()); }
  // Sets the panel's place on the screen.
  void setPanel(const irr::core::recti& place);
  const irr::core::recti& getPanel() const { return panel; }

  // While the pilot works the map, ground that he has moved into view stays where it is.
  void setAircraft(const ChartPosition& position, double headingDegrees);
  const ChartPosition& getAircraft() const { return aircraft; }
  double getHeading() const { return heading; }

  // Track up removes any offset, since the aircraft has a fixed place there.
  void setMode(Mode newMode);
  Mode getMode() const { return mode; }
  bool isFree() const { return mode == FREE || mode == PANNING; }
  // The true direction at the top of the panel, in degrees.
  double getTopTrack() const { return mode == TRACK_UP ? heading : 0; }

  // Gives false and changes nothing when the value is beyond the limits. On a map that follows the aircraft,
  // the aircraft keeps its place in the panel.
  bool setZoom(double pixelsPerMetre);
  // Zooms by a factor of 1.5, in or out.
  void stepZoom(bool in) { setZoom(in ? zoom * 1.5 : zoom / 1.5); }
  double getZoom() const { return zoom; }
  double getMetresPerPixel() const { return 1 / zoom; }
  // Fits the width of a degree to the latitude in view. It is called only when the chart is drawn anew, so
  // that until then each pixel of the drawn chart lies on one pixel of the screen.
  void updateResolution();
  // The area in square degrees that the whole screen would show.
  double getScreenSquareDegrees() const;

  void setOffset(const Offset& newOffset);
  const Offset& getOffset() const { return offset; }
  // Removes the offset if it has moved the aircraft's symbol out of the panel.
  void keepAircraftInPanel();
  // The change of the offset that moves the ground by these pixels on the panel.
  Offset toOffset(const irr::core::vector2df& pixels) const;
  // Moves the ground with a finger. `pixels` is how far the finger has moved since its press. This pan is
  // added to the offset.
  void setPan(const irr::core::vector2df& pixels);
  // Adds the pan to the offset, and also the way that the aircraft has flown while the ground stood still.
  void settle();

  // The projection is north up in every mode, and as large as the panel.
  const MapProjection& getProjection() const { return projection; }
  // Converts a pixel of the projection to the point on the panel where it is drawn, and back.
  irr::core::vector2df turn(const irr::core::vector2df& pixel) const;
  irr::core::vector2df turnBack(const irr::core::vector2df& point) const;
  irr::core::vector2df toPanel(const ChartPosition& position) const {
    return turn(projection.toPixel(position));
  }
  ChartPosition toPosition(const irr::core::vector2df& point) const {
    return projection.toPosition(turnBack(point));
  }
  bool isInPanel(const irr::core::vector2di& point) const;
  // True when the point is in the panel, or so near that a symbol there reaches into it.
  bool isInSight(const irr::core::vector2df& point) const;

  // The pixels of the projection that the panel shows: in track up, the box round the turned panel.
  irr::core::rectf getShownPixels() const;
  // Whether these pixels of the projection contain all that the panel shows, up to the highest latitudes.
  bool isCoveredBy(const irr::core::rectf& pixels) const;
  // In track up, a square that contains all that the panel shows during a full turn; else the projection
  // itself.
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
