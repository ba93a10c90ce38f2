/*
 * Checks which sensor records a UDP forwarder sends, when, and with which warning. The fixture has
 * the factory build a forwarder aimed at a receiver on the same machine and hands it to the sensor
 * manager. A test marks records as fresh, lets the period pass, calls the manager's Update and
 * looks at the received parts, which are keyed by type number: 4 is the position, 5 the altitude.
 */
#include <gtest/gtest.h>

#include "core/time/Timing.h"
#include "sensors/data/Altitude_Data.h"
#include "sensors/data/LandingBeam_Data.h"
#include "sensors/data/Position_Data.h"
#include "sensors/data/Traffic_Data.h"
#include "sensors/udp/UDPForwarderFactory.h"
#include "support/NetworkDevice.h"
#include "support/OneSensor.h"

namespace {

class UDPForwarderTest : public testing::Test {
 protected:
  static constexpr int period = 100;

  UDPForwarderTest() {
    IniFile config;
    config.setFromString("[F0]\nBroadcast = 0\nTargetAddress = 127.0.0.1\nTargetPort = " +
                         std::to_string(receiver.getPort()));
    factory.loadSetupFromIni(&config, "F0");
    auto created = factory.Create();
    created->setForwardPeriod(period);
    // Taken before the move, since afterwards the manager owns the forwarder.
    forwarder = created.get();
    manager.addSensorForwarder(0, std::move(created));
    sensor.put(Position_Data(8.5, 47.25, 1000));
    sensor.put(Altitude_Data(500, 1000));
  }

  std::map<int, SDatPart> receiveAfterUpdate() {
    delay(period + 1);
    manager.Update();
    return receiver.receive();
  }

  OneSensor oneSensor;
  SensorManager& manager = oneSensor.manager;
  TestSensor& sensor = oneSensor.get();
  NetworkDevice receiver;
  UDPForwarderFactory factory{&manager, oneSensor.context};
  ISensorForwarder* forwarder = nullptr;
};

TEST_F(UDPForwarderTest, SendsWhatWasRefreshedSinceTheLastBatch) {
  sensor.fresh = {ISensorData::POSITION, ISensorData::HEADING};  // it has no heading
  auto parts = receiveAfterUpdate();
  ASSERT_EQ(parts.size(), 1u);
  EXPECT_EQ(parts[4].payload, bytes("00 00 00 00 00 00 21 40 00 00 00 00 00 a0 47 40 e8 03 00 00"));
  EXPECT_EQ(parts[4].warning, 0);

  // The altitude is fresh only during an Update that comes too early to send. The next batch must
  // carry it all the same, though nothing is fresh by then.
  sensor.fresh = {ISensorData::ALTITUDE};
  manager.Update();  // too soon
  sensor.fresh = {};
  parts = receiveAfterUpdate();
  ASSERT_EQ(parts.size(), 1u);
  EXPECT_EQ(parts[5].payload, bytes("00 00 00 00 00 40 7f 40 e8 03 00 00"));
}

TEST_F(UDPForwarderTest, TellsWhenSentDataCanNoLongerBeTrusted) {
  sensor.fresh = {ISensorData::POSITION};
  receiveAfterUpdate();
  // Nothing is fresh, yet the turn to wrong is worth a part of its own, because the position has
  // already been sent as good.
  sensor.fresh = {};
  sensor.warning = ISensor::WRONG;
  const auto parts = receiveAfterUpdate();
  ASSERT_EQ(parts.size(), 1u);
  EXPECT_EQ(parts.at(4).warning, 2);
  sensor.warning = ISensor::GOOD;
  EXPECT_TRUE(receiveAfterUpdate().empty()) << "the old record would pass for a new one";
}

TEST_F(UDPForwarderTest, LargeRecordsTravelAlone) {
  Traffic_Data traffic;
  for (unsigned address = 1; address <= 20; ++address) traffic.targets[address].icaoAddress = address;
  sensor.put(traffic);
  sensor.put(LandingBeam_Data(true));
  // Four records make three datagrams: position and altitude share the first, then traffic and
  // localizer come alone, one for each call of receive.
  sensor.fresh = {ISensorData::POSITION, ISensorData::ALTITUDE, ISensorData::TRAFFIC, ISensorData::LOCALIZER};
  EXPECT_EQ(receiveAfterUpdate().size(), 2u);
  EXPECT_EQ(receiver.receive()[15].payload.size(), 1061u);
  EXPECT_EQ(receiver.receive()[16].payload, Bytes(8));
}

TEST_F(UDPForwarderTest, APauseSendsNothing) {
  forwarder->setPause(true);
  // What becomes fresh during a pause is not saved up: afterwards only the altitude arrives.
  sensor.fresh = {ISensorData::POSITION};
  manager.Update();
  forwarder->setPause(false);
  sensor.fresh = {ISensorData::ALTITUDE};
  const auto parts = receiveAfterUpdate();
  EXPECT_TRUE(parts.size() == 1 && parts.contains(5));
}

TEST_F(UDPForwarderTest, KeepsItsSettingsAndTellsOfAWrongAddress) {
  IniFile config;
  EXPECT_TRUE(UDPForwarderFactory(&manager, oneSensor.context).saveSetupToIni(&config, "F0"));
  EXPECT_EQ(config.toString(),
            "[F0]\nBroadcast = 1\nIpv6 = 0\nTargetAddress = 255.255.255.255\nTargetPort = 1991\n\n");
  config.set("F0", "Broadcast", "0");
  config.set("F0", "TargetAddress", "home");
  // Loading accepts the text as an address. Only Create finds that it can't be used, returns null
  // and leaves a message.
  EXPECT_TRUE(factory.loadSetupFromIni(&config, "F0"));
  EXPECT_EQ(factory.Create(), nullptr);
  EXPECT_EQ(oneSensor.context.messages.all[&factory].text, L"Sensor data can't be sent to home.");
}

TEST_F(UDPForwarderTest, AFailureIsToldOnceAndThenNothingOfItUntilItIsBack) {
  sensor.fresh = {ISensorData::POSITION, ISensorData::ALTITUDE};
  receiveAfterUpdate();
  // The position stays in fresh throughout, so its warning decides: one part with 2 when it fails,
  // nothing while it stays wrong, even with a new record, and 0 once it is good again.
  sensor.warnings[ISensorData::POSITION] = ISensor::WRONG;
  sensor.records.erase(ISensorData::POSITION);
  EXPECT_EQ(receiveAfterUpdate().at(4).warning, 2);
  EXPECT_FALSE(receiver.receive().contains(4));
  sensor.put(Position_Data(8.5, 47.25, 2000));
  EXPECT_FALSE(receiveAfterUpdate().contains(4));
  sensor.warnings.clear();
  EXPECT_EQ(receiveAfterUpdate().at(4).warning, 0);
}

}  // namespace
