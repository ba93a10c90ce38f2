#pragma once

#include "ahrs/unit/SensorFusionClient.h"

// Looks for the sensor unit and waits for its first data, for up to 6 s behind a screen of its own. Null when
// none came, which the pilot has then been told in a box.
std::unique_ptr<SensorFusionClient> tryConnectToGyrolux(ISensorContext& context, const UnitAddress& address,
                                                        double fallbackKnots,
                                                        const std::function<double()>& clock = getSecs);
