/*
 * Builds the triangles of a whole corridor from one gate model, using no engine object, so that it
 * can run on another thread. The model is first merged into a single list of triangles. placeGates
 * then says where gates stand, and a turned, scaled and coloured copy of the model is appended for
 * each. The result also carries its order and the range within which it can be used.
 */
#include "procedures/corridor/CorridorMesh.h"

#include <algorithm>

#include "procedures/corridor/Gates.h"

// Must be called before the new vertices are appended, because their count so far is the offset:
// with 24 vertices present, index 3 becomes 27.
static void appendIndices(Triangles& to, std::span<const irr::u16> indices) {
  for (const irr::u16 index : indices) to.indices.push_back(irr::u16(index + to.vertices.size()));
}

Triangles mergeGateModel(const irr::scene::IMesh& model) {
  Triangles gate;
  for (irr::u32 part = 0; part < model.getMeshBufferCount(); ++part) {
    const irr::scene::IMeshBuffer& buffer = *model.getMeshBuffer(part);
    appendIndices(gate, {buffer.getIndices(), buffer.getIndexCount()});
    for (irr::u32 i = 0; i < buffer.getVertexCount(); ++i)
      gate.vertices.emplace_back(buffer.getPosition(i), buffer.getNormal(i), irr::video::SColor(0xFFFFFFFF),
                                 buffer.getTCoords(i));
  }
  return gate;
}

static void appendGate(Triangles& to, const Triangles& model, const Gate& gate,
                       const irr::core::vector3df& size) {
  // Normals are turned without the scaling, which would change their length and, with unequal
  // sides, their direction.
  const irr::core::matrix4 transform = gate.getTransform(size), turn = gate.getTransform({1, 1, 1});
  appendIndices(to, model.indices);
  for (irr::video::S3DVertex vertex : model.vertices) {
    transform.transformVect(vertex.Pos);
    turn.rotateVect(vertex.Normal);
    vertex.Color = gate.highlight ? 0xFF46D1FF : 0xFFFF50FF;
    to.vertices.push_back(vertex);
  }
}

// Gates crowd in turns, so a course with many of them may use up their number early.
static double getRange(const Gates& gates, const GateRules& rules) {
  constexpr double longestMetres = 20000;
  // Fewer gates than allowed means that they reach the end of the course, so no more would come
  // into view. This also keeps back() from an empty list, as mostAhead is at least 1.
  if (gates.ahead.size() < rules.mostAhead) return longestMetres;
  const irr::core::vector3df& last = gates.ahead.back().position;
  // Half the way to the last gate: if that is 6000 metres off, a new mesh is due after 3000.
  return std::clamp<double>(std::hypot(last.X, last.Z) / 2, rules.spacingMetres, longestMetres);
}

CorridorMesh buildCorridorMesh(const CorridorMesh::Order& order, const Triangles& gate) {
  constexpr std::size_t mostVertices = 32000, mostGates = 500;  // indices have 16 bits
  // A model of 100 vertices gives 320 gates, one of 40 would give 800 and is held to 500. The
  // limit applies to each direction, since ahead and behind have their own indices.
  const std::size_t fitting = std::clamp<std::size_t>(mostVertices / gate.vertices.size(), 1, mostGates);
  const GateRules rules{.spacingMetres = 800, .mostAhead = fitting, .mostBehind = fitting};
  const Gates gates = placeGates(order.course, order.position, order.altitudeMetres, rules);

  CorridorMesh mesh{order, {}, {}, getRange(gates, rules)};
  for (const Gate& it : gates.ahead) appendGate(mesh.ahead, gate, it, order.gateSize);
  for (const Gate& it : gates.behind) appendGate(mesh.behind, gate, it, order.gateSize);
  return mesh;
}
