/*
 * Feeds the characters of a serial line to the NMEA parser and, whenever doStep() reports success,
 * writes the fix and the single records made from it. judge() gives each kind of value its own
 * level, and offer() writes a record or withdraws it by that level. followSlopes() has to run
 * before climb and turn are offered, or these would lack the newest sample.
 */
#include "devices/serial/ComGPSReceiver.h"

#include <cmath>

#include "core/math/Angles.h"
#include "devices/FlightRecords.h"

namespace {

constexpr double secondsPerDay = 86400;

// How far each part of a fix can be trusted.
struct FixLevels {
  ISensor::WarningLevel whole, track, altitude, position, speed;
};

// The levels build on each other, and a good track asks for more than four satellites. With all
// flags set, fixType 3, 50 knots and exactly four satellites, the position is GOOD, but track,
// altitude and the whole fix are only UNRELIABLE.
FixLevels judge(const GPS_Data& fix) {
  const auto level = [](bool isUsable, bool isGood) {
    return !isUsable ? ISensor::WRONG : isGood ? ISensor::GOOD : ISensor::UNRELIABLE;
  };
  constexpr int satellitesFor3D = 4;
  constexpr double knotsForATrueTrack = 10;
  const bool hasFix = fix.fixQuality != 0 && fix.status != 0 && fix.fixType != 1 && fix.positionAvailable;
  const bool is3D = hasFix && fix.fixType >= 3 && fix.satellites >= satellitesFor3D;
  const bool isPrecise = is3D && fix.dopAvailable;
  const bool hasTrack = hasFix && fix.groundTrackAvailable;
  const bool isTrackGood = hasTrack && fix.satellites > satellitesFor3D &&
                           fix.groundSpeedKnots >= knotsForATrueTrack && fix.altitudeAvailable;
  return {.whole = level(hasTrack, isTrackGood && isPrecise),
          .track = level(hasTrack, isTrackGood),
          .altitude = level(is3D && fix.altitudeAvailable, isTrackGood && isPrecise),
          .position = level(hasFix, isPrecise),
          .speed = level(hasFix && fix.speedAvailable, isPrecise)};
}

}  // namespace

template <class Record>
void ComGPSReceiver::offer(const Record& record, WarningLevel level) {
  // Withdrawn rather than skipped: an earlier value would otherwise last until its end of life.
  if (level == WRONG)
    records.withdraw(record.getType());
  else
    records.put(record, getEndOfLife(), level);
}

template <class Record>
void ComGPSReceiver::offer(const Slope& slope, WarningLevel level) {
  // Without a slope the default result only serves to build a record, which WRONG then withdraws.
  // The time runs on past midnight, so it is brought back to a time of day: 86401.5 s becomes a
  // stamp of 1500 ms.
  const auto [perSecond, time] = slope.get().value_or(Slope::Result());
  offer(Record(perSecond, std::lround(std::fmod(time, secondsPerDay) * 1000)), slope.get() ? level : WRONG);
}

bool ComGPSReceiver::take(char character) {
  if (!parser.doStep(character)) return false;
  const GPS_Data& fix = parser.getGPSData();
  const FixLevels levels = judge(fix);
  followSlopes(fix);
  records.put(fix, getEndOfLife(), levels.whole);  // its flags say what holds
  offer(Position_Data(Angle0to360(fix.longitude), fix.latitude, fix.timeStamp), levels.position);
  offer(Altitude_Data(fix.altitudeMetres, fix.timeStamp), levels.altitude);
  offer(Heading_Data(fix.groundTrack, fix.timeStamp), levels.track);
  offer(GroundSpeed_Data(fix.groundSpeedKnots, fix.timeStamp), levels.speed);
  offer<VerticalSpeed_Data>(climb, levels.altitude);
  offer<TurnRate_Data>(turn, levels.track);
  return true;
}

// Altitude and track each go with the time of the sentence that brings them: the other sentences only repeat
// the last value.
void ComGPSReceiver::followSlopes(const GPS_Data& fix) {
  if (!fix.timeAvailable) return;
  const double timeOfDay = fix.timeStamp / 1000.0;
  // Picks the day that brings the new time closest to the last one. After 86399 s, a time of day
  // of 1 s gives 86398 / 86400, rounded to one day, hence 86401 s. A first fix at 80000 s would
  // give day -1, which the lower limit of 0 prevents.
  const double days = std::max(0.0, std::round((fixTime - timeOfDay) / secondsPerDay));
  fixTime = days * secondsPerDay + timeOfDay;
  const NMEA_Parser::Kind kind = parser.getLastKind();
  if (kind == NMEA_Parser::GGA && fix.fixQuality != 0 && fix.altitudeAvailable)
    climb.add(fix.altitudeMetres, fixTime);
  if (kind == NMEA_Parser::RMC && fix.groundTrackAvailable) turn.add(fix.groundTrack, fixTime);
}
