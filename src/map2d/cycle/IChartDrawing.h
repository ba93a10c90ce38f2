#pragma once

struct MapFrame;

// One way to bring the chart's elements and the flight plan onto a map.
class IChartDrawing {
 public:
  // Zoomed out farther than this, a map shows no elements.
  static constexpr double maxElementDrawArea = 10000;

  virtual ~IChartDrawing() = default;

  // What has been drawn shows the chart no longer as it is.
  virtual void invalidate() = 0;
  // Labels that had no content may have some now. What is drawn stays.
  virtual void addLateLabels() = 0;
  // Its textures hold what another page has drawn.
  virtual void forgetTiles() {}
  // The pilot is moving the map: a new drawing that would take long waits a moment.
  virtual void postpone(const MapFrame&) {}
  // Whether to begin anew in this frame. While the pilot's fingers are zooming, the old drawing is stretched.
  virtual bool isRestartDue(const MapFrame& frame, bool isZooming) = 0;
  // Also forgets the labels.
  virtual void restart(const MapFrame& frame) = 0;

  // Before anything of the frame is drawn.
  virtual void proceed(const MapFrame&) {}
  // Over the ground.
  virtual void draw(const MapFrame& frame) = 0;
  // All labels have been asked for.
  virtual bool isFinished() const = 0;
};
