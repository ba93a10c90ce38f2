/*
 * Gathers a snapshot of the flight for the glide panels. GlideState::read starts with an empty
 * state and lets the sensors, the current leg and the aircraft each fill in what they know.
 * Whatever is unknown stays an empty optional, which the text functions show as missing. The
 * averages stay empty here and have to be set by the caller.
 */
#include "infopanels/glide/GlideState.h"

#include "aircraft/AircraftManager.h"
#include "chart/elements/AirportElement.h"
#include "core/math/Geodesy.h"
#include "core/text/Strings.h"
#include "core/units/UnitConverter.h"
#include "panels/IPanelContext.h"
#include "procedures/ProcedureManager.h"
#include "sensors/SensorManager.h"
#include "sensors/data/Altitude_Data.h"
#include "sensors/data/GroundSpeed_Data.h"
#include "sensors/data/VerticalSpeed_Data.h"

static void readSensors(GlideState& state, const SensorManager& sensors) {
  if (const auto* data = sensors.getData<Altitude_Data>(ISensorData::ALTITUDE))
    state.altitudeMetres = data->altitudeMetres;
  if (const auto* data = sensors.getData<GroundSpeed_Data>(ISensorData::GROUND_SPEED))
    state.groundSpeedMetresPerSecond = data->groundSpeedKnots * units::metresPerSecondPerKnot;
  if (const auto* data = sensors.getData<VerticalSpeed_Data>(ISensorData::VERTICAL_SPEED))
    state.verticalSpeedMetresPerSecond = data->verticalSpeedMetresPerSecond;
}

static void readElement(GlideState& state, const IChartElement& element) {
  // An element without search names is called by its label instead.
  const bool hasName = element.getSearchNameCount() > 0;
  state.destination =
      convertUtf8ToWString(hasName ? element.getSearchName(0) : element.getIndicatedLabel(false, nullptr));
  const auto* airport = elementAs<AirportElement>(&element);
  if (airport && airport->elevationFeet)
    state.airportElevationMetres = *airport->elevationFeet * units::metresPerFoot;
}

static void readLeg(GlideState& state, const IProcedure& leg, IPanelContext& context) {
  // An empty optional compares less than any number, so this one test rejects both a missing and a
  // negative length.
  if (const std::optional<double> length = leg.getLength(); length >= 0.0)
    state.wayToGo = *length * units::metresPerNauticalMile;
  // The straight distance needs both ends: a known position of the aircraft and a leg that has a
  // location.
  const std::optional<ChartPosition> position = context.getSensorManager().getPosition();
  if (position && leg.getLocationType() != IProcedure::NO_LOCATION)
    state.straightDistance = calcDistance(*position, leg.getLocationPosition());

  // A leg that ends at no chart element shows "-", whereas an element that the chart does not find
  // leaves the initial "n/A".
  if (leg.getLocationType() != IProcedure::CHART_ELEMENT)
    state.destination = L"-";
  else if (const IChartElement* element = leg.getLocationElement(context.getChart()))
    readElement(state, *element);
}

static void readAircraft(GlideState& state, const Aircraft& aircraft) {
  // Figures of zero or less count as unknown. This also keeps a zero out of bestGlideRatio, by
  // which createGlideTable divides.
  if (aircraft.vbe > 0) state.minimumSinkKnots = aircraft.vbe;
  if (aircraft.vbg > 0) state.bestGlideKnots = aircraft.vbg;
  if (aircraft.inverseGlideRatio > 0) state.bestGlideRatio = aircraft.inverseGlideRatio;
}

GlideState GlideState::read(IPanelContext& context) {
  GlideState state;
  readSensors(state, context.getSensorManager());
  ProcedureManager& plan = context.getProcedureManager();
  // The current procedure is dereferenced at once, so an empty plan must be ruled out first.
  if (plan.getProcedureCount() > 0) readLeg(state, *plan.getCurrentProcedure(), context);
  if (const Aircraft* aircraft = context.getAircraftManager().getCurrentAircraft())
    readAircraft(state, *aircraft);
  return state;
}
