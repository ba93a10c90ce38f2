#pragma once

// Starts an X server of 1280 x 720 for this process alone, and for all that it starts: DISPLAY names it. It
// ends with the process, however that ends. False when there is none.
bool startOwnDisplay();
