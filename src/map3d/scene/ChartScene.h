#pragma once

#include <map>
#include <optional>

#include "symbols/IMap3D.h"

class Camera;
class Canvas;
class ChartRenderers;
class FreeRoom;
class IChart;
struct FlightSnapshot;

// The chart's elements in one frame of a view.
class ChartScene : public IMap3D {
 public:
  // `flight` must have a position and an altitude.
  ChartScene(irr::video::IVideoDriver& driver, const FlightSnapshot& flight, const Camera& camera,
             const Layers3D& layers)
      : driver(driver), flight(flight), camera(camera), layers(layers) {}

  // Draws the models, and collects the labels.
  void renderMapElements(IChart& chart, const ChartRenderers& renderers);
  // Draws the labels for which there is room. The nearest ones choose their places first.
  void renderLabels(Canvas& canvas, FreeRoom& room) const;

  const Layers3D& getLayers() const override { return layers; }
  ChartPosition getPosition() const override;
  double getAltitude() const override;
  double getCameraHeight() const override;
  void renderLabel(Label3D label) override;
  void renderModel(const PlacedModel& model) override;

 private:
  std::optional<irr::core::recti> placeLabel(const Label3D& label, const Canvas& canvas,
                                             FreeRoom& room) const;
  void renderStem(const Label3D& label, const irr::core::recti& box, Canvas& canvas) const;

  irr::video::IVideoDriver& driver;
  const FlightSnapshot& flight;
  const Camera& camera;
  const Layers3D& layers;
  std::map<long, Label3D> labels;  // by their distance in feet
};
