/*
 * Collects the state of the flight at one moment from the sensors, the terrain, the aircraft and
 * the flight plan. FlightSnapshot::take starts with the sensors, because the terrain is consulted
 * only for a known position. Small helpers read the single records and leave a value empty when
 * its record is missing, so that users can tell an unknown value from a zero.
 */
#include "map3d/FlightSnapshot.h"

#include <cmath>

#include "aircraft/AircraftManager.h"
#include "chart/elements/IChartElement.h"
#include "core/math/Angles.h"
#include "panels/IPanelContext.h"
#include "panels/dials/Readings.h"
#include "procedures/ProcedureManager.h"
#include "sensors/SensorManager.h"
#include "sensors/data/Acceleration_Data.h"
#include "sensors/data/AirSpeed_Data.h"
#include "sensors/data/Altitude_Data.h"
#include "sensors/data/AngleOfAttack_Data.h"
#include "sensors/data/Attitude_Data.h"
#include "sensors/data/ExtendedHeading_Data.h"
#include "sensors/data/GroundSpeed_Data.h"
#include "sensors/data/LandingBeam_Data.h"
#include "sensors/data/TurnRate_Data.h"
#include "terrain/OwnTaxiing.h"
#include "terrain/TerrainManager.h"

namespace {

using Number = FlightSnapshot::Number;
using enum ISensorData::Type;

// NaN and infinity become an empty value here, so they don't get into later calculations.
Number ifFinite(double value) { return std::isfinite(value) ? Number(value) : std::nullopt; }

// The pointer to a member picks the number, so one function serves many records. `type` and
// `Record` must belong together.
template <class Record, class Value>
Number read(const SensorManager& sensors, ISensorData::Type type, Value Record::*value) {
  const Record* data = sensors.getData<Record>(type);
  return data ? ifFinite(data->*value) : std::nullopt;
}

// An air speed of 0 without a time stamp has never been measured.
Number readAirSpeed(const SensorManager& sensors) {
  // A speed of 0 with a time stamp is kept, since an aircraft that stands still measures just
  // that.
  const auto* data = sensors.getData<AirSpeed_Data>(AIR_SPEED);
  return data && (data->airSpeedKnots != 0 || data->timeStamp != 0) ? Number(data->airSpeedKnots)
                                                                    : std::nullopt;
}

// Gives the angle as a share of the largest one: 8 of 16 is 0.5. A largest angle of 0 gives no
// value, which also avoids a division by zero.
Number readAngleOfAttack(const SensorManager& sensors) {
  const auto* data = sensors.getData<AngleOfAttack_Data>(ANGLE_OF_ATTACK);
  return data && data->maxAngle > 0 ? ifFinite(data->angleOfAttack / data->maxAngle) : std::nullopt;
}

Number readBeam(const SensorManager& sensors, ISensorData::Type type) {
  constexpr double silence = 1e-5, gainAt90Hz = 1.24;  // the receiver amplifies the lower tone more
  const auto* data = sensors.getData<LandingBeam_Data>(type);
  // The negated comparison also catches NaN, which `< silence` would let through. It also keeps
  // the division below from becoming 0 / 0.
  if (!data || !(data->amplitude90Hz + data->amplitude150Hz >= silence)) return std::nullopt;
  const double low = data->amplitude90Hz / gainAt90Hz;
  // The result runs from -1, only the 150 Hz tone, to 1, only the 90 Hz tone. Amplitudes of 1.24
  // and 1 are equal after the correction and give 0; 3.72 and 1 give 2 * 3 / 4 - 1 = 0.5.
  return ifFinite(2 * low / (low + data->amplitude150Hz) - 1);
}

// Some devices send pitch and bank without a heading. Then another sensor's heading is used.
Matrix3x3 turnTo(Number heading, const Matrix3x3& attitude) {
  // The attitude's own heading is taken out before the chosen one is put in, since otherwise the
  // two would add up. Without any heading the matrix stays as it was sent.
  return heading ? createYawMatrix(*heading / degreesPerRadian) * removeHeadingFromMatrix(attitude)
                 : attitude;
}

// Without an attitude the horizon is unknown. The one exception is for receivers that have never sent an
// attitude: their pilots get a level view. A receiver that stops sending it doesn't count as such.
FlightSnapshot::Horizon judgeHorizon(const FlightSnapshot& flight, const SensorManager& sensors) {
  if (flight.attitude) return FlightSnapshot::MEASURED;
  return flight.isLocated() && !sensors.hasEverToldAttitude() ? FlightSnapshot::ASSUMED_LEVEL
                                                              : FlightSnapshot::UNKNOWN;
}

void readSensors(FlightSnapshot& flight, const SensorManager& sensors) {
  flight.position = sensors.getPosition();
  // The heading must be read before the attitude, which is turned to it.
  flight.heading = sensors.getHeadingOrTrack();
  if (const auto* data = sensors.getData<Attitude_Data>(ATTITUDE))
    flight.attitude = turnTo(flight.heading, data->attitude);
  flight.trueHeading = read(sensors, EXTENDED_HEADING, &ExtendedHeading_Data::trueHeading);
  flight.magneticHeading = read(sensors, EXTENDED_HEADING, &ExtendedHeading_Data::magneticHeading);
  flight.altitudeMetres = read(sensors, ALTITUDE, &Altitude_Data::altitudeMetres);
  flight.indicatedAltitudeMetres = sensors.getIndicatedAltitude();
  flight.airSpeedKnots = readAirSpeed(sensors);
  flight.groundSpeedKnots = read(sensors, GROUND_SPEED, &GroundSpeed_Data::groundSpeedKnots);
  flight.verticalSpeedMetresPerSecond = sensors.getFilteredVerticalSpeed();
  flight.turnRate = read(sensors, TURN_RATE, &TurnRate_Data::turnRate);
  if (const auto* data = sensors.getData<Acceleration_Data>(ACCELERATION))
    flight.slip = getLateralShare(*data);
  flight.angleOfAttack = readAngleOfAttack(sensors);
  flight.localizer = readBeam(sensors, LOCALIZER);
  flight.glideSlope = readBeam(sensors, GLIDESLOPE);
  flight.altimeterSetting = sensors.getAltimeterSetting();
  flight.warning = sensors.getDefaultSensorsWarningLevel();
  // The horizon is judged last, because it depends on fields filled above.
  flight.horizon = judgeHorizon(flight, sensors);
}

std::optional<FlightSnapshot::Target> readTarget(IPanelContext& context) {
  // The current procedure is read without a test for null. That there is no leg is told by its
  // type instead.
  const IProcedure& leg = *context.getProcedureManager().getCurrentProcedure();
  if (leg.getType() == IProcedure::NULL_PROCEDURE) return std::nullopt;
  // A leg may have no chart element. Then the label is empty, but bearing, length and time are
  // still given.
  const IChartElement* element = leg.getLocationElement(context.getChart());
  return FlightSnapshot::Target{element ? element->getIndicatedLabel(false, &context.getUnitConverter()) : "",
                                leg.getBearing(), leg.getLength(), leg.getETE()};
}

}  // namespace

FlightSnapshot FlightSnapshot::take(IPanelContext& context) {
  FlightSnapshot flight;
  readSensors(flight, context.getSensorManager());
  if (const TerrainManager* terrain = context.getTerrainManager(); terrain && flight.position) {
    flight.groundElevationMetres = terrain->getCurrentElevation();
    // This points to the terrain manager's own mesh and copies nothing, so the snapshot must not
    // be used after that mesh is gone.
    flight.nearGround = &terrain->getActiveMesh();
  }
  flight.isTaxiing = isOwnAircraftTaxiing(context.getSensorManager(), context.getTerrainManager());
  // The speeds are matched by position, so their order must be that of the fields in `speeds`.
  // Without a current aircraft they keep their initial values.
  if (const Aircraft* own = context.getAircraftManager().getCurrentAircraft())
    flight.speeds = {own->vso, own->vs, own->vfe, own->vno, own->vne, own->vsse};
  flight.target = readTarget(context);
  return flight;
}
