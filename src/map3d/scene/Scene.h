#pragma once

#include <optional>

#include "map3d/scene/CourseGates.h"
#include "map3d/scene/Ground.h"
#include "map3d/scene/Sky.h"

class Canvas;
struct Layers3D;
struct Map3DSettings;

// The world outside, from the sky to the traffic. What has a place is drawn only while the aircraft's
// position, altitude and direction are known.
class Scene {
 public:
  Scene(IPlanningContext& context, Canvas& canvas);

  // Into the driver's viewport. Gives the altitude in metres that safely clears ground and obstacles nearby;
  // nothing without terrain data.
  std::optional<double> render(const FlightSnapshot& flight, const Camera& camera,
                               const Map3DSettings& settings, bool withOwnAircraft);

 private:
  void begin3D(const Camera& camera);
  std::optional<double> renderLand(const FlightSnapshot& flight, const Camera& camera,
                                   const Layers3D& layers);
  void renderTraffic(const FlightSnapshot& flight, const Camera& camera);
  void renderOwnAircraft(const FlightSnapshot& flight, const Camera& camera);
  void switchLightOn();

  IPlanningContext& context;
  irr::video::IVideoDriver& driver;
  Canvas& canvas;
  Sky sky;
  Ground ground;
  CourseGates gates;
  irr::scene::IMesh *ownModel, *trafficModel;
};
