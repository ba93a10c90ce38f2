#include "support/TestDisplay.h"

Display* testDisplay() {
  static Display* const display = [] {
    // If a tested program crashes, its window disappears, and the X library would end the test.
    XSetErrorHandler([](Display*, XErrorEvent*) { return 0; });
    return XOpenDisplay(nullptr);
  }();
  return display;
}
