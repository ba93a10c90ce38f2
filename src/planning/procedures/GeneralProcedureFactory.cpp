/*
 * Gives the procedure factories their common ground: a plain offer and preview, the general
 * settings, and helpers for their dialogs. Settings come from the pilot's last confirmed choice if
 * there is one, and otherwise from standard values fitted to the current aircraft. Chart elements
 * are passed around as indices and looked up when needed, so a missing chart or element has to be
 * expected.
 */
#include "planning/procedures/GeneralProcedureFactory.h"

#include <algorithm>
#include <iterator>
#include <set>

#include "aircraft/AircraftManager.h"
#include "chart/IChart.h"
#include "core/text/Strings.h"
#include "core/units/UnitConverter.h"
#include "planning/IPlanningContext.h"
#include "sensors/SensorManager.h"
#include "sensors/data/Altitude_Data.h"
#include "symbols/ChartRenderers.h"

std::vector<ProcedureOffer> GeneralProcedureFactory::getPossibleProcedures(const IChartElement* element,
                                                                           int index) {
  if (!areProceduresPossible(element)) return {};
  // One offer without parameters is enough where the element alone determines the leg.
  return {{index, getName(), this}};
}

void GeneralProcedureFactory::renderPreview(const ProcedureOffer& offer, const irr::core::recti& area) {
  const IChartElement* element = getElement(offer.chartElementIndex);
  // Draws nothing if the element is gone or has no renderer.
  if (IChartElementRenderer* renderer = element ? context.getRenderers().get(*element) : nullptr)
    renderer->renderSketch(*element, area);
}

GeneralSettings GeneralProcedureFactory::getSettings() const {
  if (chosen) return *chosen;
  GeneralSettings standard;
  const Aircraft* aircraft = context.getAircraftManager().getCurrentAircraft();
  // An aircraft without a usable speed, 0 or less, leaves the standard one.
  if (aircraft && aircraft->vno > 0) standard.groundSpeedKnots = aircraft->vno;
  return standard;
}

// The dialog's tolerances are in feet and the procedure's in metres. Altitude and course are set
// to be checked, ground speed is not, although a target for it is written.
void GeneralProcedureFactory::writeGeneralValues(ProcedureSettings& settings) const {
  const GeneralSettings general = getSettings();
  settings.targetTurnRate = general.turnRate;
  settings.targetGroundSpeedKnots = general.groundSpeedKnots;
  settings.positionToleranceMetres = general.positionToleranceFeet * units::metresPerFoot;
  settings.altitudeToleranceMetres = general.altitudeToleranceFeet * units::metresPerFoot;
  settings.checkAltitude = settings.checkCourse = true;
  settings.checkGroundSpeed = false;
}

bool GeneralProcedureFactory::askGeneralSettings() {
  const std::optional<GeneralSettings> finished = GeneralSettingsDialog(context, getSettings()).run();
  // If the pilot cancels, the earlier choice stays in force.
  if (finished) chosen = finished;
  return finished.has_value();
}

// Each value is replaced only if a sensor supplies it, so the caller should fill in defaults
// first. The altitude loses its fraction: 1000 metres give 3280 feet, not 3281.
void GeneralProcedureFactory::fillAltitudeAndPosition(ChartPosition& position, int& altitudeFeet) const {
  const SensorManager& sensors = context.getSensorManager();
  position = sensors.getPosition().value_or(position);
  if (const auto* data = sensors.getData<Altitude_Data>(ISensorData::ALTITUDE))
    altitudeFeet = int(data->altitudeMetres / units::metresPerFoot);
}

// Fills the list and returns the chart index for each of its rows, so the selected row can be used
// directly as an index into the result. Without a chart both are empty.
std::vector<int> GeneralProcedureFactory::findMatchingElements(const irr::gui::IGUIEditBox& box,
                                                               irr::gui::IGUIListBox& list) const {
  constexpr int limit = 10;
  list.clear();
  IChart* chart = context.getChart();
  if (!chart) return {};
  const std::string typed = convertStringToUpper(convertWStringToUtf8String(box.getText()));
  std::vector<int> matches = chart->getMatchingChartElements(typed, limit);
  std::ranges::copy(chart->getPlainlyMatchingChartElements(typed, limit), std::back_inserter(matches));
  std::vector<int> listed;
  // The set drops elements that both searches found, and sorts the rest by index.
  for (const int index : std::set(matches.begin(), matches.end()))
    if (const IChartElement* element = chart->getChartElement(index)) {
      list.addItem(
          convertUtf8ToWString(element->getIndicatedLabel(true, &context.getUnitConverter())).c_str());
      // Added together with the row; an element that can't be found is left out of both, which
      // keeps them aligned.
      listed.push_back(index);
    }
  return listed;
}

const IChartElement* GeneralProcedureFactory::getElement(int index) const {
  IChart* chart = context.getChart();
  return chart ? chart->getChartElement(index) : nullptr;
}

bool GeneralProcedureFactory::isFix(const IChartElement* element) {
  if (!element) return false;
  const IChartElement::Type type = element->getType();
  return type == IChartElement::WAYPOINT || type == IChartElement::NDB || type == IChartElement::VOR;
}
