#pragma once

#include "engine/Engine.h"

// Lifts the element above its siblings, and each of its parents above theirs.
void bringToFrontRecursive(irr::gui::IGUIElement* element);
