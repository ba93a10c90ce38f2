/*
 * Names an element by its indicated label wherever a renderer has no names of its own.
 */
#include "symbols/IChartElementRenderer.h"

#include "chart/elements/IChartElement.h"
#include "core/text/Strings.h"

std::string IChartElementRenderer::getSelectionListLabel(const IChartElement& element,
                                                         const units::UnitConverter& units) const {
  return element.getIndicatedLabel(false, &units);
}

IChartElementRenderer::Titles IChartElementRenderer::getTitles(const IChartElement& element,
                                                               const units::UnitConverter& units) const {
  // Titles are wide strings, so the UTF-8 label is converted here; the subtitle stays empty.
  return {convertUtf8ToWString(element.getIndicatedLabel(false, &units)), {}};
}
