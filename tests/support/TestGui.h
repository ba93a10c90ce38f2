#pragma once

#include "engine/Engine.h"
#include "engine/Ref.h"
#include "gui/draw/Drawer2D.h"
#include "gui/skin/Skin.h"
#include "gui/text/FlexibleFont.h"
#include "materials/MaterialManager.h"

// The program's look on a test's device: font, pictures and skin are installed as in the program.
class TestGui {
 public:
  explicit TestGui(irr::IrrlichtDevice* device);
  ~TestGui();
  TestGui(const TestGui&) = delete;
  TestGui& operator=(const TestGui&) = delete;

  Drawer2D& getDrawer() { return drawer; }
  Skin& getSkin() { return *skin; }
  FlexibleFont& getFont() { return *font; }
  irr::gui::IGUIEnvironment& getEnvironment() { return *environment; }

 private:
  irr::gui::IGUIEnvironment* environment;
  MaterialManager materials;
  Drawer2D drawer;
  engine::Ref<FlexibleFontManager> fonts;
  FlexibleFont* font;  // owned by the manager
  engine::Ref<Skin> skin;
};
