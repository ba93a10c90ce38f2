// Any device on the cockpit's network can report as many targets as it likes. The pilot, the memory and the
// frame rate can do with those that matter most.
#pragma once

#include <cstddef>
#include <functional>
#include <optional>
#include <vector>

#include "core/math/ChartPosition.h"
#include "sensors/data/Traffic_Data.h"

// In metres; infinite where nobody knows it.
double getDistance(const TrafficElement& target, const std::optional<ChartPosition>& own);

// For a view of the traffic: more of them would hide each other.
constexpr std::size_t mostTargetsInView = 150;
// Whether the pilot is warned of that target, or would be. An aircraft far above may be nearer on the map.
using IsWarnedOf = std::function<bool(const TrafficElement&)>;
// Keeps so many of them: those that he is warned of, then the nearest, and of those whose distance nobody
// knows the newest.
void keepNearest(std::vector<const Traffic_Data::Target*>& targets, const std::optional<ChartPosition>& own,
                 const IsWarnedOf& isWarnedOf, std::size_t most);

// The same for a whole record, after each update of its sensor.
void limitTargets(Traffic_Data& traffic, const std::optional<ChartPosition>& own,
                  const IsWarnedOf& isWarnedOf);
