/*
 * Chooses for each kind of flight data the best fresh message, converts its units and axes, and
 * writes a record that carries the message's arrival time and end of life. The steps of `update`
 * depend on their order. Headings come first, because the attitude takes over their value and
 * warning level. The satellite record of a Levil device is put together from position, altitude
 * and speed records, so it follows them. Last comes the check for records that this run left
 * unwritten, which relies on the message type remembered for each record.
 */
#include "devices/gdl90/GDL90Derivation.h"

#include <algorithm>
#include <cmath>

#include "core/math/Angles.h"
#include "core/math/Geoid.h"
#include "core/math/Pressure.h"
#include "core/units/UnitConverter.h"
#include "devices/DeviceInput.h"
#include "devices/FlightRecords.h"
#include "protocols/gdl90/StandardMessages.h"
#include "protocols/gdl90/TalosMessages.h"
#include "protocols/gdl90/VendorMessages.h"
#include "sensors/data/AngleOfAttack_Data.h"
#include "sensors/data/ExtendedHeading_Data.h"

using enum ISensorData::Type;

// Sets what both satellite sources share. The fix type is 3 even without a fix, so whether the
// values count is told by the quality, the status and the availability flags, which all follow
// `hasFix`.
static GPS_Data createFix(bool hasFix, int satellites) {
  GPS_Data fix;
  fix.satellites = satellites;
  fix.fixQuality = fix.status = hasFix;
  fix.fixType = 3;
  fix.pdop = fix.hdop = fix.vdop = 0;
  fix.day = 0;
  fix.positionAvailable = fix.altitudeAvailable = fix.speedAvailable = fix.groundTrackAvailable = hasFix;
  return fix;
}

// Takes the smaller of the two angles that is not negative, so that the warning comes early rather
// than late. Clean 15 and dirty 12 give 12; clean 15 and dirty -1 give 15; two negative ones give
// the usual 17.
static float getStallAngle(const TalosAoAMessage& message) {
  constexpr float usualDegrees = 17;
  const auto [lower, higher] = std::minmax(message.cleanAoA, message.dirtyAoA);
  return lower >= 0 ? lower : higher >= 0 ? higher : usualDegrees;
}

template <class Message>
const Message* GDL90Derivation::get() const {
  // The cast holds because the store keeps each message in the entry of its own type, and
  // `Message::type` picks that entry.
  const auto* message =
      static_cast<const Message*>(messages.getFreshMessage(Message::type, records.getTime()));
  // Decided at compile time, because the test of `valid` is meant only for the classes derived
  // from `TalosMessage`. An invalid message counts as none, so callers go on to their next source.
  if constexpr (std::is_base_of_v<TalosMessage, Message>)
    if (message && !message->valid) return nullptr;
  return message;
}

// Null for a Talos device, which has better messages for all that this one tells.
const OwnShipGDL90Message* GDL90Derivation::getTrustedOwnShip() const {
  return flavor == GDL90Flavor::TALOS ? nullptr : get<OwnShipGDL90Message>();
}

// Adds the demand for a fix to those of `get`. Callers that also want the data sent without a fix
// ask `get` directly.
const TalosGPSMessage* GDL90Derivation::getTalosFix() const {
  const auto* message = get<TalosGPSMessage>();
  return message && message->hasFix ? message : nullptr;
}

template <class Record>
void GDL90Derivation::write(const IGDL90Message& source, const Record& record, ISensor::WarningLevel level) {
  // Remembered beyond this run: `markUnwrittenTypes` uses it to find out which message a missing
  // value should have come from.
  sources[record.getType()] = source.getType();
  // Every datagram derives all records anew, but a value is no newer than its message.
  records.put(record, messages.getEndOfLife(source.getType()), level).timeStamp =
      DeviceRecords::toTimeStamp(messages.getArrival(source.getType()));
}

void GDL90Derivation::update() {
  // Found once and shared, so that the headings and the Levil fix work with the same track.
  const Directions directions = findDirections();
  deriveHeadings(directions);
  deriveAttitude();
  deriveTurnRate();
  deriveAcceleration();
  deriveAirSpeed();
  deriveVerticalSpeed();
  derivePressures();
  deriveAltitude();
  deriveTemperature();
  deriveAngleOfAttack();
  derivePositionAndSpeed();
  deriveTalosFix();
  deriveLevilFix(directions[TRACK]);
  markUnwrittenTypes();
}

// Lowers the level of each record that had a source once but got no value in this run. A type that
// was never written has no source and is left alone.
void GDL90Derivation::markUnwrittenTypes() {
  for (int number = 0; number < TYPE_COUNT; ++number) {
    const auto type = ISensorData::Type(number);
    if (!sources[type] || records.isUpdated(type)) continue;
    // Attitude and heading drop straight to the worst level, the others only to unreliable.
    records.degrade(type, type == ATTITUDE || type == HEADING ? ISensor::WRONG : ISensor::UNRELIABLE);
    // A message that is only late may still come; a fresh one without the value says that there is none.
    if (messages.getFreshMessage(*sources[type], records.getTime())) records.withdraw(type);
  }
}

// ---- attitude ----

GDL90Derivation::Directions GDL90Derivation::findDirections() const {
  Directions found;
  const auto offer = [&](DirectionKind kind, double degrees, const IGDL90Message* source) {
    // The first offer of a kind wins, so the order of the calls below ranks the messages. With a
    // track of 90 from the Talos fix, a later one of 92 from the own ship message is ignored.
    if (!found[kind]) found[kind] = {Angle0to360(degrees), source};
  };
  // The Stratux heading is considered only when there is no Talos fix.
  if (const auto* fix = getTalosFix())
    offer(TRACK, fix->groundtrack, fix);
  else if (const auto* stratux = get<StratuxAHRSMessage>(); stratux && stratux->heading)
    offer(TRUE_HEADING, *stratux->heading, stratux);
  if (const auto* ahrs = get<FFAHRSMessage>(); ahrs && ahrs->heading)
    offer(ahrs->isTrueHeading ? TRUE_HEADING : MAGNETIC_HEADING, *ahrs->heading, ahrs);
  if (const auto* own = getTrustedOwnShip()) {
    if (own->trackKind == own->TRUE_TRACK) offer(TRACK, own->trackDegrees, own);
    if (own->trackKind == own->TRUE_HEADING) offer(TRUE_HEADING, own->trackDegrees, own);
    if (own->trackKind == own->MAGNETIC_HEADING) offer(MAGNETIC_HEADING, own->trackDegrees, own);
  }
  return found;
}

void GDL90Derivation::deriveHeadings(const Directions& directions) {
  // The array is in order of preference, so the first filled place is the best direction. A track
  // of 90 beside a magnetic heading of 85 gives a heading record of 90.
  const auto best = std::ranges::find_if(directions, &std::optional<Direction>::has_value);
  // `lastHeading` keeps its old value here, and the attitude is still built with it.
  if (best == directions.end()) return;
  const int kind = int(best - directions.begin());
  const IGDL90Message& source = *(*best)->source;
  lastHeading = (*best)->degrees;
  // A magnetic heading differs from a true one by the local variation, hence the lower level.
  write(source, Heading_Data(lastHeading, 0), kind == MAGNETIC_HEADING ? ISensor::UNRELIABLE : ISensor::GOOD);
  // Where the receiver measures the turn rate, `deriveTurnRate` then replaces this one.
  if (const auto rate = turn.update(lastHeading, kind, messages.getArrival(source.getType())))
    write(source, TurnRate_Data(*rate, 0));

  // Only real headings go into this record. A track is left out, since wind makes it differ from
  // where the nose points.
  const auto &geographic = directions[TRUE_HEADING], &magnetic = directions[MAGNETIC_HEADING];
  if (!geographic && !magnetic) return;
  ExtendedHeading_Data both;
  if (geographic) both.trueHeading = float(geographic->degrees);
  if (magnetic) both.magneticHeading = float(magnetic->degrees);
  // One record can name only one source, so its times follow the true heading's message when both
  // are there.
  write(*(geographic ? geographic : magnetic)->source, both);
}

// Without a heading the horizon is still true: the record is written, with the heading's level.
void GDL90Derivation::deriveAttitude() {
  const auto writeFrom = [this](const auto& ahrs) {
    // Half an attitude is no use: without both angles nothing is written, and an older record is
    // left to `markUnwrittenTypes`.
    if (!ahrs.roll || !ahrs.pitch) return;
    // The offsets are subtracted: a measured pitch of 5 with an offset of 2 shows as 3.
    const Matrix3x3 attitude = createAttitude(lastHeading, *ahrs.pitch - calibration.pitchOffset,
                                              *ahrs.roll - calibration.rollOffset);
    write(ahrs, Attitude_Data(attitude),
          records.isUpdated(HEADING) ? records.getLevel(HEADING) : ISensor::WRONG);
  };
  if (const auto* stratux = get<StratuxAHRSMessage>())
    writeFrom(*stratux);
  else if (const auto* ahrs = get<FFAHRSMessage>())
    writeFrom(*ahrs);
}

// Runs after `deriveHeadings`, so that a measured rate overwrites the one worked out from
// headings. The gyro's radians become degrees and change sign: -0.05 gives about +2.9 degrees per
// second before smoothing.
void GDL90Derivation::deriveTurnRate() {
  if (const auto* gyro = get<TalosGyroMessage>())
    write(*gyro, TurnRate_Data(gyroTurnRate.add(-gyro->gyroZ * degreesPerRadian, records.getTime()), 0));
  else if (const auto* stratux = get<StratuxAHRSMessage>(); stratux && stratux->yawRate)
    write(*stratux, TurnRate_Data(*stratux->yawRate, 0));
}

void GDL90Derivation::deriveAcceleration() {
  if (const auto* talos = get<TalosAccMessage>()) {
    // Turns the device's axes into those of the record: X comes from Y, Y from Z and Z from X, two
    // of them with the sign changed.
    const auto calmed = acceleration.add({-talos->accY, talos->accZ, -talos->accX}, records.getTime());
    write(*talos, Acceleration_Data(calmed.X, calmed.Y, calmed.Z));
  } else if (const auto* stratux = get<StratuxAHRSMessage>();
             stratux && stratux->gLoad && stratux->slipSkid) {
    // The load changes its sign, so a load of 1 becomes -1 on the Y axis. The third axis isn't
    // told and stays zero.
    write(*stratux, Acceleration_Data(*stratux->slipSkid, -*stratux->gLoad, 0));
  }
}

// ---- air data ----

void GDL90Derivation::deriveAirSpeed() {
  // Talos sends metres per second: 51.4 become about 100 knots. The last choice is an AHRS
  // message, whose true airspeed stands in when it has no indicated one.
  if (const auto* talos = get<TalosPressureMessage>())
    write(*talos, AirSpeed_Data(talos->airspeedMetresPerSecond / units::metresPerSecondPerKnot, 0));
  else if (const auto* stratux = get<StratuxAHRSMessage>(); stratux && stratux->indicatedAirspeed)
    write(*stratux, AirSpeed_Data(*stratux->indicatedAirspeed, 0));
  else if (const auto* ahrs = get<FFAHRSMessage>(); ahrs && (ahrs->indicatedAirspeed || ahrs->trueAirspeed))
    write(*ahrs, AirSpeed_Data(ahrs->indicatedAirspeed ? *ahrs->indicatedAirspeed : *ahrs->trueAirspeed, 0));
}

void GDL90Derivation::deriveVerticalSpeed() {
  const auto offer = [this](const IGDL90Message& source, const std::optional<double>& speed) {
    // Writes only if this run has no vertical speed yet, which makes the own ship message below a
    // fallback. It steps in, for example, while a Stratux message lacks the value.
    if (speed && !records.isUpdated(VERTICAL_SPEED)) write(source, VerticalSpeed_Data(*speed, 0));
  };
  // The climb has to be worked out from successive static pressures, so the first one gives no
  // speed yet.
  if (const auto* talos = get<TalosPressureMessage>())
    offer(*talos, climb.update(talos->staticPressure, records.getTime()));
  else if (const auto* stratux = get<StratuxAHRSMessage>())
    offer(*stratux, stratux->verticalSpeed);
  if (const auto* own = getTrustedOwnShip()) offer(*own, own->verticalSpeedMetresPerSecond);
}

// The first two sources tell a pressure altitude, which is turned back into the pressure that
// belongs to it in the standard atmosphere. An altitude of 0 gives the standard pressure itself.
void GDL90Derivation::derivePressures() {
  const auto writeInside = [this](const IGDL90Message& source, double altitude) {
    write(source, Pressure_Data(calcPressureFromAltitude(altitude, units::standardPressure), true, 0));
  };
  if (const auto* stratux = get<StratuxAHRSMessage>(); stratux && stratux->pressureAltitudeMetres)
    writeInside(*stratux, *stratux->pressureAltitudeMetres);
  else if (const auto* own = getTrustedOwnShip(); own && own->pressureAltitudeMetres)
    writeInside(*own, *own->pressureAltitudeMetres);
  // Not an alternative to the above: static pressure is marked as outside pressure, so both kinds
  // can be written in one run.
  if (const auto* talos = get<TalosPressureMessage>())
    write(*talos, Pressure_Data(talos->staticPressure, false, 0));
}

// Levil tells Fahrenheit, and the record holds Celsius: 50 becomes (50 - 32) / 1.8 = 10.
void GDL90Derivation::deriveTemperature() {
  if (const auto* talos = get<TalosTemperatureMessage>())
    write(*talos, Temperature_Data(talos->temperature, false, 0));
  else if (const auto* levil = get<LevilAoAMessage>(); levil && levil->outsideTemp)
    write(*levil, Temperature_Data((*levil->outsideTemp - 32) / 1.8, false, 0));
}

// The two devices use different scales, so each record carries its unit and its limit: 1 for
// Levil's parts, and the stall angle in degrees for Talos.
void GDL90Derivation::deriveAngleOfAttack() {
  if (const auto* levil = get<LevilAoAMessage>(); levil && levil->aoa)
    write(*levil, AngleOfAttack_Data(float(*levil->aoa), 1, AngleOfAttack_Data::PARTS, 0));
  else if (const auto* talos = get<TalosAoAMessage>())
    write(*talos, AngleOfAttack_Data(talos->AoA, getStallAngle(*talos), AngleOfAttack_Data::DEGREES, 0));
}

// ---- satellite data ----

void GDL90Derivation::deriveAltitude() {
  constexpr double levilHasNone = 6240.78;  // metres: 0xFFF steps
  const auto* told = get<OwnShipGeoAltGDL90Message>();
  // The tolerance absorbs rounding but is far below one step of 1.524 metres, so the neighbouring
  // altitudes still pass.
  if (!told || (flavor == GDL90Flavor::LEVIL && std::abs(told->altitudeMetres - levilHasNone) <= 0.1)) return;

  const auto* identity = get<FFIdMessage>();
  // With AUTO the receiver's identity message decides. As long as none is fresh, the altitude is
  // taken as height above the ellipsoid.
  const bool isAboveSea = calibration.altitudeInterpretation == GDL90Calibration::AUTO
                              ? identity && identity->isOwnShipMSLAltitude
                              : calibration.altitudeInterpretation == GDL90Calibration::MSL;
  double altitude = told->altitudeMetres;
  // The geoid's height depends on the place, so the conversion needs a position; without one the
  // altitude is written as told. The position is only looked up here, so even a Talos device's own
  // ship message will do.
  if (const auto* own = get<OwnShipGDL90Message>(); !isAboveSea && own && own->pos)
    altitude = calcMSLFromWGS84Ellipsoid(altitude, own->pos->longitude, own->pos->latitude);
  write(*told, Altitude_Data(altitude, 0));
}

void GDL90Derivation::derivePositionAndSpeed() {
  if (const auto* fix = getTalosFix()) {
    write(*fix, Position_Data(Angle0to360(fix->longitude), fix->latitude, 0));
    write(*fix, GroundSpeed_Data(fix->groundspeedMetresPerSecond / units::metresPerSecondPerKnot, 0));
  } else if (const auto* own = getTrustedOwnShip()) {
    // Receivers without a fix fill in two zeros. One alone is the equator or the prime meridian.
    if (own->pos && (own->pos->longitude != 0 || own->pos->latitude != 0))
      write(*own, Position_Data(Angle0to360(own->pos->longitude), own->pos->latitude, 0));
    if (own->groundSpeedKnots) write(*own, GroundSpeed_Data(*own->groundSpeedKnots, 0));
  }
}

void GDL90Derivation::deriveTalosFix() {
  // Taken without asking for a fix, so that the satellite count is shown while the receiver is
  // still searching.
  const auto* told = get<TalosGPSMessage>();
  if (!told) return;
  GPS_Data fix = createFix(told->hasFix, told->numberOfSatellites);
  fix.latitude = told->latitude;
  fix.longitude = told->longitude;
  fix.altitudeMetres = told->altitudeMetres;
  fix.groundSpeedKnots = told->groundspeedMetresPerSecond / units::metresPerSecondPerKnot;
  fix.groundTrack = told->groundtrack;
  fix.hours = told->hours;
  fix.minutes = told->minutes;
  fix.seconds = told->seconds;
  fix.milliseconds = told->milliseconds;
  // Independent of the fix flags, because the message says separately whether its time is valid.
  fix.timeAvailable = told->timeValid;
  write(*told, fix);
}

// A Levil device tells only how many satellites it sees: the rest is what the other records hold.
void GDL90Derivation::deriveLevilFix(const std::optional<Direction>& track) {
  const auto* status = get<LevilGPSStatus>();
  // The position must have been written in this very run, which is why `derivePositionAndSpeed`
  // has to come first.
  if (!status || !records.isUpdated(POSITION)) return;
  const auto* position = static_cast<const Position_Data*>(records.get(POSITION));
  const auto* altitude = records.getLiving<Altitude_Data>(ALTITUDE);
  const auto* speed = records.getLiving<GroundSpeed_Data>(GROUND_SPEED);
  // The message has no fix flag that is used here, so a known track stands for the fix.
  GPS_Data fix = createFix(track.has_value(), status->numSats);
  fix.latitude = position->latitude;
  fix.longitude = position->longitude;
  fix.groundTrack = track ? track->degrees : 0;
  if (altitude) fix.altitudeMetres = altitude->altitudeMetres;
  if (speed) fix.groundSpeedKnots = speed->groundSpeedKnots;
  // Narrows what `createFix` set: with a track but no living altitude record, only the altitude is
  // marked as missing.
  fix.altitudeAvailable = track && altitude;
  fix.speedAvailable = track && speed;
  write(*status, fix);
}
