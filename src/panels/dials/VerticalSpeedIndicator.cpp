/*
 * Shows the filtered vertical speed by needle and number. The needle's angle is worked out in feet
 * per minute for both faces, while the unit chosen at construction decides on the picture and the
 * number. Without a reading the needle is left out and n/A takes the number's place.
 */
#include "panels/dials/VerticalSpeedIndicator.h"

#include <cmath>

#include "core/text/Strings.h"
#include "core/units/UnitConverter.h"
#include "panels/IPanelContext.h"
#include "panels/dials/Readings.h"
#include "sensors/SensorManager.h"

static double toFeetPerMinute(double metresPerSecond) {
  return metresPerSecond *
         units::UnitConverter::speedFactors[units::FEET_PER_MINUTE][units::METRES_PER_SECOND];
}

// The needle's angle in degrees, clockwise for a climb. The pictures of both faces are drawn for this
// formula.
static double getDeflection(double metresPerSecond) {
  constexpr double scaleEnd = 180, halving = 1500;  // each 1500 ft/min halve what is left to the scale's end
  // 1500 ft/min give 90 degrees and 3000 give 135, so the needle never passes the scale's end.
  const double size = scaleEnd * (1 - std::exp2(-std::abs(toFeetPerMinute(metresPerSecond)) / halving));
  return std::copysign(size, metresPerSecond);
}

// isMetric must stay declared before face, because it picks the face's picture.
VerticalSpeedIndicator::VerticalSpeedIndicator(IPanelContext* context)
    : RoundDial(context),
      isMetric(context->getUnitConverter().getUnit(units::VERTICAL_SPEED) == units::METRES_PER_SECOND),
      face(loadPicture(isMetric ? "media/vsi_bg_m.png" : "media/vsi_bg.png")),
      needle(loadPicture("media/alt_100.png")) {}

void VerticalSpeedIndicator::drawDial() {
  constexpr irr::f32 nineOClock = 90;
  const irr::core::vector2df aboveTheUnit(0.75f, 0.5f);
  drawLayer(face);
  if (const std::optional<double> speed = context.getSensorManager().getFilteredVerticalSpeed()) {
    // At zero the needle points to 9 o'clock; a climb of 1500 ft/min gives 90 - 90 = 0, straight
    // up.
    drawLayer(needle, {.angle = nineOClock - irr::f32(getDeflection(*speed))});
    drawText(getNumber(*speed), aboveTheUnit);
  } else {
    drawNoData(aboveTheUnit);
  }
  drawBezel();
}

std::wstring VerticalSpeedIndicator::getNumber(double metresPerSecond) const {
  if (isMetric) return writeOneDecimal(metresPerSecond);
  // Rounds first, as the cast alone would cut 499.7 down to 499.
  return convertToWString(int(std::round(toFeetPerMinute(metresPerSecond))));
}
