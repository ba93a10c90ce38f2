/*
 * Shows the load by a needle and as a number; without data the needle is left out and a note
 * replaces the number.
 */
#include "panels/dials/GMeter.h"

#include "core/units/UnitConverter.h"
#include "panels/IPanelContext.h"
#include "panels/dials/Readings.h"
#include "sensors/SensorManager.h"
#include "sensors/data/Acceleration_Data.h"

GMeter::GMeter(IPanelContext* context)
    : RoundDial(context), face(loadPicture("media/acc.png")), needle(loadPicture("media/alt_100.png")) {}

void GMeter::drawDial() {
  // A load of 1 turns the needle by 27 degrees and 5 by 135; higher loads crowd together before
  // 180.
  constexpr OpenScale degrees{.unit = 27, .knee = 5, .limit = 180};
  const irr::core::vector2df belowTheHub(0.5f, 0.625f);

  drawLayer(face);
  const auto* data = context.getSensorManager().getData<Acceleration_Data>(ISensorData::ACCELERATION);
  // The sign is turned: an acceleration `y` of minus one gravity is a load of 1.
  const double load = data ? -data->y / units::gravity : 0;
  if (data) drawLayer(needle, {.angle = irr::f32(90 - degrees.getPlace(load))});
  drawBezel();
  if (data)
    drawText(writeOneDecimal(load), belowTheHub);
  else
    drawNoData(belowTheHub);
}
