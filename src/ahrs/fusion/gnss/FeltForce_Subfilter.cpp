/*
 * Tests a fix by the size of the force that it and the two before it imply, against what the
 * accelerometer felt over the same span. The trail must hold two fixes before a third can be
 * tested, so the first two after a reset pass untested. A fix that passes joins the trail; one
 * that fails leaves the trail as it was.
 */
#include "ahrs/fusion/gnss/FeltForce_Subfilter.h"

#include <sstream>
#include <utility>

#include "core/Logger.h"

bool FeltForce_Subfilter::accept(double now, const GPS_Data& fix) {
  const double period = now - std::exchange(lastCall, now);
  if (trail.isFull()) {
    if (!fitsFeltForce(now, fix, period)) {
      rating = GPS_Filter::BAD;
      return false;
    }
    rateDirection(plumbLines.getBlurredValue());
  }
  trail.add(fix, now);
  return true;
}

void FeltForce_Subfilter::reset() {
  trail = {};
  lastDirection.reset();
}

bool FeltForce_Subfilter::fitsFeltForce(double now, const GPS_Data& fix, double period) {
  const auto acceleration = trail.calcAccelerationTo(fix, now);
  if (!acceleration) return false;
  plumbLines.addSample(restingAcceleration - acceleration->value, now);
  const double feltForce = felt.calcMean(acceleration->span).value_or(restingAcceleration).getLength();
  const double difference = std::abs(plumbLines.getBlurredValue().getLength() - feltForce);
  // With a tolerance of 2, fixes 0.2 s apart may differ by 2 / 0.04 = 50 m/s².
  const double allowed = tolerance / (period * period);
  if (difference <= allowed) return true;

  // The sample of a refused fix would bend the smoothed force that the next ones are tested with.
  if (plumbLines.getLastTime() == now) plumbLines.popLastSample();
  if (rating != GPS_Filter::BAD) {  // only the first of a row is told
    std::ostringstream text;
    text << "Acceleration difference too high: " << difference << " m/s^2, allowed:" << allowed
         << " m/s^2 gpsPeriod:" << period << "\n";
    writeLog(text.str(), Logger::CONSOLE);
  }
  return false;
}

void FeltForce_Subfilter::rateDirection(const Vector3& plumbLine) {
  constexpr double leastForDirection = units::gravity / 4;
  constexpr double cosOfSwing = 0.5;  // 60 degrees
  // So small a force has no sure direction, so the last one stays for the next comparison.
  if (plumbLine.getLength() < leastForDirection) return;
  const Vector3 direction = directionOf(plumbLine);
  if (lastDirection)
    rating =
        std::abs(direction.dotProduct(*lastDirection)) > cosOfSwing ? GPS_Filter::GOOD : GPS_Filter::MODERATE;
  lastDirection = direction;
}
