#include "sensors/manager/Playback.h"

#include "sensors/manager/DefaultSensors.h"

void Playback::registerSeekableSensor(ISeekableSensor* sensor, const DefaultSensors& defaults) {
  const int types = defaults.countTypesOf(sensor);
  if (primary && types <= primaryTypes) return;
  primary = sensor;
  primaryTypes = types;
}

void Playback::forgetSensors() { primary = nullptr; }
