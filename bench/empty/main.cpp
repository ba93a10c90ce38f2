// The smallest program with the engine: a window with a colour. Velmora's start is compared with it.
#include "app/AppDevice.h"
#include "app/StartOptions.h"

int main(int argumentCount, char** arguments) {
  const auto device = createAppDevice(*StartOptions::read(argumentCount, arguments));
  while (device->run()) {
    device->getVideoDriver()->beginScene(true, true, irr::video::SColor(0xFF0000FF));
    device->getVideoDriver()->endScene();
  }
}
