#pragma once

#include "map3d/scene/CourseGates.h"
#include "map3d/scene/Ground.h"
#include "map3d/scene/Sky.h"

class Canvas;
class FreeRoom;
struct Layers3D;
struct Map3DSettings;

// The world outside, from the sky to the traffic. Anything that has a position is drawn only while the flight
// is located.
class Scene {
 public:
  Scene(IPlanningContext& context, Canvas& canvas);

  // Draws into the driver's viewport. The scene's texts reserve their places in `room`.
  void render(const FlightSnapshot& flight, const Camera& camera, const Map3DSettings& settings,
              bool withOwnAircraft, FreeRoom& room);

 private:
  void begin3D(const Camera& camera);
  void renderSurroundings(const FlightSnapshot& flight, const Camera& camera, const Layers3D& layers,
                          FreeRoom& room);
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
