#pragma once

class Context;

// Registers all kinds of panels with the context's panel manager.
void addPanelKinds(Context& context);
