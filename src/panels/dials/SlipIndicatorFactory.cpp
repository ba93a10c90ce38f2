/*
 * Carries the strip's settings from the ini section into the style that new indicators get, and
 * offers them for editing.
 */
#include "panels/dials/SlipIndicatorFactory.h"

#include "core/ini/IniFile.h"
#include "core/math/Rectangles.h"
#include "core/text/Strings.h"
#include "dialogs/editor/EditSection.h"
#include "dialogs/editor/IniSection.h"
#include "panels/IPanelContext.h"

void SlipIndicatorFactory::loadSetupFromIni(IniFile* config, const std::string& section) {
  const IniSection values{*config, section};
  // Any number but 0 turns the text on.
  style = {convertStringTo<int>(values.get("drawText", "0")) != 0, values.getColour("Color", 0),
           values.getColour("pfdColor", 0)};
}

bool SlipIndicatorFactory::setup(IniFile* config, const std::string& section) {
  // The backslashes keep a colour's commas from ending the field. The base class's setup runs only
  // after editSection has returned true.
  return editSection(context, config, section,
                     L"Color,Select Text Colour,255\\,255\\,255\\,255,COLOR_RGBA;"
                     L"drawText,Draw turn rate,1,BOOLEAN;"
                     L"pfdColor,Select Background Colour,128\\,128\\,128\\,64,COLOR_RGBA;") &&
         DialFactory::setup(config, section);
}

void SlipIndicatorFactory::renderPreview(irr::core::recti rectangle) {
  constexpr float shape = 3.6440678f;  // the picture's width to height
  PicturePanelFactory::renderPreview(fitRatio(rectangle, shape));
}
