#pragma once

#include "engine/Engine.h"

// Sends the caller's parent, where it has one, a GUI event as the engine's own elements do.
void tellParent(irr::gui::IGUIElement* caller, irr::gui::EGUI_EVENT_TYPE type,
                irr::gui::IGUIElement* element = nullptr);
