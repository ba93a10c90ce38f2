#pragma once

#include <optional>

#include "core/threads/ParallelFunction.h"
#include "procedures/corridor/CorridorMesh.h"

class IProcedure;
class IProcedureListener;
struct FlightState;

// Keeps a mesh of the current leg's gates round the aircraft. Each mesh is built on a thread of its own, for
// which no frame waits. Main thread only.
class CourseCorridor {
 public:
  explicit CourseCorridor(IProcedureListener& listener) : listener(listener) {}

  // Without a model there is no mesh.
  void setGateModel(const irr::scene::IMesh* model) { gate = model ? mergeGateModel(*model) : Triangles(); }
  // Call this once a frame.
  void update(const IProcedure& leg, const FlightState& aircraft);
  // Null until there is a mesh for the leg's track as it is now. The pointer is valid until the next update.
  const CorridorMesh* getActiveMesh(const IProcedure& leg) const;
  // How many metres the leg's path lies above the one that its mesh was built for.
  static double getRise(const CorridorMesh& mesh, const IProcedure& leg);

 private:
  void takeOverMesh();

  IProcedureListener& listener;
  Triangles gate;
  ParallelFunction<CorridorMesh> building;
  std::optional<CorridorMesh> active;
};
