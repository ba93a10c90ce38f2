#pragma once

#include "core/SeldomLog.h"
#include "devices/serial/SerialSensorFactory.h"
#include "protocols/nmea/LevilOutputParser.h"

// An attitude unit that sends "$RPYL" sentences. They have no checksum, so no data from it is ever called
// good.
class LevilSensor : public SerialSensor {
 public:
  static constexpr char kindName[] = "3rd party LevilSensor (RS232)";
  static constexpr wchar_t usualDevice[] = L"/dev/ttyACM0";
  static constexpr ISensorData::Type supportedTypes[] = {ATTITUDE, ACCELERATION, HEADING, TURN_RATE};

  LevilSensor(ICommonAppContext& context, const SerialSettings& settings)
      : SerialSensor(context, supportedTypes, settings) {}
  std::string getName() const override { return "LevilSensor at: " + settings.device; }
  std::string getSensorDetails() const override;

 private:
  bool take(char character) override;

  LevilOutputParser parser;
  SeldomLog faultLog;
};

using LevilSensorFactory = SerialSensorFactory<LevilSensor>;
