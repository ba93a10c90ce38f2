#pragma once

#include <optional>

// How fast a value changes between its two newest samples. Times are seconds.
class Slope {
 public:
  struct Result {
    double perSecond;
    double time;  // half way between the two
  };
  enum Kind { PLAIN, ANGLE };  // an angle in degrees takes the short way round

  Slope(Kind kind, double minimumSpacing) : kind(kind), minimumSpacing(minimumSpacing) {}

  // True when the sample gave a new slope. A sample that is NaN, or follows too closely, is left out. The
  // first sample only starts the slope, and so does one after a long gap or from a clock that was set back.
  bool add(double value, double time);
  const std::optional<Result>& get() const { return result; }

 private:
  struct Sample {
    double value, time;
  };

  const Kind kind;
  const double minimumSpacing;
  std::optional<Sample> last;
  std::optional<Result> result;
};
