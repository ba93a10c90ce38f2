// The records that nearly every device supplies.
#pragma once

#include "sensors/data/Acceleration_Data.h"
#include "sensors/data/AirSpeed_Data.h"
#include "sensors/data/Altitude_Data.h"
#include "sensors/data/Attitude_Data.h"
#include "sensors/data/GPS_Data.h"
#include "sensors/data/GroundSpeed_Data.h"
#include "sensors/data/Heading_Data.h"
#include "sensors/data/Position_Data.h"
#include "sensors/data/Pressure_Data.h"
#include "sensors/data/Temperature_Data.h"
#include "sensors/data/TurnRate_Data.h"
#include "sensors/data/VerticalSpeed_Data.h"
