// Devices that forward to each other in a ring, as when two pilots each send to the other.
#include <gtest/gtest.h>

#include "core/ini/IniFile.h"
#include "core/time/Timing.h"
#include "sensors/SensorManager.h"
#include "sensors/data/Position_Data.h"
#include "sensors/data/Traffic_Data.h"
#include "sensors/data/UATUplink_Data.h"
#include "sensors/udp/SentData.h"
#include "sensors/udp/UDPForwarderFactory.h"
#include "sensors/udp/UDPSensorFactory.h"
#include "support/NetworkDevice.h"
#include "support/Sensors.h"

namespace {

// Uses all that arrives at its port, and sends it on.
class Display {
 public:
  // Sets up one UDP sensor as number 1, which listens at the port, and one forwarder, which sends
  // to the next device. The time-out of 500 ms bounds how long data may live without a sender.
  Display(int port, int targetPort) {
    IniFile config;
    config.setFromString(
        "SensorCount = 2\n[S1]\ntimeOut = 500\nbufferSize = 65536\n"
        "[F0]\nBroadcast = 0\nTargetAddress = 127.0.0.1\n");
    config.set("S1", "bindPort", std::to_string(port));
    config.set("F0", "TargetPort", std::to_string(targetPort));
    // Position, traffic and uplinks all come from the UDP sensor, so whatever this device forwards
    // was received from another one.
    for (const char* type : {"D4", "D15", "D18"}) config.set("", type, "1");
    manager.addSensorFactory(std::make_unique<UDPSensorFactory>(context));
    manager.loadSensorSettingsFromIni(&config);
    UDPForwarderFactory factory(&manager, context);
    factory.loadSetupFromIni(&config, "F0");
    manager.addSensorForwarder(0, factory.Create());
  }

  void update() {
    manager.Update();
    // Adds up what is there after each update, so an uplink that came round again or stayed for a
    // second update would be counted twice.
    if (const auto* uplinks = manager.getData<UATUplink_Data>(ISensorData::UAT_UPLINK))
      uplinkCount += uplinks->packages.size();
  }
  bool hasPosition() const { return manager.getData<Position_Data>(ISensorData::POSITION); }
  bool hasTraffic() const {
    const auto* traffic = manager.getData<Traffic_Data>(ISensorData::TRAFFIC);
    return traffic && !traffic->targets.empty();
  }
  // Whether anything has arrived within the time-out.
  bool isFed() const { return manager.getSensorInterface(1)->getSensorDetails().starts_with("Last Update"); }

  std::size_t uplinkCount = 0;

 private:
  // Must come before the manager, which gets its address.
  TestSensorContext context;
  SensorManager manager{&context};
};

class RingOfDevicesTest : public testing::TestWithParam<int> {
 protected:
  RingOfDevicesTest() {
    std::vector<int> ports;
    // All ports are needed before the first display is made, because each one has to know its
    // neighbour's.
    for (int i = 0; i < GetParam(); ++i) ports.push_back(freeUdpPort());
    // The remainder closes the ring: of three displays, number 2 sends to (2 + 1) % 3 = 0.
    for (int i = 0; i < GetParam(); ++i)
      displays.push_back(std::make_unique<Display>(ports[i], ports[(i + 1) % GetParam()]));
    firstPort = ports[0];
  }

  // Runs all displays until the condition holds; false if it doesn't within the time.
  bool fly(double seconds, const std::function<bool()>& isTrue) {
    // The condition is tested after all displays have been updated, so it sees them in the same
    // round.
    for (const double begin = getSecs(); getSecs() - begin < seconds; delay(10)) {
      for (const auto& display : displays) display->update();
      if (isTrue()) return true;
    }
    return false;
  }
  bool all(bool (Display::*isTrue)() const) const {
    return std::ranges::all_of(displays, [&](const auto& display) { return (*display.*isTrue)(); });
  }
  bool any(bool (Display::*isTrue)() const) const {
    return std::ranges::any_of(displays, [&](const auto& display) { return (*display.*isTrue)(); });
  }
  // An aircraft that stands still, beside another one.
  void tellTheSame(NetworkDevice& device) {
    Traffic_Data traffic;
    // The same values in every call, so they look just like the echoes that come back round the
    // ring.
    traffic.targets[7].icaoAddress = 7;
    device.send(firstPort, SDatPart{4, 0, 0, image(8.5, 47.25, 1000)}.toBytes() +
                               SDatPart{15, 0, 0, Bytes() + traffic.serialize()}.toBytes());
  }

  std::vector<std::unique_ptr<Display>> displays;
  int firstPort = 0;
};

TEST_P(RingOfDevicesTest, WhatADeviceSaysEndsWithItAndComesBackWithIt) {
  // The second round shows that displays which have lost everything accept the same values again
  // from a new device.
  for (const bool isFirst : {true, false}) {
    NetworkDevice device;
    // Sent in the first round only, so that the count of 1 at the end covers both rounds.
    if (isFirst) device.send(firstPort, SDatPart{18, 0, 0, image(1, 3) + bytes("01 02 03")}.toBytes());
    // Sends once more on each pass of fly(), which keeps the source alive while the condition is
    // being tested.
    const auto goesOn = [&](bool isTrue) {
      tellTheSame(device);
      return isTrue;
    };
    ASSERT_TRUE(fly(15, [&] { return goesOn(all(&Display::hasPosition) && all(&Display::hasTraffic)); }));
    // Waits for a loss and expects none: 2.5 s are five time-outs, so data that were wrongly taken
    // for echoes would have expired.
    EXPECT_FALSE(fly(2.5, [&] { return goesOn(!all(&Display::hasPosition) || !all(&Display::hasTraffic)); }))
        << "it stands still, but it is alive";
    // The device is silent from here on. If an echo counted as a sign of life, the displays would
    // feed each other forever and this would run into its 15 s.
    EXPECT_TRUE(fly(15, [&] { return !any(&Display::isFed); })) << "data go round in circles";
    EXPECT_TRUE(fly(15, [&] { return !any(&Display::hasPosition) && !any(&Display::hasTraffic); }));
  }
  for (const auto& display : displays) EXPECT_EQ(display->uplinkCount, 1u);
}

// With two displays data come straight back to their sender, with three by way of another one.
INSTANTIATE_TEST_SUITE_P(Of, RingOfDevicesTest, testing::Values(2, 3));

TEST(SentData, TellsEchoesFromWhatOthersHonestlySay) {
  const SocketAddress source{"127.0.0.1", 1}, other{"127.0.0.1", 2}, third{"127.0.0.1", 3};
  const Bytes value = bytes("01 02"), unsent = bytes("01 03");
  SentData sent;
  sent.add(ISensorData::POSITION, value, source, 1000);
  sent.add(ISensorData::UAT_UPLINK, value, {}, 1000);
  // Asks about the value that was sent; the other one needs a direct call.
  const auto isEcho = [&](const SocketAddress& sender, std::uint64_t now,
                          ISensor::WarningLevel warning = ISensor::GOOD,
                          ISensorData::Type type = ISensorData::POSITION) {
    return sent.isEcho(type, value, warning, sender, now);
  };
  // Differs in one byte from what was sent, which is enough to make it news.
  EXPECT_FALSE(sent.isEcho(ISensorData::POSITION, unsent, ISensor::GOOD, other, 1001));
  // The device that the value came from may repeat it, as it is the origin and not an echo.
  EXPECT_FALSE(isEcho(source, 1001));
  EXPECT_TRUE(isEcho(other, 1001));
  EXPECT_TRUE(isEcho(third, 1500)) << "by way of another device";
  EXPECT_TRUE(isEcho(other, 3500)) << "a device that hung";
  EXPECT_TRUE(isEcho(other, 3600));
  // The position was sent at 1000: at an age of 2600 ms it still passes for an echo, at 2700 ms no
  // longer.
  EXPECT_FALSE(isEcho(other, 3700)) << "it has a source of its own";
  EXPECT_TRUE(isEcho(other, 31000, ISensor::WRONG)) << "it has waited for more all the time";
  // Uplinks are held against echoes for longer: 30 s after sending still counts, 90 s doesn't.
  EXPECT_TRUE(isEcho(other, 31000, ISensor::GOOD, ISensorData::UAT_UPLINK));
  EXPECT_FALSE(isEcho(other, 91000, ISensor::GOOD, ISensorData::UAT_UPLINK)) << "the station repeats it";
}

}  // namespace
