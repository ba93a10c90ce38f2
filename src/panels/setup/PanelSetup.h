#pragma once

class IPanelContext;

// Lets the pilot arrange the pages for the screen's present orientation, and waits until he is done. True
// when he has accepted: the pages are then stored, and appear with the next frame. Otherwise nothing changes.
bool arrangePages(IPanelContext& context);
