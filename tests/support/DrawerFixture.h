#pragma once

#include "gui/draw/Drawer2D.h"
#include "materials/MaterialManager.h"
#include "support/Devices.h"
#include "support/Pictures.h"

// A small window with a drawer, to look at what it draws on a page's background.
class DrawerFixture : public testing::Test {
 protected:
  static constexpr int page = 0x40465B;

  DrawerFixture() {
    Drawer2D::initStaticVars();
    drawer.setMaterialType(MaterialManager(device.get()).getMaterialType("Alpha"));
  }

  engine::Ref<irr::video::IImage> frame(const std::function<void()>& draw) {
    return drawFrame(device.get(), irr::video::SColor(0xFF000000 | page), draw);
  }

  engine::Ref<irr::IrrlichtDevice> device = createWindowDevice(400, 300);
  irr::video::IVideoDriver* driver = device->getVideoDriver();
  Drawer2D drawer{device.get()};
  // A picture with red and green in its upper half, blue and yellow in the lower.
  irr::video::ITexture* quarters =
      addTexture(driver, "quarters", {{0xFFFF0000, 0xFF00FF00}, {0xFF0000FF, 0xFFFFFF00}}, 32);
};
