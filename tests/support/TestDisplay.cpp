#include "support/TestDisplay.h"

Display* testDisplay() {
  static Display* const display = [] {
    // A program that crashes takes its window along: the test shall live to tell.
    XSetErrorHandler([](Display*, XErrorEvent*) { return 0; });
    return XOpenDisplay(nullptr);
  }();
  return display;
}
