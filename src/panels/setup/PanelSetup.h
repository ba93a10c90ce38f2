#pragma once

class IPanelContext;

// Lets the pilot arrange the pages for the way the screen stands, and waits until he is done. True when he
// has accepted: the pages are stored then, and appear with the next frame. Otherwise all stays as it was.
bool selectPanelSettings(IPanelContext& context);
