/*
 * Words one limit of an airspace, either as a flight level or as an altitude with its reference.
 */
#include "chart/elements/AirspaceLimit.h"

#include <cmath>

#include "chart/elements/records/DetailsText.h"

std::string describeAirspaceLimit(int feet, AirspaceElement::AltitudeReference reference, const char* gap,
                                  const units::UnitConverter& units) {
  constexpr double feetPerFlightLevel = 100;
  const std::string& label = AirspaceElement::getLabelForAltitudeReference(reference);
  // The divisor is a double, so this rounds instead of cutting off: 6550 feet give "FL66".
  if (reference == AirspaceElement::FL) return label + std::to_string(std::lround(feet / feetPerFlightLevel));
  return formatAltitude(feet, &units) + gap + label;
}
