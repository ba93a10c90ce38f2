#include "support/SensorUnit.h"

#include "ahrs/unit/RadioClient.h"
#include "ahrs/unit/SensorFusionClient.h"
#include "fuzz/driver/Receiver.h"
#include "support/NetworkDevice.h"
#include "support/Sensors.h"

// Each piece of the input is a type and a payload, which are framed here. A piece that begins with a "P" is
// sent unchanged.
static Bytes toDatagram(std::string_view piece) {
  if (piece.empty() || piece.starts_with('P')) return Bytes() + asBytes(piece);
  return SensorUnit::frame(std::uint8_t(piece[0]), Bytes() + asBytes(piece.substr(1)));
}

// The clients are used for all inputs, since each has a thread.
static void feed(std::string_view input) {
  static double now = 0;
  static TestSensorContext context;
  static NetworkDevice unit;
  static const UnitAddress address{
      "127.0.0.1", 0, {freeUdpPort(), freeUdpPort()}, {freeUdpPort(), freeUdpPort()}};
  static SensorFusionClient sensors(context, address, [] { return now; });
  static RadioClient radios(context.messages, address, [] { return now; });
  now += DeviceRecords::longestLife;
  FusionMessage message;
  sensors.Update(message);  // the first one opens the port
  radios.Update();
  for (const std::string_view piece : splitPieces(input)) {
    for (const int port : {address.sensors.data, address.radios.data}) unit.send(port, toDatagram(piece));
    sensors.Update(message);
    radios.Update();
    requireSoundRecords(sensors);
  }
}

static const Target target("unit", feed, [] {
  Seeds seeds{asText(SensorUnit::attitude(10)),
              asText(bytes("00 01 01 00000000") + image(0., 0., 0.) + bytes("01 00")),
              asText(bytes("02 02000000 4F4B")), asText(bytes("03 01 E8030000 02000000 4F4B")),
              joinPieces({asText(bytes("02 01") + image(7L, '\1', 110300000L)),
                          asText(bytes("01 00 10") + image(1.f, 1.f))})};
  for (const ISensorData::Type type : getAllSensorDataTypes())
    seeds.push_back(asText(image('\1', char(type)) + createSensorData(type)->serialize()));
  seeds.push_back(asText(bytes("01 0F 00") + TrafficElement().serialize()));
  return seeds;
});
