#pragma once

#include "practice/description/Landscape.h"
#include "practice/terrain/Field.h"

// The ground of the landscape in metres: 0 in the sea, and at least 1 on land.
Field shapeRelief(const Landscape& landscape);
