#pragma once

#include "ahrs/unit/SensorFusionClient.h"

// Looks for the sensor unit and waits for its first data, for up to 6 s behind a screen of its own. Null when
// no data came; a box has then told the pilot.
std::unique_ptr<SensorFusionClient> tryConnectToGyrolux(ISensorContext& context, const UnitAddress& address,
                                                        double fallbackKnots,
                                                        const std::function<double()>& clock = getSecs);
