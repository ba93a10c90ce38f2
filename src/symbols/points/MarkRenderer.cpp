/*
 * Shows marks as a flag with their name on a plate, as long as their layer is on. The base class
 * gets the symbol and the label from here.
 */
#include "symbols/points/MarkRenderer.h"

#include "chart/elements/MarkElement.h"
#include "core/text/Strings.h"
#include "symbols/ISymbolContext.h"
#include "symbols/MapConditions.h"
#include "symbols/SymbolRules.h"

MarkRenderer::MarkRenderer(ISymbolContext& context)
    : PointRenderer(context, 1.5f), flag(context.getApp(), "flag") {}

bool MarkRenderer::isPotentiallyRenderable(int, const MapConditions& map, const StaticRecord&) const {
  return map.layers.marks;
}

PointRenderer::Symbol MarkRenderer::getSymbol(const IChartElement&, Style2D) const { return {&flag, 0.75f}; }

std::optional<TextLabel> MarkRenderer::getLabel(const IChartElement& element, const MapConditions& map,
                                                int) const {
  constexpr double wholeNameArea = 0.21, shortNameArea = 0.3;
  // The label shrinks in steps as the map widens: the whole name below 0.21 square degrees, a
  // shortened one at 0.25, and none from 0.3 on. The flag stays.
  if (map.screenSquareDegrees >= shortNameArea) return std::nullopt;
  const std::wstring name = convertUtf8ToWString(static_cast<const MarkElement&>(element).Name);
  return labelOnPlate(map.screenSquareDegrees < wholeNameArea ? name : shortenName(name, L""), 0xFFC900D0);
}
