#pragma once

class MapView;
struct MapFrame;

// One way to bring the chart's elements and the flight plan onto a map.
class IChartDrawing {
 public:
  // The screen's area in square degrees above which a map shows no elements.
  static constexpr double maxElementDrawArea = 10000;

  virtual ~IChartDrawing() = default;

  // Must be called when the chart has changed, so that it is drawn anew.
  virtual void invalidate() = 0;
  // Must be called when labels without content may have some now. What is drawn already stays.
  virtual void addLateLabels() = 0;
  // Must be called when another page may have drawn into the shared textures.
  virtual void forgetTiles() {}
  // Must be called while the pilot moves the map: if a new drawing would take long, it waits a moment.
  virtual void postpone(const MapFrame&) {}
  // Whether the drawing must begin anew in this frame. While the pilot is zooming with his fingers, the old
  // drawing is stretched instead.
  virtual bool isRestartDue(const MapFrame& frame, bool isZooming) = 0;
  // Begins a new drawing, and forgets the labels.
  virtual void restart(const MapFrame& frame) = 0;

  // Goes on with an unfinished drawing. Called before anything else of the frame is drawn.
  virtual void proceed() {}
  // Shows the drawing above the ground.
  virtual void draw(const MapFrame& frame) = 0;
  // True when all elements are drawn, and so all labels are known.
  virtual bool isFinished() const = 0;
  // Whether the drawing reaches over all that the panel shows.
  virtual bool covers(const MapView&) const { return true; }
};
