#pragma once

#include "engine/Engine.h"

class IPlanningContext;
class ProcedureManager;
struct CorridorMesh;
struct FlightSnapshot;

// Draws the gates of the current leg: as the corridor's mesh, and one by one while that is being made.
class CourseGates {
 public:
  explicit CourseGates(IPlanningContext& context);
  // The flight has a position and an altitude.
  void render(const FlightSnapshot& flight) const;

 private:
  void renderMesh(const CorridorMesh& mesh, const FlightSnapshot& flight) const;

  irr::video::IVideoDriver& driver;
  ProcedureManager& procedures;
  irr::scene::IMesh* model;
};
