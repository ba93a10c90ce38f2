/*
 * Offers the setup form of the glide computer and translates the stored answers into
 * GliderPanel::Settings. Create copies these settings into the panel, so loading has to come
 * first. The preview is a fixed picture and does not depend on them.
 */
#include "infopanels/glide/GliderPanelFactory.h"

#include "core/text/Strings.h"
#include "dialogs/editor/IniSection.h"
#include "gui/EngineHelpers.h"
#include "gui/draw/Drawer2D.h"
#include "panels/IPanelContext.h"

GliderPanelFactory::GliderPanelFactory(IPanelContext* context)
    : FormPanelFactory(context, "GliderPanel",
                       LR"(
        color1,Choose first colour,0\,0\,0,COLOR_RGB;
        color2,Choose second colour,255\,255\,255,COLOR_RGB;
        units,Units: ,NM|feet|feet/min\;km|m|m/s,ONE_OF;
        averageTimeSpan,Time span for average calculation (ms): ,60000,INT;)") {}

void GliderPanelFactory::loadSetupFromIni(IniFile* config, const std::string& section) {
  const IniSection values{*config, section};
  // Supplies the colours for keys that the section lacks.
  const GliderPanel::Settings standard;
  settings.lineColour = values.getOpaqueColour("color1", standard.lineColour);
  settings.textColour = values.getOpaqueColour("color2", standard.textColour);
  // The text must match the form's second choice exactly; anything else, a missing key included,
  // means nautical miles and feet.
  settings.units = values.get("units", "") == "km|m|m/s" ? GlideUnits::KM_METRES : GlideUnits::NM_FEET;
  // The form asks for milliseconds and the panel counts in seconds, so 60000 becomes 60.
  settings.averageSeconds = convertStringTo<int>(values.get("averageTimeSpan", "60000")) / 1000.0;
}

void GliderPanelFactory::renderPreview(irr::core::recti rectangle) {
  if (irr::video::ITexture* preview = getPictureTexture(*context, "media/glider_preview.png"))
    context->getDrawer()->draw(preview, rectangle);
}
