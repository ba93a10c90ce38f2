/*
 * Lets the pilot add an element through a form, or change an existing one when an index is given.
 * The result is the index of the element, or nothing when there is no chart, the index doesn't
 * fit, the form isn't filled in or the chart doesn't take the values.
 */
#include "chart/elements/ChartElementFactory.h"

#include "chart/IChart.h"
#include "chart/IChartProvider.h"
#include "chart/forms/ElementForm.h"
#include "dialogs/editor/EditSection.h"

std::optional<int> ChartElementFactory::edit(ICommonAppContext& context, IChartProvider& charts,
                                             std::optional<int> index,
                                             std::optional<ChartPosition> position) const {
  IChart* chart = charts.getChart();
  // Only negative indices can be edited here; any other leaves element null and ends the call
  // below.
  const IChartElement* element = chart && index && *index < 0 ? chart->getChartElement(*index) : nullptr;
  if (!chart || (index && (!element || element->getType() != type))) return std::nullopt;

  ElementForm form = element ? ElementForm(*element) : ElementForm(type);
  if (position) form.presetPosition(*position);
  const auto ask = [&](IniFile& values, const std::string& section, const std::wstring& fields) {
    return editSection(&context, &values, section, fields);
  };
  if (!form.fillIn(ask)) return std::nullopt;

  // From here on element may point into a chart that is gone, so only the form's values are used.
  chart = charts.getChart();  // the pilot may have taken his time
  if (!chart) return std::nullopt;
  if (index) return chart->setCustomChartElementFromIni(form.getValues(), *index) ? index : std::nullopt;
  const int added = chart->addCustomChartElementFromIni(form.getValues());
  return added != 0 ? std::optional(added) : std::nullopt;
}
