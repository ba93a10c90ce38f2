#pragma once

#include <array>
#include <optional>

#include "ahrs/FusionMessage.h"
#include "ahrs/fusion/calibration/ReadingSums.h"
#include "sensors/ISensor.h"
#include "sensors/data/Acceleration_Data.h"
#include "sensors/data/Altitude_Data.h"
#include "sensors/data/Attitude_Data.h"
#include "sensors/data/GroundSpeed_Data.h"
#include "sensors/data/Heading_Data.h"
#include "sensors/data/Position_Data.h"
#include "sensors/data/Pressure_Data.h"
#include "sensors/data/Raw_Data.h"
#include "sensors/data/Temperature_Data.h"
#include "sensors/data/TurnRate_Data.h"
#include "sensors/data/VerticalSpeed_Data.h"

// All results of one pass of the fusion.
struct FusionResults {
  struct Quality {
    ISensor::WarningLevel warning = ISensor::WRONG;
    bool hasFailed = true;
  };

  // The record of that type; null where there is none.
  ISensorData* get(ISensorData::Type type);
  // Replaces these results, which nobody has read yet, by newer ones. The message and the gyro's rotation are
  // carried over.
  void replaceBy(FusionResults newer);

  std::optional<GPS_Data> gps;
  std::optional<Position_Data> position;
  std::optional<Altitude_Data> altitude;
  std::optional<GroundSpeed_Data> groundSpeed;
  std::optional<VerticalSpeed_Data> verticalSpeed;
  std::optional<Attitude_Data> attitude;
  std::optional<Heading_Data> heading;
  std::optional<Acceleration_Data> acceleration;
  std::optional<TurnRate_Data> turnRate;
  std::optional<Pressure_Data> pressure;
  std::optional<Temperature_Data> temperature;
  Raw_Data raw;
  std::array<Quality, ISensorData::TYPE_COUNT> qualities;

  double time = 0;  // of the pass
  FusionMessage message;
  bool isFixReliable = false, areAllConnected = true;
  ReadingSums sums;
};
