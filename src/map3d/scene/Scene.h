#pragma once

#include <optional>

#include "map3d/scene/CourseGates.h"
#include "map3d/scene/Ground.h"
#include "map3d/scene/Sky.h"

class Canvas;
class FreeRoom;
struct Layers3D;
struct Map3DSettings;

// The world outside, from the sky to the traffic. What has a place is drawn only while the aircraft's
// position, altitude and direction are known.
class Scene {
 public:
  Scene(IPlanningContext& context, Canvas& canvas);

  // Into the driver's viewport. Gives the altitude in metres that safely clears ground and obstacles nearby;
  // nothing without terrain data. Its texts take their places in the room.
  std::optional<double> render(const FlightSnapshot& flight, const Camera& camera,
                               const Map3DSettings& settings, bool withOwnAircraft, FreeRoom& room);

 private:
  void begin3D(const Camera& camera);
  std::optional<double> renderSurroundings(const FlightSnapshot& flight, const Camera& camera,
                                           const Layers3D& layers, FreeRoom& room);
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
