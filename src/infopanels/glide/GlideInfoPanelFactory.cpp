/*
 * Makes glide information panels whose only setting is a colour. loadSetupFromIni stores that
 * colour, and Create and renderPreview both use the stored one, so a setup loaded later does not
 * reach panels that already exist.
 */
#include "infopanels/glide/GlideInfoPanelFactory.h"

#include "dialogs/editor/IniSection.h"
#include "infopanels/glide/CellText.h"
#include "infopanels/glide/GlideInfoPanel.h"
#include "panels/IPanelContext.h"
#include "panels/readouts/ReadoutFrame.h"

// Equals the form's default of 0,0,128, so an unloaded factory and a section without "Color" agree
// with a fresh form.
static const irr::video::SColor navy(255, 0, 0, 128);

GlideInfoPanelFactory::GlideInfoPanelFactory(IPanelContext* context)
    : FormPanelFactory(context, "GlideInfoPanel", L"Color,Select Colour,0\\,0\\,128,COLOR_RGB;"),
      colour(navy) {}

void GlideInfoPanelFactory::loadSetupFromIni(IniFile* config, const std::string& section) {
  colour = IniSection{*config, section}.getOpaqueColour("Color", navy);
}

std::unique_ptr<IPanel> GlideInfoPanelFactory::Create() {
  return std::make_unique<GlideInfoPanel>(context, colour);
}

void GlideInfoPanelFactory::renderPreview(irr::core::recti rectangle) {
  getReadoutFrame(*context)->drawButton(rectangle, nullptr, colour);
  if (FlexibleFont* font = context->getFlexibleFont())
    drawCellText(*font, L"GlideInfo", L"  GlideInfo  ", rectangle, getCaptionColour(colour));
}
