/*
 * Creates the Irrlicht devices of the tests, with the same parameters but for driver and size.
 */
#include "support/Devices.h"

#include <stdexcept>

#include "support/TestDisplay.h"

static engine::Ref<irr::IrrlichtDevice> createDevice(irr::video::E_DRIVER_TYPE driver, irr::u32 width,
                                                     irr::u32 height) {
  irr::SIrrlichtCreationParameters parameters;
  parameters.DriverType = driver;
  parameters.WindowSize = irr::core::dimension2du(width, height);
  parameters.Bits = 32;
  parameters.LoggingLevel = irr::ELL_ERROR;
  // The caller of `createDeviceEx` owns the reference it returns, so it is adopted and not counted
  // again.
  return engine::Ref<irr::IrrlichtDevice>::adopt(irr::createDeviceEx(parameters));
}

engine::Ref<irr::IrrlichtDevice> createNullDevice(irr::u32 width, irr::u32 height) {
  return createDevice(irr::video::EDT_NULL, width, height);
}

engine::Ref<irr::IrrlichtDevice> createWindowDevice(irr::u32 width, irr::u32 height) {
  // Without a display no device is created. That and a failed creation both leave the reference
  // empty and end in the exception below.
  auto device = testDisplay() ? createDevice(irr::video::EDT_OPENGL, width, height)
                              : engine::Ref<irr::IrrlichtDevice>();
  if (!device) throw std::runtime_error("no window: is there an X server?");
  engine::takeFocus(device.get());
  device->run();
  return device;
}
