/*
 * Shows a warning's level as the colour of its lamp and its description in the details box, both
 * asked of the WarningType.
 */
#include "panels/readouts/WarningLamp.h"

#include "panels/IPanelContext.h"
#include "panels/WarningLevelColour.h"
#include "panels/readouts/WarningType.h"

static constexpr irr::f32 detailsShare = 1;

WarningLamp::WarningLamp(IPanelContext* context, const WarningType& type)
    : SymbolPanel(context, LampSymbol::shape, detailsShare), type(type), symbol(*context, type) {}

void WarningLamp::drawSymbol(const irr::core::recti& place) {
  constexpr irr::u32 white = 0xFFFFFFFF, green = 0xFF00FF00;
  const std::optional<ISensor::WarningLevel> level = type.level(context);
  // Without a level the lamp is white, so it can't be mistaken for a green one.
  symbol.draw(place, level ? getWarningLevelColour(*level, green) : white);
}

// A type without a description gives an empty text, on which SymbolPanel opens no box.
std::wstring WarningLamp::describe() const { return type.describe ? type.describe(context) : L""; }
