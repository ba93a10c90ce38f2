#pragma once

#include <functional>
#include <span>
#include <string>
#include <vector>

#include "core/math/ChartPosition.h"

class IChartElementSource;

// One passage of a course through an airspace.
struct AirspaceCrossing {
  int element;
  int firstSample;
  int endSample;  // the first one outside again, or the course's last

  bool operator==(const AirspaceCrossing&) const = default;
};

// Whether airspaces of that class don't matter to the pilot.
using IsIrrelevantAirspace = std::function<bool(const std::string& airspaceClass)>;

// The airspaces near a course that are still to be examined.
class AirspaceSearch {
 public:
  AirspaceSearch() = default;
  // Collects the candidates without loading an element.
  AirspaceSearch(IChartElementSource& chart, std::span<const ChartPosition> samples);

  bool isFinished() const { return next == candidates.size(); }
  // Examines one more airspace, and returns the course's passages through it. None for an airspace that
  // doesn't matter.
  std::vector<AirspaceCrossing> examineNext(IChartElementSource& chart,
                                            std::span<const ChartPosition> samples,
                                            const IsIrrelevantAirspace& isIrrelevant);

 private:
  struct Candidate {
    int element;
    int staticClass;
  };
  std::vector<Candidate> candidates;  // each once, also one that lies in many leaves
  std::size_t next = 0;
};
