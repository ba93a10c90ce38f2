/*
 * Feeds the battery's symbol and its details box from the sensor manager. Both ask it anew on each
 * call, so no reading is kept here; SymbolPanel decides when to draw and when to describe.
 */
#include "panels/readouts/BatteryPanel.h"

#include "core/time/Timing.h"
#include "panels/IPanelContext.h"
#include "panels/readouts/BatteryDetails.h"
#include "sensors/SensorManager.h"

static constexpr irr::f32 detailsShare = 0.75f;

BatteryPanel::BatteryPanel(IPanelContext* context)
    : SymbolPanel(context, BatterySymbol::shape, detailsShare), symbol(*context) {}

void BatteryPanel::drawSymbol(const irr::core::recti& place) {
  const SensorManager& sensors = context.getSensorManager();
  symbol.draw(place, sensors.getBatteryState(), sensors.getBatteryFill());
}

std::wstring BatteryPanel::describe() const {
  const SensorManager& sensors = context.getSensorManager();
  BatteryDetails details{
      .state = sensors.getBatteryState(),
      .fill = sensors.getBatteryFill(),
      .chargeSpeed = std::nullopt,
      .minutesSinceMeasurement = (getSecs() - sensors.getLastChargeSpeedMeasurementTime()) / 60};
  double speed = 0;
  // Without a measured speed the field stays empty, and toText then leaves out the measurement,
  // its age included.
  if (sensors.getBatteryChargeSpeed(speed)) details.chargeSpeed = speed;
  return details.toText();
}
