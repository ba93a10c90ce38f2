/*
 * Collects what the sensors know of the own movement and lets `isTaxiing` judge it; a value that
 * no sensor delivers is not assigned.
 */
#include "terrain/OwnTaxiing.h"

#include "core/warnings/Taxiing.h"
#include "sensors/SensorManager.h"
#include "sensors/data/AirSpeed_Data.h"
#include "sensors/data/Altitude_Data.h"
#include "sensors/data/GroundSpeed_Data.h"
#include "terrain/TerrainManager.h"

bool isOwnAircraftTaxiing(const SensorManager& sensors, const TerrainManager* terrain) {
  OwnMovement own;
  if (const auto* speed = sensors.getData<GroundSpeed_Data>(ISensorData::GROUND_SPEED))
    own.groundSpeedKnots = speed->groundSpeedKnots;
  if (const auto* speed = sensors.getData<AirSpeed_Data>(ISensorData::AIR_SPEED))
    own.airSpeedKnots = speed->airSpeedKnots;
  const auto* altitude = sensors.getData<Altitude_Data>(ISensorData::ALTITUDE);
  const std::optional<float> ground = terrain ? terrain->getCurrentElevation() : std::nullopt;
  // Needs both heights: an altitude of 310 m over ground at 300 m gives 10.
  if (altitude && ground) own.metresAboveGround = altitude->altitudeMetres - *ground;
  return isTaxiing(own);
}
