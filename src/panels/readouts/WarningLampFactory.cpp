/*
 * Remembers one entry of the table of warning types and builds lamps and previews from it. Loading
 * a section's setup picks the entry by its `Type` key, so it must come before a lamp is created or
 * drawn for that section.
 */
#include "panels/readouts/WarningLampFactory.h"

#include <algorithm>

#include "core/ini/IniFile.h"
#include "core/math/Rectangles.h"
#include "panels/IPanelContext.h"
#include "panels/readouts/WarningLamp.h"
#include "panels/readouts/WarningType.h"

WarningLampFactory::WarningLampFactory(IPanelContext* context)
    : FormPanelFactory(context, "WarningLamp", createTypeField(L"WarningLamp Type: ", getWarningTypes())),
      type(&getWarningTypes().front()),
      symbol(*context, *type) {}

void WarningLampFactory::loadSetupFromIni(IniFile* config, const std::string& section) {
  const auto chosen = std::ranges::find(getWarningTypes(), config->get(section, "Type"), &WarningType::name);
  // An unknown name keeps the type that was chosen before.
  if (chosen == getWarningTypes().end()) return;
  type = &*chosen;
  symbol = LampSymbol(*context, *type);
}

std::unique_ptr<IPanel> WarningLampFactory::Create() { return std::make_unique<WarningLamp>(context, *type); }

void WarningLampFactory::renderPreview(irr::core::recti rectangle) {
  constexpr irr::u32 green = 0xFF00FF00;
  symbol.draw(fitRatio(rectangle, LampSymbol::shape), green);
}
