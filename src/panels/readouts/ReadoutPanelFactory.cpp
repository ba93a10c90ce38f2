/*
 * Lets the pilot choose a colour and a type of read-out, then makes panels with them and draws
 * their preview. The base class gets the form's fields; loadSetupFromIni reads the answers back
 * into the members that Create and renderPreview use. Until then these hold the form's standard
 * colour and the table's first type.
 */
#include "panels/readouts/ReadoutPanelFactory.h"

#include <algorithm>

#include "core/ini/IniFile.h"
#include "gui/text/FontScale.h"
#include "panels/IPanelContext.h"
#include "panels/readouts/ReadoutFrame.h"
#include "panels/readouts/ReadoutPanel.h"
#include "panels/readouts/ReadoutType.h"

using irr::core::recti;
using irr::video::SColor;

ReadoutPanelFactory::ReadoutPanelFactory(IPanelContext* context)
    : FormPanelFactory(
          context, "OneSegmentPanel",
          L"Color,Select Colour,0\\,0\\,128,COLOR_RGB;" + createTypeField(L"Type: ", getReadoutTypes())),
      frame(getReadoutFrame(*context)),
      colour(255, 0, 0, 128),
      type(&getReadoutTypes().front()) {}

void ReadoutPanelFactory::loadSetupFromIni(IniFile* config, const std::string& section) {
  const auto channel = [&](const char* key) { return convertStringTo<int>(config->get(section, key)); };
  colour = SColor(255, channel("Color.R"), channel("Color.G"), channel("Color.B"));
  const auto chosen = std::ranges::find(getReadoutTypes(), config->get(section, "Type"), &ReadoutType::name);
  // A name that isn't in the table leaves the type as it was.
  if (chosen != getReadoutTypes().end()) type = &*chosen;
}

std::unique_ptr<IPanel> ReadoutPanelFactory::Create() {
  // The panel refers to the table's entry, not to the `type` pointer, so a later choice here
  // doesn't change it.
  return std::make_unique<ReadoutPanel>(context, colour, *type);
}

void ReadoutPanelFactory::renderPreview(recti rectangle) {
  frame->drawButton(rectangle, nullptr, colour);
  FlexibleFont* font = context->getFlexibleFont();
  if (!font) return;
  const auto write = [&](const std::wstring& text, const recti& place, SColor ink) {
    // Fits the font to the place, so it must be made before the text is drawn.
    const FontScale scale(*font, text.c_str(), irr::core::dimension2du(place.getSize()));
    font->draw(text.c_str(), place, ink, true, true);
  };
  // The preview caption is a fixed text, so no sensor is asked.
  write(type->previewCaption, getCaptionPlace(rectangle), getCaptionColour(colour));
  write(L"n/A", getValuePlace(rectangle), valueColour);
}
