#pragma once

#include "engine/Engine.h"
#include "map3d/scene/TrianglesInSight.h"

class Camera;
class IPlanningContext;
class TerrainManager;
class Terrain3DCallback;
struct FlightSnapshot;
struct TerrainMesh;

// Draws the terrain's two meshes, coloured by their height and by how near they come to the aircraft.
class Ground {
 public:
  explicit Ground(IPlanningContext& context);
  // `flight` must have a position and an altitude. Afterwards the driver draws into the layer of the far
  // land.
  void render(const TerrainManager& terrain, const FlightSnapshot& flight, const Camera& camera);

 private:
  void setColours(const TerrainMesh& near, const TerrainMesh& wide, const FlightSnapshot& flight);
  void draw(const TerrainMesh& mesh, const FlightSnapshot& flight);

  irr::video::IVideoDriver& driver;
  Terrain3DCallback& shader;
  irr::video::SMaterial material;
  TrianglesInSight triangles;
};
