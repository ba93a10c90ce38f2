// The smallest program with the engine: a window with a colour, drawn as often as Velmora's. Velmora's start
// and its empty page are compared with it.
#include "app/AppDevice.h"
#include "app/FramePacer.h"
#include "app/StartOptions.h"

int main(int argumentCount, char** arguments) {
  const auto device = createAppDevice(*StartOptions::read(argumentCount, arguments));
  for (FramePacer pacer; device->run(); pacer.wait()) {
    device->getVideoDriver()->beginScene(true, true, irr::video::SColor(0xFF0000FF));
    device->getVideoDriver()->endScene();
  }
}
