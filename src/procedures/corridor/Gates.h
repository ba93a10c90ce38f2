// Where the gates stand that show a course in the sky.
#pragma once

#include <vector>

#include "engine/Engine.h"
#include "procedures/CourseElement.h"

struct ProcedureSettings;

struct Gate {
  irr::core::vector3df position;  // in the local frame of the aircraft's position
  float direction = 0;            // degrees true, in which one flies through it
  bool highlight = false;

  // For a model that is 1 wide, 1 high and faces north.
  irr::core::matrix4 getTransform(const irr::core::vector3df& size) const;
};

struct GateRules {
  float spacingMetres;
  std::size_t mostAhead, mostBehind;
};

// Each list begins at the aircraft and leads away from it.
struct Gates {
  std::vector<Gate> ahead, behind;
};

// Each piece of the course has a gate at its start, and then evenly spaced ones: so the gates crowd in turns.
Gates placeGates(const CourseList& course, const ChartPosition& aircraft, double altitudeMetres,
                 const GateRules& rules);

// The factors by which the gate's model is scaled, so that it spans the tolerances that are checked.
irr::core::vector3df getGateSize(const ProcedureSettings& settings);
