#pragma once

#include "practice/terrain/GivenGround.h"

// Lets it rain on the free ground: brooks cut branching valleys down to the given ground, and their sides
// slide after them. Crests and summits keep their height.
void erode(Field& metres, const GivenGround& given);
