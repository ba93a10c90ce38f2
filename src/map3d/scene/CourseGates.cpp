/*
 * Draws the current leg's gates in one of two ways. If the corridor has a mesh for the leg,
 * renderMesh moves it to its place and draws it in two calls. Otherwise the gates are placed anew
 * in each frame, around the present position and altitude, and drawn as single models.
 */
#include "map3d/scene/CourseGates.h"

#include "core/math/Geodesy.h"
#include "gui/EngineHelpers.h"
#include "map3d/FlightSnapshot.h"
#include "map3d/scene/RenderModel.h"
#include "planning/IPlanningContext.h"
#include "procedures/ProcedureManager.h"
#include "procedures/corridor/Gates.h"

CourseGates::CourseGates(IPlanningContext& context)
    : driver(*context.getIrrlichtDevice()->getVideoDriver()),
      procedures(context.getProcedureManager()),
      model(loadModel(context, "rect")) {
  // The corridor gets the same model that render uses for single gates.
  procedures.getCorridor().setGateModel(model);
}

void CourseGates::render(const FlightSnapshot& flight) const {
  const IProcedure& leg = *procedures.getCurrentProcedure();
  if (const CorridorMesh* mesh = procedures.getCorridor().getActiveMesh(leg))
    return renderMesh(*mesh, CourseCorridor::getRise(*mesh, leg), flight);

  constexpr GateRules rules{.spacingMetres = 1000, .mostAhead = 100, .mostBehind = 50};
  const Gates gates = placeGates(leg.getCourseList(), *flight.position, *flight.altitudeMetres, rules);
  // FLAT makes a gate show its tint whatever the light is: blue if highlighted, otherwise magenta.
  for (const std::vector<Gate>* side : {&gates.ahead, &gates.behind})
    for (const Gate& gate : *side)
      renderModel(driver, {.mesh = model,
                           .transform = gate.getTransform(getGateSize(leg.settings)),
                           .look = PlacedModel::FLAT,
                           .tint = gate.highlight ? 0xFF0080FF : 0xFFFF00FF});
}

// The mesh is drawn `rise` metres above where it was built.
void CourseGates::renderMesh(const CorridorMesh& mesh, double rise, const FlightSnapshot& flight) const {
  irr::video::SMaterial material;
  // Without culling, the gates can be seen from both sides.
  material.Lighting = material.BackfaceCulling = false;
  driver.setMaterial(material);
  // The vertices count from the position where the mesh was built. Only this shift depends on the
  // present position, so the mesh can stay as it is while the aircraft moves.
  driver.setTransform(irr::video::ETS_WORLD, irr::core::matrix4().setTranslation(toLocalFrameFloat(
                                                 *flight.position, mesh.order.position, float(rise))));
  // The driver wants the number of triangles, not of indices: 12 indices are 4 triangles.
  for (const Triangles* side : {&mesh.ahead, &mesh.behind})
    driver.drawIndexedTriangleList(side->vertices.data(), irr::u32(side->vertices.size()),
                                   side->indices.data(), irr::u32(side->indices.size() / 3));
}
