/*
 * Gives the X input focus to the topmost window, then runs the device for up to 5 seconds until it
 * reports being active.
 */
#include "support/Focus.h"

#include <X11/Xlib.h>

void giveFocus(irr::IrrlichtDevice* device) {
  Display* display = XOpenDisplay(nullptr);
  Window root, parent, *windows = nullptr;
  unsigned count = 0;
  XQueryTree(display, DefaultRootWindow(display), &root, &parent, &windows, &count);
  // `XQueryTree` lists children from bottom to top, so the last is the topmost.
  if (count) XSetInputFocus(display, windows[count - 1], RevertToParent, CurrentTime);
  XFree(windows);
  XCloseDisplay(display);
  for (int patience = 500; patience && !device->isWindowActive(); --patience) {
    device->run();
    device->sleep(10);
  }
}
