/*
 * Creates the Irrlicht device with its window from the start options, and closes it again. The
 * screen is kept at a least size, since its width and height are used for the viewport.
 */
#include "app/AppDevice.h"

#include <algorithm>

#include "app/StartOptions.h"
#include "core/time/Timing.h"

engine::Ref<irr::IrrlichtDevice> createAppDevice(const StartOptions& options) {
  irr::SIrrlichtCreationParameters parameters;
  parameters.DriverType = engine::usableDriver(options.driver);
  parameters.WindowSize = options.windowSize;
  parameters.Bits = 32;
  parameters.ZBufferBits = 24;
  parameters.Fullscreen = options.fullscreen;
  parameters.Stencilbuffer = false;
  parameters.Vsync = false;
  parameters.AntiAlias = 16;  // the driver takes the highest number that it supports
  parameters.Doublebuffer = true;
  parameters.LoggingLevel = irr::ELL_DEBUG;
  parameters.UsePerformanceTimer = true;
  auto device = engine::Ref<irr::IrrlichtDevice>::adopt(irr::createDeviceEx(parameters));
  // The caller gets a null reference when no device could be created, and must check for it.
  if (!device) return device;

  irr::video::IVideoDriver* driver = device->getVideoDriver();
  // Comes before the size is read, so that the viewport gets the corrected one.
  keepScreenUsable(driver);
  const irr::core::dimension2du size = driver->getScreenSize();
  // Affects only textures created from now on, so it must be set before any are loaded.
  driver->setTextureCreationFlag(irr::video::ETCF_CREATE_MIP_MAPS, options.mipMaps);
  driver->setViewPort(irr::core::recti(0, 0, size.Width, size.Height));
  device->setResizable(!options.fullscreen);
  device->setWindowCaption(L"Velmora");
  device->getLogger()->setLogLevel(irr::ELL_DEBUG);
  engine::takeFocus(device.get());
  return device;
}

// Removes the textures while the driver still exists, at index 0 each time because the rest move
// up. The final loop runs the device until it reports its end, with a pause in each round. The
// reference to the device stays with the caller.
void closeAppDevice(irr::IrrlichtDevice* device) {
  irr::video::IVideoDriver* driver = device->getVideoDriver();
  while (driver->getTextureCount()) driver->removeTexture(driver->getTextureByIndex(0));
  device->run();
  device->run();
  device->closeDevice();
  while (device->run()) delay(1);
}

void keepScreenUsable(irr::video::IVideoDriver* driver) {
  constexpr irr::u32 leastSide = 100;
  const irr::core::dimension2du size = driver->getScreenSize();
  // A window of 0 by 0 counts as 100 by 100, and one of 80 by 600 as 100 by 600. Larger ones cause
  // no resize.
  const irr::core::dimension2du usable(std::max(size.Width, leastSide), std::max(size.Height, leastSide));
  if (size != usable) driver->OnResize(usable);
}
