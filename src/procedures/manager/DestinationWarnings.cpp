/*
 * Compares the aircraft's height with the elevation of the airport that the current leg leads to,
 * and shows up to two messages. The height warning is renewed on each call while it applies, the
 * reminder is shown once per arrival. Without an airport of known elevation neither is touched.
 */
#include "procedures/manager/DestinationWarnings.h"

#include <cmath>
#include <utility>

#include "chart/elements/AirportElement.h"
#include "core/IMessages.h"
#include "core/math/Geodesy.h"
#include "procedures/IProcedure.h"
#include "procedures/geometry/Measures.h"

void DestinationWarnings::update(IChart* chart, const IProcedure& leg, const FlightState& state,
                                 bool isTaxiing) {
  const auto* airport = elementAs<AirportElement>(leg.getLocationElement(chart));
  if (!airport || !airport->elevationFeet) return;
  const long feetAbove = std::lround(state.altitudeMetres / metresPerFoot - *airport->elevationFeet);
  if (!isTaxiing) warnOfHeight(feetAbove);
  remind(feetAbove, calcDistance(state.position, airport->getPosition()));
}

void DestinationWarnings::warnOfHeight(long feetAbove) {
  constexpr long lowFeet = 600;
  constexpr int milliseconds = 1000;
  // The margin counts in both directions, so an aircraft 600 ft or more below the airport's
  // elevation gets no warning either.
  if (std::abs(feetAbove) >= lowFeet) return;
  // Cut to tens: 437 ft is shown as 430.
  messages.setMessage(this,
                      L"Altitude Warning:\n" + std::to_wstring(feetAbove / 10 * 10) + L" ft above dest.",
                      IMessages::MC_RED, milliseconds);
}

void DestinationWarnings::remind(long feetAbove, double metresAway) {
  constexpr long zoneFeet = 1500;
  constexpr double zoneMetres = 2 * metresPerNauticalMile;
  constexpr int milliseconds = 120000;
  const bool isDue = !reminder.empty() && std::abs(feetAbove) < zoneFeet && metresAway < zoneMetres;
  // The new state is stored on every call, so leaving the zone arms the reminder for the next
  // arrival.
  if (std::exchange(isReminded, isDue) || !isDue) return;
  const std::wstring margin(10, L' ');
  messages.setMessage(&isReminded, L"!\n!\n!\n" + margin + reminder + margin + L"\n!\n!\n!",
                      IMessages::MC_RED, milliseconds);
}
