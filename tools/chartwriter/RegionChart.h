#pragma once

#include <memory>
#include <vector>

#include "chart/elements/IChartElement.h"
#include "practice/description/Description.h"

// The chart elements of a described region, in the order of its statements. Throws a std::runtime_error for
// a statement that it doesn't understand.
std::vector<std::unique_ptr<IChartElement>> createRegionElements(const Description& description,
                                                                 ChartPosition centre = {});
