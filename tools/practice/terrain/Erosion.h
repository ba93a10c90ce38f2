#pragma once

#include "practice/terrain/GivenGround.h"

// Shapes the free ground as rain would: brooks cut branching valleys down to the given ground, and the
// valleys' sides slide. Crests and summits keep their height.
void erode(Field& metres, const GivenGround& given);
