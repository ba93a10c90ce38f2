/*
 * Loads the configured font, scales it to the button size and makes it the font of the GUI's skin.
 * loadFromIni() may run again, for instance after a change of the screen size; change() then swaps
 * the fonts and releases the old one.
 */
#include "panels/manager/PanelFont.h"

#include <algorithm>
#include <cmath>

#include "core/ini/IniFile.h"
#include "core/text/Strings.h"
#include "gui/ICommonAppContext.h"
#include "gui/text/FlexibleFont.h"
#include "gui/text/LoadListedFont.h"

PanelFont::PanelFont(ICommonAppContext* context, FlexibleFontManager* fonts)
    : context(context), fonts(fonts) {}

PanelFont::~PanelFont() {
  irr::gui::IGUIEnvironment* gui = context->getIrrlichtDevice()->getGUIEnvironment();
  gui->getSkin()->setFont(gui->getBuiltInFont());
}

void PanelFont::loadFromIni(IniFile& config) {
  static const std::string standardFont = "Ubuntu (Regular)";
  change(loadListedFont(context, fonts, config.get("", "font", standardFont)));
  // Reached without a font only if the configured one failed and no earlier one is in use.
  if (!font) change(loadListedFont(context, fonts, standardFont));
  if (!font) return;

  constexpr double sizeOfAStep = 1.1, mostSteps = 10;  // beyond 10 steps nobody could read the menu
  const irr::core::dimension2du button(context->getRecommendedButtonWidth(),
                                       context->getRecommendedButtonHeight());
  const double steps =
      std::clamp(convertStringTo<double>(config.get("", "fontOffset")), -mostSteps, mostSteps);
  // Each step changes the size by a tenth: 2 steps give a factor of 1.21, -1 about 0.91.
  const auto scale =
      irr::f32(font->calculateOptimalScale(L"O_O_O_O_", button, -1) * std::pow(sizeOfAStep, steps));
  font->setDefaultScale({scale, scale});
}

void PanelFont::change(FlexibleFont* newFont) {
  // Without the second check, the font in use would be removed and dropped below.
  if (!newFont || newFont == font) return;
  // The skin gets the new font before the old one is released, so it doesn't point to a font that
  // is gone.
  context->getIrrlichtDevice()->getGUIEnvironment()->getSkin()->setFont(newFont);
  if (font) {
    fonts->removeFont(font);
    font->drop();  // the reference that the font manager handed over
  }
  font = newFont;
}
