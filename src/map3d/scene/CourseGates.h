#pragma once

#include "engine/Engine.h"

class IPlanningContext;
class ProcedureManager;
struct CorridorMesh;
struct FlightSnapshot;

// Draws the gates of the current leg. They are one mesh, the corridor; until that is ready they are drawn one
// by one.
class CourseGates {
 public:
  explicit CourseGates(IPlanningContext& context);
  // `flight` must have a position and an altitude.
  void render(const FlightSnapshot& flight) const;

 private:
  void renderMesh(const CorridorMesh& mesh, double rise, const FlightSnapshot& flight) const;

  irr::video::IVideoDriver& driver;
  ProcedureManager& procedures;
  irr::scene::IMesh* model;
};
