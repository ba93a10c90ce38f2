/*
 * Supplies the symbol, label and texts of an NDB, while the rules on when it is shown come from
 * BeaconRenderer. The map's style picks both the picture and the manner of the label, so the two
 * change together.
 */
#include "symbols/points/NDBRenderer.h"

#include "chart/elements/NDBElement.h"
#include "core/text/Strings.h"
#include "symbols/ISymbolContext.h"
#include "symbols/MapConditions.h"
#include "symbols/SymbolRules.h"

static const NDBElement& asNDB(const IChartElement& element) {
  return static_cast<const NDBElement&>(element);
}

// The list and the titles both take their text from here, so they agree, also on a beacon without
// a frequency.
static std::string describeTuning(const NDBElement& ndb) {
  return ndb.hasFrequency() ? std::to_string(ndb.kilohertz) + " kHz" : "n/A";
}

NDBRenderer::NDBRenderer(ISymbolContext& context)
    : BeaconRenderer(context, 2.5), dark(context.getApp(), "ndb"), light(context.getApp(), "icaoNDB") {}

PointRenderer::Symbol NDBRenderer::getSymbol(const IChartElement&, Style2D style) const {
  return style == Style2D::DARK ? Symbol{&dark, 0.9f} : Symbol{&light, 0.99f};
}

std::optional<TextLabel> NDBRenderer::getLabel(const IChartElement& element, const MapConditions& map,
                                               int) const {
  const std::wstring text = convertUtf8ToWString(asNDB(element).Ident);
  // The dark style puts the identifier on a plate, and every other style writes it bare in the
  // chart's blue.
  return map.style == Style2D::DARK ? labelOnPlate(text, 0xFFFBA7FF) : bareLabel(text, chartBlue);
}

std::string NDBRenderer::getSelectionListLabel(const IChartElement& element,
                                               const units::UnitConverter&) const {
  return "NDB: " + asNDB(element).Ident;
}

std::vector<std::string> NDBRenderer::getSelectionListDetails(const IChartElement& element,
                                                              const units::UnitConverter&, bool) const {
  return {describeTuning(asNDB(element))};
}

IChartElementRenderer::Titles NDBRenderer::getTitles(const IChartElement& element,
                                                     const units::UnitConverter&) const {
  const NDBElement& ndb = asNDB(element);
  return {joinTitle(ndb.Ident, ndb.Name), convertUtf8ToWString("NDB: " + describeTuning(ndb) + " ")};
}

void NDBRenderer::render3D(const IChartElement& element, IMap3D& view, int index) {
  renderName3D(element, view, index, 0xFFFFFFFF, 0xFFC900D0);
}
