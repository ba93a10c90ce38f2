#include "panels/readouts/WarningLamp.h"

#include "panels/IPanelContext.h"
#include "panels/readouts/WarningType.h"

static constexpr irr::f32 detailsShare = 1;

WarningLamp::WarningLamp(IPanelContext* context, const WarningType& type)
    : SymbolPanel(context, LampSymbol::shape, detailsShare), type(type), symbol(*context, type) {}

static irr::video::SColor getColour(ISensor::WarningLevel level) {
  switch (level) {
    case ISensor::GOOD:
      return 0xFF00FF00;
    case ISensor::UNRELIABLE:
      return 0xFFFFFF00;
    default:
      return 0xFFFF0000;
  }
}

void WarningLamp::drawSymbol(const irr::core::recti& place) {
  constexpr irr::u32 white = 0xFFFFFFFF;
  const std::optional<ISensor::WarningLevel> level = type.level(context);
  symbol.draw(place, level ? getColour(*level) : white);
}

std::wstring WarningLamp::describe() const { return type.describe ? type.describe(context) : L""; }
