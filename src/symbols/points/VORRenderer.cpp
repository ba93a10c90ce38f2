/*
 * Turns a VORElement into a picture, an ident label and the texts for list and titles. The VORType
 * picks one of four pictures and shapes the words, while the map's style picks size and colours.
 * Details and titles both get their tuning text from describeTuning, so they agree.
 */
#include "symbols/points/VORRenderer.h"

#include "chart/elements/VORElement.h"
#include "core/text/Strings.h"
#include "symbols/ISymbolContext.h"
#include "symbols/MapConditions.h"
#include "symbols/SymbolRules.h"

using Kind = VORElement::Kind;

static const VORElement& asVOR(const IChartElement& element) {
  return static_cast<const VORElement&>(element);
}

static std::string describeTuning(const VORElement& vor) {
  // A TACAN shows its Tacan text alone. The other kinds show the frequency, followed by the Tacan
  // text after a slash if there is one.
  if (vor.VORType == Kind::TACAN) return vor.Tacan;
  return describeFrequency(vor.frequency) + (vor.Tacan.empty() ? "" : " / " + vor.Tacan);
}

VORRenderer::VORRenderer(ISymbolContext& context)
    : BeaconRenderer(context, 13.5),
      plain(context.getApp(), "vor"),
      withDme(context.getApp(), "vordme"),
      withTacan(context.getApp(), "vortac"),
      tacan(context.getApp(), "tacan") {}

PointRenderer::Symbol VORRenderer::getSymbol(const IChartElement& element, Style2D style) const {
  const Kind kind = asVOR(element).VORType;
  // Any kind not named here gets the plain picture.
  const SymbolPicture* picture = kind == Kind::VORTAC   ? &withTacan
                                 : kind == Kind::VORDME ? &withDme
                                 : kind == Kind::TACAN  ? &tacan
                                                        : &plain;
  // The dark style keeps the picture's own colours. The others draw it at 0.63 instead of 0.9 and
  // tint it blue, and the label's anchor shrinks along with it.
  return style == Style2D::DARK ? Symbol{picture, 0.9f} : Symbol{picture, 0.63f, 0xFF0019B4};
}

// Sketches stand on dark windows.
PointRenderer::Symbol VORRenderer::getSketchSymbol(const IChartElement& element, Style2D) const {
  // Ignores the style of the map, as the blue tint would be hard to see there. renderSketch takes
  // only picture and tint from the result, not the scale.
  return getSymbol(element, Style2D::DARK);
}

std::optional<TextLabel> VORRenderer::getLabel(const IChartElement& element, const MapConditions& map,
                                               int) const {
  const std::wstring text = convertUtf8ToWString(asVOR(element).Ident);
  return map.style == Style2D::DARK ? labelOnPlate(text, 0xFF0000FF) : bareLabel(text, chartBlue, 0.85f);
}

std::string VORRenderer::getSelectionListLabel(const IChartElement& element,
                                               const units::UnitConverter&) const {
  const VORElement& vor = asVOR(element);
  // The slash is written in this list only; the titles take getKindName as it is.
  return (vor.VORType == Kind::VORDME ? "VOR/DME" : vor.getKindName()) + ": " + vor.Ident;
}

std::vector<std::string> VORRenderer::getSelectionListDetails(const IChartElement& element,
                                                              const units::UnitConverter&, bool) const {
  return {describeTuning(asVOR(element))};
}

IChartElementRenderer::Titles VORRenderer::getTitles(const IChartElement& element,
                                                     const units::UnitConverter&) const {
  const VORElement& vor = asVOR(element);
  return {joinTitle(vor.Ident, vor.Name),
          convertUtf8ToWString(vor.getKindName() + ": " + describeTuning(vor))};
}

void VORRenderer::render3D(const IChartElement& element, IMap3D& view, int index) {
  // Black on a blue plate. Range and visibility are tested in renderName3D.
  renderName3D(element, view, index, 0xFF000000, 0xFF0076EC);
}
