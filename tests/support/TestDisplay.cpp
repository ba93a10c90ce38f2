#include "support/TestDisplay.h"

// Xvfb starts anew when its last client leaves, and refuses the next window meanwhile: this one always stays.
Display* testDisplay() {
  static Display* const display = XOpenDisplay(nullptr);
  return display;
}
