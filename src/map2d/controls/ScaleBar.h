// The two lines in the lower left corner of a free map: its scale, and how far the cross is from the
// aircraft.
#pragma once

#include <optional>
#include <string>

#include "core/math/ChartPosition.h"

namespace units {
class UnitConverter;
}
class IPanelContext;
struct MapFrame;

void drawDistanceAndScale(IPanelContext& context, const MapFrame& frame);

// How far the cross is from the aircraft, in the pilot's unit.
std::wstring describeDistance(const ChartPosition& cross, const std::optional<ChartPosition>& aircraft,
                              const units::UnitConverter& units);

// The round length, from 0.1 to 1000, that is nearest to `fitting`.
double chooseScaleLength(double fitting);
