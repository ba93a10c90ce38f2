#pragma once

#include "devices/Slope.h"
#include "devices/serial/SerialSensorFactory.h"
#include "protocols/nmea/NMEA_Parser.h"

// A satellite receiver that speaks NMEA. Its records carry the fix's time of day as their time stamp.
class ComGPSReceiver : public SerialSensor {
 public:
  static constexpr char kindName[] = "GPSReceiver (RS232)";
  static constexpr wchar_t usualDevice[] = L"/dev/ttyUSB0";
  static constexpr ISensorData::Type supportedTypes[] = {GPS,          HEADING,   ALTITUDE,      POSITION,
                                                         GROUND_SPEED, TURN_RATE, VERTICAL_SPEED};

  ComGPSReceiver(ICommonAppContext& context, const SerialSettings& settings)
      : SerialSensor(context, supportedTypes, settings) {}
  std::string getName() const override { return "ComGPSReceiver at: " + settings.device; }

 private:
  bool take(char character) override;
  void followSlopes(const GPS_Data& fix);
  template <class Record>
  void offer(const Record& record, WarningLevel level);
  template <class Record>
  void offer(const Slope& slope, WarningLevel level);

  NMEA_Parser parser{NMEA_Parser::NMEA_ANY, 5000};
  Slope climb{Slope::PLAIN, 0.001}, turn{Slope::ANGLE, 0.001};
  double fixTime = 0;  // seconds since the midnight before the first fix
};

using ComGPSReceiverFactory = SerialSensorFactory<ComGPSReceiver>;
