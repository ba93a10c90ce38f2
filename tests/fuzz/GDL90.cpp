#include "devices/gdl90/GDL90Sensor.h"
#include "fuzz/driver/Receiver.h"
#include "support/GDL90Device.h"
#include "support/PanelFixture.h"

static const gdl90::Aircraft aircraft{9, 48, 3000, 100, 90, 500};

static std::string joinMessages(const std::vector<Bytes>& messages) {
  std::vector<std::string> pieces;
  for (const Bytes& message : messages) pieces.push_back(asText(message));
  return joinPieces(pieces);
}

static const std::string sense =
    joinMessages({gdl90::ownship(aircraft), gdl90::geometricAltitude(3000),
                  gdl90::stratuxAttitude({10, 5, 90, 0, 3, 1, 100, 3000, 500}),
                  gdl90::talos(0x3D, {900, 910, 50, 0, 0}), gdl90::talos(0x3E, {0, 0, 0.1}),
                  gdl90::talos(0x3F, {0, 0, -9.8}), gdl90::talos(0x42, {48, 9, 900, 50, 90})});

// Each piece of the input is a message, which is framed here, with a check sequence. A piece that begins with
// a flag is sent unchanged.
static void feed(std::string_view input) {
  static TestPanelContext context(createNullDevice());
  static NetworkDevice device;
  static const int port = freeUdpPort();
  GDL90Sensor sensor(context, {std::uint16_t(port)},
                     input.size() % 2 ? GDL90Flavor::LEVIL : GDL90Flavor::TALOS);
  feedSensor(sensor, input, sense, [](std::string_view piece) {
    const Bytes message = Bytes() + asBytes(piece);
    device.send(port, piece.starts_with('\x7E') ? message : gdl90::frame(message));
  });
}

static const Target target("gdl90", feed, [] {
  return Seeds{
      sense, joinMessages({gdl90::heartbeat(), gdl90::identity("Box", true), gdl90::traffic(aircraft)}),
      joinMessages({gdl90::talos(0x41, {15, 0}), gdl90::talos(0x53, std::vector<float>(8, 5))}),
      joinMessages({bytes("65 01 0064 0032 0384 0064 0064"), bytes("4C 45 02 00 50 40 0000 0000 0000"),
                    bytes("4C 45 07 01 01 09 0010 01 00"), bytes("CC 07")}),
      asText(gdl90::frame(gdl90::uplink(gdl90::textProduct("METAR"))))};
});
