#pragma once

// Starts an X server of 1280 x 720 for this process and its child processes, and sets DISPLAY to it. The
// server ends with the process, even after a crash. False if it can't be started.
bool startOwnDisplay();
