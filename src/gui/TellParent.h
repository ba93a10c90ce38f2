#pragma once

#include "engine/Engine.h"

// Sends a GUI event to the caller's parent, if there is one, as the engine's own elements do.
void tellParent(irr::gui::IGUIElement* caller, irr::gui::EGUI_EVENT_TYPE type,
                irr::gui::IGUIElement* element = nullptr);
