/*
 * Dresses a device's GUI environment in the program's look while the object lives, and leaves a
 * plain skin behind. The constructor sets up the drawer's material, then loads and scales the
 * font, and last builds the skin, which needs both.
 */
#include "support/TestGui.h"

#include "gui/ScreenParameters.h"
#include "gui/text/BMFontLoader.h"
#include "support/Paths.h"

static const std::string home = buildFolder();

TestGui::TestGui(irr::IrrlichtDevice* device)
    : environment(device->getGUIEnvironment()),
      materials(device),
      drawer(device),
      fonts(engine::Ref<FlexibleFontManager>::adopt(new FlexibleFontManager(device))) {
  Drawer2D::initStaticVars();
  drawer.setMaterialType(materials.getMaterialType("Alpha"));

  fonts->addFontLoader(engine::Ref<BMFontLoader>::adopt(new BMFontLoader(fonts.get())).get());
  font = fonts->getFont((home + "media/sdff/b612-bold.fnt").c_str());
  font->setDefaultMaterialType(fonts->getFontMaterialType());
  const ScreenParameters screen = calculateScreenDependentParams(device->getVideoDriver()->getScreenSize());
  const irr::core::dimension2du button(screen.recommendedButtonWidth, screen.recommendedButtonHeight);
  // The scale comes from fitting a sample text to the recommended button size, so the font follows
  // the size of the screen.
  const irr::f32 scale = font->calculateOptimalScale(L"O_O_O_O_", button, -1);
  font->setDefaultScale({scale, scale});

  using irr::gui::IGUISkin;
  auto engineSkin = engine::Ref<IGUISkin>::adopt(environment->createSkin(irr::gui::EGST_WINDOWS_CLASSIC));
  // The skin asks for its pictures by relative paths; the function puts the build folder in front.
  skin = engine::Ref<Skin>::adopt(
      new Skin(engineSkin, &drawer, [](const std::string& path) { return home + path; }));
  skin->setFont(font);
  environment->setSkin(skin.get());
}

TestGui::~TestGui() {
  // The GUI environment lives longer than the drawer with which our skin draws, so the skin is replaced.
  const auto plain =
      engine::Ref<irr::gui::IGUISkin>::adopt(environment->createSkin(irr::gui::EGST_WINDOWS_CLASSIC));
  // Our font belongs to the manager, which goes with this object, so the remaining skin gets the
  // built-in one.
  plain->setFont(environment->getBuiltInFont());
  environment->setSkin(plain.get());
}
