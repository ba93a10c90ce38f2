#pragma once

#include <string>

#include "Model.h"

// The bytes of a .b3d file. Each part becomes a mesh buffer, with its colour in material and vertices; each
// face has vertices of its own, so that its edges stay sharp.
std::string writeB3D(const Model& model);
