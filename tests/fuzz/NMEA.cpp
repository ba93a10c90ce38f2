#include "devices/serial/ComGPSReceiver.h"
#include "devices/serial/LevilSensor.h"
#include "fuzz/driver/Receiver.h"
#include "protocols/vuzaza/VuzAzaParser.h"
#include "support/NMEASentence.h"
#include "support/Sensors.h"
#include "support/SerialDevice.h"

static const std::string fixes =
    joinPieces({"GPGSA,A,3,01,02,03,04,05,06,,,,,,,1.8,1.0,1.5",
                "GPRMC,120000.00,A,4800.000,N,00900.000,E,100.0,90.0,261226,,",
                "GPGGA,120000.00,4800.000,N,00900.000,E,1,06,1.0,900.0,M,48.0,M,,"});
static const std::string attitude = "$RPYL,100,50,900,0,30,1000,0,0\r\n";

// Each piece of the input gets a checksum here. A piece that begins with a "$" is sent unchanged.
static std::string toLine(std::string_view piece) {
  return piece.starts_with('$') ? std::string(piece) : nmeaSentence(std::string(piece));
}

template <class Sensor, const std::string& sense>
static void feed(std::string_view input) {
  constexpr std::size_t fitsIntoTheLine = 2000;
  static TestSensorContext context;
  static SerialDevice device;
  Sensor sensor(context, {.device = device.getPath(), .bufferSize = 2 * fitsIntoTheLine});
  feedSensor(sensor, input, sense,
             [](std::string_view piece) { device.send(toLine(piece.substr(0, fitsIntoTheLine))); });
}

// The autopilot's connection is read by a thread of its own, so its parsers get the input directly.
static void feedAutopilot(std::string_view input) {
  NMEA_Parser parser(NMEA_Parser::NMEA_VERSION(input.size() % (NMEA_Parser::NMEA_ANY + 1)), 0);
  VuzAzaParser autopilot;
  parser.setAdditionalParser(&autopilot);
  for (const std::string_view piece : splitPieces(input))
    for (const char character : toLine(piece)) parser.doStep(character);
  parser.getGPSData().toString();
}

static const Target nmea("nmea", feed<ComGPSReceiver, fixes>, [] { return Seeds{fixes}; });
static const Target levil("levil", feed<LevilSensor, attitude>, [] { return Seeds{attitude}; });
static const Target autopilot("autopilot", feedAutopilot, [] {
  return Seeds{fixes, "PFBX,5,10,90,2,3000,500,1013.25,100,0.1"};
});
