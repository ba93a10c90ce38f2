#pragma once

#include "gui/skin/ButtonPanes.h"

// Adds the styles that the program's buttons ask for by name.
void addStandardButtonStyles(ButtonPanes& buttons, const ButtonPanes::GetPicture& getPicture);
