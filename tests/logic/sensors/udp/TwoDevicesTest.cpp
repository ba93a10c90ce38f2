// One device forwards its sensors' data, and the other one uses them.
#include <gtest/gtest.h>

#include "core/time/Timing.h"
#include "sensors/data/Altitude_Data.h"
#include "sensors/data/Attitude_Data.h"
#include "sensors/data/Heading_Data.h"
#include "sensors/data/Position_Data.h"
#include "sensors/data/Traffic_Data.h"
#include "sensors/data/UATUplink_Data.h"
#include "sensors/udp/UDPForwarderFactory.h"
#include "sensors/udp/UDPSensorFactory.h"
#include "support/NetworkDevice.h"
#include "support/OneSensor.h"

namespace {

class TwoDevicesTest : public testing::Test {
 protected:
  // In milliseconds. The quotient of the two is rounded down to 8 frames, which is why the tests
  // add a few to get past the time-out.
  static constexpr unsigned frame = 36, timeOut = 300;

  TwoDevicesTest() {
    IniFile config;
    // One configuration serves both devices: S1 makes the receiver listen at the port, and F0
    // makes the sender's forwarder aim at it.
    config.setFromString("SensorCount = 2\n[S1]\ntimeOut = " + std::to_string(timeOut) + "\nbindPort = " +
                         port + "\n[F0]\nBroadcast = 0\nTargetAddress = 127.0.0.1\nTargetPort = " + port);
    for (const char* type : {"D1", "D2", "D4", "D5", "D15", "D18"}) config.set("", type, "1");
    config.set("S1", "bufferSize", "65536");
    receiver.addSensorFactory(std::make_unique<UDPSensorFactory>(context));
    receiver.loadSensorSettingsFromIni(&config);

    UDPForwarderFactory factory(&sender.manager, context);
    factory.loadSetupFromIni(&config, "F0");
    sender.manager.addSensorForwarder(0, factory.Create());
  }

  void fly(int frames) {
    // The sender goes first, so its data can arrive in the same frame; the pause also follows the
    // last frame.
    for (int i = 0; i < frames; ++i, delay(frame)) {
      sender.manager.Update();
      receiver.Update();
    }
  }
  // Whether both devices have the same data of that type, byte for byte.
  bool holdsTheSame(ISensorData::Type type) {
    ISensorData* received = receiver.getDefaultSensor(type)->getData(type);
    // Nothing has arrived yet, which is a difference and not an error.
    if (!received) return false;
    const auto there = received->serialize(), here = sender.get().getData(type)->serialize();
    return std::ranges::equal(there, here);
  }

  // Initialised before the constructor's body, which puts it into both sections.
  const std::string port = std::to_string(freeUdpPort());
  OneSensor sender;
  TestSensorContext context;
  SensorManager receiver{&context};
};

TEST_F(TwoDevicesTest, TheReceiverHasTheSendersDataWithinThreeFrames) {
  TestSensor& sensor = sender.get();
  // Every step has new values, so data left from the step before would fail the comparison.
  for (int step = 0; step < 20; ++step) {
    sensor.put(Position_Data(8 + step, 47, unsigned(step)));
    sensor.put(Attitude_Data(createRollMatrix(step / 100.0)));
    sensor.fresh = {ISensorData::POSITION, ISensorData::ATTITUDE};
    fly(1);
    // put() returns the stored data, which are filled in afterwards.
    sensor.put(Traffic_Data()).targets[0xABCDEF].altitudeFeet = step;
    sensor.fresh = {ISensorData::TRAFFIC};
    fly(1);
    sensor.fresh = {};  // as between two satellite fixes
    // Traffic was new in the frame before, so with these two it has had three frames to arrive.
    fly(2);
    for (const auto type : {ISensorData::POSITION, ISensorData::ATTITUDE, ISensorData::TRAFFIC})
      EXPECT_TRUE(holdsTheSame(type)) << type << " in step " << step;
  }
}

TEST_F(TwoDevicesTest, SilenceTurnsTheWarningsOn) {
  TestSensor& sensor = sender.get();
  sensor.put(Position_Data(8, 47, 1));
  sensor.put(Altitude_Data(500, 1));
  sensor.put(Attitude_Data());
  // Nothing has been received yet, and that alone is a warning.
  EXPECT_EQ(receiver.getDefaultSensorsWarningLevel(), ISensor::WRONG);
  sensor.fresh = {ISensorData::POSITION, ISensorData::ALTITUDE, ISensorData::ATTITUDE};
  fly(3);
  EXPECT_EQ(receiver.getDefaultSensorsWarningLevel(), ISensor::WRONG);  // nobody knows the heading
  sensor.put(Heading_Data(90, 1));
  sensor.fresh = {ISensorData::HEADING};
  fly(3);
  // The two flights take about 216 ms, less than the time-out of 300, so the data from the first
  // one still count.
  EXPECT_EQ(receiver.getDefaultSensorsWarningLevel(), ISensor::GOOD);
  sensor.fresh = {};
  // 8 + 3 frames make 396 ms without anything new, safely beyond the 300 ms.
  fly(timeOut / frame + 3);
  EXPECT_EQ(receiver.getDefaultSensorsWarningLevel(), ISensor::WRONG);
}

TEST_F(TwoDevicesTest, EachUplinkArrivesOnce) {
  std::string sent, arrived;
  for (const char name : {'a', 'b', 'c'}) {  // faster than the forwarder's period
    // Both packages are equal on purpose: being equal is no reason to drop one, so each name has
    // to arrive twice.
    sender.get().put(UATUplink_Data()).packages = {{image(name)}, {image(name)}};
    sender.get().fresh = {ISensorData::UAT_UPLINK};
    // There is no pause between the three updates, so the forwarder has to collect their packages
    // instead of sending just the latest.
    sender.manager.Update();
    sent += {name, name};
  }
  sender.get().fresh = {};
  // A change of the warning level may cause another message, and that one must not bring the
  // uplinks again.
  for (const auto level :
       {ISensor::GOOD, ISensor::UNRELIABLE, ISensor::UNRELIABLE, ISensor::WRONG, ISensor::GOOD}) {
    sender.get().warning = level;
    fly(1);
    if (const auto* uplinks = receiver.getData<UATUplink_Data>(ISensorData::UAT_UPLINK))
      for (const UATUplinkPackage& package : uplinks->packages) arrived += char(package.payload.at(0));
  }
  // Compares the order too: "aabbcc", with nothing lost or repeated over the five frames.
  EXPECT_EQ(arrived, sent);
}

TEST_F(TwoDevicesTest, ADeviceDoesNotFeedItself) {
  IniFile config;
  config.setFromString("[F0]\nBroadcast = 0\nTargetAddress = 127.0.0.1\nTargetPort = " + port);
  UDPForwarderFactory factory(&receiver, context);
  factory.loadSetupFromIni(&config, "F0");
  // The receiver now sends to the port at which it listens, so it gets its own heading back.
  receiver.addSensorForwarder(0, factory.Create());
  sender.get().put(Heading_Data(90, 1));
  sender.get().fresh = {ISensorData::HEADING};
  fly(3);
  sender.get().fresh = {};
  // 8 + 5 frames are 468 ms. If its own echo renewed the heading, the warning would not come.
  fly(timeOut / frame + 5);
  EXPECT_EQ(receiver.getWarning(ISensorData::HEADING), ISensor::WRONG);
}

// A device that uses its own position and another device's traffic, and also receives what it sends itself.
TEST(UDPEcho, DrownsNobody) {
  const int port = freeUdpPort();
  const std::string number = std::to_string(port);
  OneSensor device;
  SensorManager& manager = device.manager;
  // Comes after the factory that OneSensor brings along and so has index 1, which S2 refers to.
  manager.addSensorFactory(std::make_unique<UDPSensorFactory>(device.context));
  IniFile config;
  config.setFromString(
      "SensorCount = 3\nD4 = 1\nD15 = 2\n[S1]\nFactoryIndex = 0\n[S2]\nFactoryIndex = 1\n"
      "timeOut = 300\nbufferSize = 65536\nbindPort = " +
      number + "\n[F0]\nTargetAddress = 127.0.0.1\nTargetPort = " + number);
  manager.loadSensorSettingsFromIni(&config);
  UDPForwarderFactory factory(&manager, device.context);
  factory.loadSetupFromIni(&config, "F0");
  manager.addSensorForwarder(0, factory.Create());
  // Sensor 1 is made by the factory with index 0, which creates a TestSensor; the cast relies on
  // that.
  auto& own = static_cast<TestSensor&>(*manager.getSensorInterface(1));
  own.put(Position_Data(8, 47, 1));
  // Stays set to the end, so the device goes on sending its position to itself all the time.
  own.fresh = {ISensorData::POSITION};

  NetworkDevice other;
  const auto fly = [&](int frames) {
    for (int i = 0; i < frames; ++i) {
      delay(40);  // what was sent needs a moment
      manager.Update();
    }
  };
  fly(3);
  Traffic_Data traffic;
  // Each address is sent just once, so a single message that got lost among the echoes would show
  // up.
  for (unsigned address = 1; address <= 40; ++address) {
    // Replaces the targets, so the message holds this aircraft and none of those before.
    traffic.targets = {{address, {}}};
    traffic.targets[address].icaoAddress = address;
    // Keeps the number within 0 to 255 and 128 away from the one that the clock alone would give:
    // 10 becomes 138, and 200 wraps round to 72.
    const int halfARoundApart = int(getMilliSecs() / 37 + 128) % 256;
    other.send(port, SDatPart{15, 0, halfARoundApart, Bytes() + traffic.serialize()}.toBytes());
    fly(1);
    const auto* known = manager.getData<Traffic_Data>(ISensorData::TRAFFIC);
    ASSERT_TRUE(known) << address;
    EXPECT_TRUE(known->targets.contains(address));
  }
  ISensor& listener = *manager.getSensorInterface(2);
  // Asks the UDP sensor itself, as the manager would answer with the device's own position.
  EXPECT_FALSE(listener.getData(ISensorData::POSITION)) << "nobody else has sent one";
  // 400 ms, longer than the time-out of 300, during which only the device's own messages arrive.
  fly(10);
  EXPECT_TRUE(listener.getSensorDetails().starts_with("Timeout")) << "an echo is no sign of life";
}

}  // namespace
