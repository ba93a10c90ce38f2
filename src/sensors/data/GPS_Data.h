#pragma once

#include <cstdint>
#include <string>

#include "sensors/data/FixedSizeRecord.h"

// One satellite fix, as receivers tell it. The flags at the end say which of its values hold.
class GPS_Data : public FixedSizeRecord<GPS_Data, 128> {
 public:
  Type getType() const override { return GPS; }
  bool isPlausible() override;
  void print() const override;
  std::string toString() const;
  // Degrees and minutes with the letter of the hemisphere: 48° 30' N.
  std::wstring calcLatitudeString() const;
  std::wstring calcLongitudeString() const;
  auto fields() {
    return std::tie(hours, minutes, seconds, milliseconds, timeStamp, latitude, longitude, fixQuality,
                    satellites, altitudeMetres, fixType, pdop, hdop, vdop, status, day, month, year,
                    groundSpeedKnots, groundTrack, magneticVariation, timeAvailable, positionAvailable,
                    altitudeAvailable, dopAvailable, dateAvailable, speedAvailable, groundTrackAvailable,
                    magneticVariationAvailable);
  }

  std::int32_t hours = -1, minutes = -1, seconds = -1, milliseconds = -1;  // UTC
  std::uint32_t timeStamp = 0;
  double latitude = -1, longitude = -1;  // degrees
  std::int32_t fixQuality = 0;           // as in the NMEA sentence GGA
  std::int32_t satellites = -1;
  double altitudeMetres = -1;  // above mean sea level
  std::int32_t fixType = 1;    // as in the NMEA sentence GSA: 1 is no fix
  double pdop = -1, hdop = -1, vdop = -1;
  std::int32_t status = 0;  // 1 when position, speed and track are valid
  std::int32_t day = -1, month = -1, year = -1;
  double groundSpeedKnots = -1;
  double groundTrack = -1;  // degrees true
  double magneticVariation = -9999;
  bool timeAvailable = false;
  bool positionAvailable = false;
  bool altitudeAvailable = false;
  bool dopAvailable = false;
  bool dateAvailable = false;
  bool speedAvailable = false;
  bool groundTrackAvailable = false;
  bool magneticVariationAvailable = false;
};
