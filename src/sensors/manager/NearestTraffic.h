// Any device on the cockpit's network can report as many targets as it likes. The pilot, the memory and the
// frame rate can do with those that matter most.
#pragma once

#include <cstddef>
#include <functional>
#include <optional>
#include <vector>

#include "core/math/ChartPosition.h"
#include "sensors/data/Traffic_Data.h"

// In metres; infinite where the distance isn't known.
double getDistance(const TrafficElement& target, const std::optional<ChartPosition>& own);

// For a view of the traffic: more targets would hide each other.
constexpr std::size_t mostTargetsInView = 150;
// Whether the target is one that the pilot is warned of. Distance alone doesn't tell: an aircraft far above
// may be nearer on the map.
using IsWarnedOf = std::function<bool(const TrafficElement&)>;
// Cuts the list down to `most` targets: those that the pilot is warned of come first, then the nearest, and
// of those at an unknown distance the newest.
void keepNearest(std::vector<const Traffic_Data::Target*>& targets, const std::optional<ChartPosition>& own,
                 const IsWarnedOf& isWarnedOf, std::size_t most);

// The same for a whole record, to be done after each update of its sensor.
void limitTargets(Traffic_Data& traffic, const std::optional<ChartPosition>& own,
                  const IsWarnedOf& isWarnedOf);

// In metres above the own aircraft.
using GetHeightAbove = std::function<std::optional<double>(const TrafficElement&)>;
// For a view in which each target hides those before it: those that the pilot is warned of lie on top, then
// the nearer in height.
void sortFromBottomToTop(std::vector<const Traffic_Data::Target*>& targets,
                         const GetHeightAbove& getHeightAbove, const IsWarnedOf& isWarnedOf);
