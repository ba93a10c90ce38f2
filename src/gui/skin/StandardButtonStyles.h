#pragma once

#include <functional>
#include <string>

#include "engine/Engine.h"

class Skin;

// Gives the skin the styles that the program's buttons ask for by name.
void addStandardButtonStyles(Skin& skin,
                             const std::function<irr::video::ITexture*(const std::string& path)>& getPicture);
