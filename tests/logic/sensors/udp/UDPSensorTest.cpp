/*
 * Checks how a UDP sensor turns datagrams into sensor data. Test devices send elements to its
 * port, and Update is polled until something is taken in. The tests cover broken and late
 * elements, silence, and several senders that compete for a type or, with traffic, add to each
 * other. TrafficOfSenders is also tested alone with made-up times, so that its limits can be met
 * exactly without waiting, and the factory with ini texts.
 */
#include <gtest/gtest.h>

#include "core/ini/IniFile.h"
#include "core/time/Timing.h"
#include "sensors/data/Heading_Data.h"
#include "sensors/data/Position_Data.h"
#include "sensors/data/Traffic_Data.h"
#include "sensors/udp/UDPSensor.h"
#include "sensors/udp/UDPSensorFactory.h"
#include "support/NetworkDevice.h"
#include "support/Sensors.h"

namespace {

class UDPSensorTest : public testing::Test {
 protected:
  UDPSensorTest() { open(400); }

  void open(int timeOut) {
    // The old sensor must let go of the port before the new socket can bind to it.
    sensor.reset();
    auto socket = CreateIpv4UDPSocket(false);
    EXPECT_TRUE(socket->bind(port));
    sensor = std::make_unique<UDPSensor>(std::move(socket), port, timeOut, messages);
  }

  bool receive(const Bytes& datagram) { return receive(datagram, device); }
  // Polls for about a second at most. True says only that an Update took something in, and that
  // may be a late element, so the tests look at the value too.
  bool receive(const Bytes& datagram, NetworkDevice& from) {
    from.send(port, datagram);
    bool hasArrived = false;
    for (int tries = 0; !(hasArrived = sensor->Update()) && tries < 200; ++tries) delay(5);
    return hasArrived;
  }
  // Sends a position with that sequence number and longitude. True if the sensor accepts it.
  bool receiveNumber(int sequenceNumber, double longitude) {
    return receive(SDatPart{4, 0, sequenceNumber, image(longitude, 47.0, 1)}.toBytes());
  }
  double longitude() const {
    const auto* position = static_cast<Position_Data*>(sensor->getData(ISensorData::POSITION));
    // -1000 is no longitude, so a missing position fails a comparison instead of being
    // dereferenced.
    return position ? position->longitude : -1000;
  }

  const int port = freeUdpPort();
  NetworkDevice device;
  MessagesOnScreen messages;
  std::unique_ptr<UDPSensor> sensor;
};

TEST_F(UDPSensorTest, TakesAllElementsOfADatagram) {
  EXPECT_FALSE(sensor->Update());
  EXPECT_EQ(sensor->getData(ISensorData::POSITION), nullptr);
  ASSERT_TRUE(
      receive(bytes("53 44 00 "  // something else before them
                    "53 44 61 74 04 00 00 00 14 00 00 00 fd 01 05 "
                    "00 00 00 00 00 00 21 40 00 00 00 00 00 a0 47 40 e8 03 00 00 "
                    "53 44 61 74 05 00 00 00 0c 00 00 00 6c 00 05 "
                    "00 00 00 00 00 40 7f 40 e8 03 00 00")));
  const auto* position = static_cast<Position_Data*>(sensor->getData(ISensorData::POSITION));
  ASSERT_TRUE(position);
  EXPECT_EQ(position->longitude, 8.5);
  EXPECT_EQ(position->latitude, 47.25);
  EXPECT_EQ(position->timeStamp, 1000u);
  EXPECT_EQ(sensor->getWarning(ISensorData::POSITION), ISensor::UNRELIABLE);
  EXPECT_EQ(sensor->getWarning(ISensorData::ALTITUDE), ISensor::GOOD);
  EXPECT_TRUE(sensor->wasUpdated(ISensorData::ALTITUDE));

  // Without a received attitude there must be no data, not a level attitude.
  EXPECT_EQ(sensor->getData(ISensorData::ATTITUDE), nullptr);
  EXPECT_EQ(sensor->getWarning(ISensorData::ATTITUDE), ISensor::WRONG);

  // With nothing new, an Update clears the mark of an update but keeps the data.
  EXPECT_FALSE(sensor->Update());
  EXPECT_FALSE(sensor->wasUpdated(ISensorData::ALTITUDE));
  EXPECT_TRUE(sensor->getData(ISensorData::ALTITUDE));
}

TEST_F(UDPSensorTest, BrokenElementsChangeNothing) {
  ASSERT_TRUE(receiveNumber(1, 8));
  const SDatPart sound{4, 0, 1, image(9.0, 48.0, 1)};
  Bytes wrongChecksum = sound.toBytes(), tooLong = wrongChecksum, negative = wrongChecksum;
  // Byte 12 holds the checksum and bytes 8 to 11 the length of the payload, lowest byte first. The
  // payload has 20 bytes, so 21 promises one more than there is, and 0xFF in the highest byte
  // makes the length negative.
  wrongChecksum[12] ^= std::byte(1);
  tooLong[8] = std::byte(21);
  negative[11] = std::byte(0xFF);
  const Bytes headerOnly(tooLong.begin(), tooLong.begin() + 14);
  // Well formed, but without the time stamp that a position needs.
  const Bytes shortPayload = SDatPart{4, 0, 1, image(9.0, 48.0)}.toBytes();
  for (const Bytes& broken :
       {wrongChecksum, tooLong, negative, headerOnly, shortPayload, SDatPart{21, 0, 1, image(9.0)}.toBytes(),
        SDatPart{-1, 0, 1, {}}.toBytes(), Bytes()}) {
    device.send(port, broken);
    // A good heading follows until it is taken. By then the broken datagram, which was sent first,
    // has been read too. The repeated number 1 is no hindrance, as an equal number isn't late.
    do ASSERT_TRUE(receive(SDatPart{2, 0, 1, image(90.0, 1)}.toBytes()));
    while (!sensor->wasUpdated(ISensorData::HEADING));
    EXPECT_EQ(longitude(), 8);
  }
}

TEST_F(UDPSensorTest, LateElementsAreDropped) {
  // Numbers are compared modulo 256. From 250 to 3 is a step of 9 ahead, so 3 is taken. The 250
  // after it is 9 late and dropped, while 29 is just one behind 30.
  const struct {
    int sequenceNumber;
    bool isTaken;
  } steps[] = {{5, true},    {6, true},   {4, true},   {1, false},  // one or two late are as good
               {100, true},  {200, true}, {250, true}, {3, true},   // the number starts again after 255
               {250, false}, {30, true},  {29, true}};
  // Each step has a longitude of its own, which shows whether its element was taken.
  double number = 0;
  for (const auto& [sequenceNumber, isTaken] : steps) {
    ASSERT_TRUE(receiveNumber(sequenceNumber, ++number));
    EXPECT_EQ(longitude() == number, isTaken) << sequenceNumber;
  }
}

TEST_F(UDPSensorTest, ASenderThatStartsAnewIsHeardSoon) {
  ASSERT_TRUE(receiveNumber(100, 0));
  // 10 is 90 behind 100 and so dropped as late. After 27 such elements in a row the 28th is taken
  // as the beginning of a new order.
  for (int i = 1; i <= 27; ++i) ASSERT_TRUE(receiveNumber(10, i));
  EXPECT_EQ(longitude(), 0);
  ASSERT_TRUE(receiveNumber(10, 28));
  EXPECT_EQ(longitude(), 28);
}

TEST_F(UDPSensorTest, SilenceMakesAllDataWrong) {
  ASSERT_TRUE(receiveNumber(100, 1));
  EXPECT_EQ(sensor->getWarning(ISensorData::POSITION), ISensor::GOOD);
  EXPECT_TRUE(sensor->getSensorDetails().starts_with("Last Update: "));
  delay(410);
  EXPECT_EQ(sensor->getWarning(ISensorData::POSITION), ISensor::WRONG);
  EXPECT_TRUE(sensor->getSensorDetails().starts_with("Timeout: "));

  ASSERT_TRUE(receiveNumber(50, 2));  // not late, but the first of a new beginning
  EXPECT_EQ(longitude(), 2);
  EXPECT_EQ(sensor->getWarning(ISensorData::POSITION), ISensor::GOOD);
}

TEST_F(UDPSensorTest, ATypeThatStaysAwayIsWrong) {
  // The long time-out and the steady headings keep the sensor itself alive, so only the missing
  // positions can make their type fail.
  open(2000);
  ASSERT_TRUE(receiveNumber(1, 8));
  const Bytes heading = SDatPart{2, 0, 1, image(90.0, 1)}.toBytes();
  const auto arrival = getMilliSecs();
  while (!sensor->hasFailed(ISensorData::POSITION) && getMilliSecs() - arrival < 10000) {
    ASSERT_TRUE(receive(heading));
    delay(20);
  }
  EXPECT_GT(getMilliSecs() - arrival, 4500u);
  EXPECT_LT(getMilliSecs() - arrival, 9000u);
  EXPECT_EQ(sensor->getWarning(ISensorData::POSITION), ISensor::WRONG);
  EXPECT_EQ(sensor->getWarning(ISensorData::HEADING), ISensor::GOOD);
}

TEST_F(UDPSensorTest, EachSenderHasAnOrderOfItsOwnAndKeepsItsTypes) {
  NetworkDevice other;
  // Both elements travel in one datagram. The position competes with that of the first sender, the
  // heading has no rival.
  const auto hearOther = [&](int sequenceNumber) {
    EXPECT_TRUE(receive(SDatPart{4, 0, sequenceNumber, image(-1.0, 47.0, 1)}.toBytes() +
                            SDatPart{2, 0, sequenceNumber, image(double(sequenceNumber), 1)}.toBytes(),
                        other));
  };
  for (int number = 0; number < 60; ++number) {
    ASSERT_TRUE(receiveNumber(number, number));
    hearOther(number + 128);  // half of all numbers away, and so always too late for the first sender
    EXPECT_EQ(longitude(), number);
    EXPECT_EQ(static_cast<Heading_Data*>(sensor->getData(ISensorData::HEADING))->heading, number + 128);
  }
  const auto lastArrival = getMilliSecs();
  // The first sender is silent from here on. Its position is held for more than 1.5 seconds before
  // that of the other replaces it, so a short gap doesn't make the value jump.
  for (; longitude() != -1 && getMilliSecs() - lastArrival < 10000; delay(20)) hearOther(200);
  EXPECT_GT(getMilliSecs() - lastArrival, 1500u);
  EXPECT_EQ(longitude(), -1) << "the other one takes over";
}

TEST_F(UDPSensorTest, ASenderThatCallsItsValueWrongHoldsItAgainstNoBetterOne) {
  NetworkDevice other;
  const auto hear = [&](NetworkDevice& from, int warning, double longitude) {
    EXPECT_TRUE(receive(SDatPart{4, warning, 0, image(longitude, 47.0, 1)}.toBytes(), from));
  };
  // Between two wrong values the first sender keeps its place. A good value takes it at once, and
  // a wrong one can't win it back.
  hear(device, 2, 1);
  hear(other, 2, 2);
  EXPECT_EQ(longitude(), 1);
  hear(other, 0, 2);
  EXPECT_EQ(longitude(), 2);
  hear(device, 2, 1);
  EXPECT_EQ(longitude(), 2);
}

TEST_F(UDPSensorTest, TheTrafficOfAllSendersCountsTogether) {
  NetworkDevice other;
  const auto hear = [&](NetworkDevice& from, unsigned address) {
    Traffic_Data seen;
    seen.targets[address].icaoAddress = address;
    EXPECT_TRUE(receive(SDatPart{15, 0, 0, Bytes() + seen.serialize()}.toBytes(), from));
  };
  hear(device, 1);
  hear(other, 2);
  hear(device, 3);  // in place of the first
  const auto& targets = static_cast<Traffic_Data*>(sensor->getData(ISensorData::TRAFFIC))->targets;
  EXPECT_EQ(targets.size(), 2u);
  EXPECT_TRUE(targets.contains(2) && targets.contains(3));
}

TEST(TrafficOfSenders, GoesWithItsSenderAndCountsOnlyTheBest) {
  TrafficOfSenders all(5000);
  const auto take = [&](int port, unsigned address, ISensor::WarningLevel warning, std::uint64_t now) {
    Traffic_Data traffic;
    traffic.targets[address];
    all.take({"127.0.0.1", port}, traffic, warning, now);
  };
  Traffic_Data joined;
  take(1, 10, ISensor::WRONG, 0);
  EXPECT_EQ(all.join(joined, 0), ISensor::WRONG);
  EXPECT_TRUE(joined.targets.contains(10)) << "a replay is all there is";
  // One good record is enough to shut out those marked wrong.
  take(2, 20, ISensor::GOOD, 1000);
  EXPECT_EQ(all.join(joined, 1000), ISensor::GOOD);
  EXPECT_TRUE(joined.targets.size() == 1 && joined.targets.contains(20));
  take(3, 30, ISensor::GOOD, 4000);
  // Records live for 5000. The one of port 2 came at 1000, so it still counts at 5999 and is gone
  // at 6000, when only that of port 3, taken at 4000, is left.
  all.join(joined, 5999);
  EXPECT_EQ(joined.targets.size(), 2u);
  all.join(joined, 6000);
  EXPECT_TRUE(joined.targets.size() == 1 && joined.targets.contains(30));
}

TEST(TrafficOfSenders, TheReportThatChangedLastCounts) {
  TrafficOfSenders all(5000);
  const auto take = [&](int port, int altitude, std::uint64_t now) {
    Traffic_Data traffic;
    traffic.targets[7].altitudeFeet = altitude;
    all.take({"127.0.0.1", port}, traffic, ISensor::GOOD, now);
    all.join(traffic, now);
    return traffic.targets.at(7).altitudeFeet;
  };
  // Only a changed altitude counts as news. The 1000 at 200 is a repeat and loses to the 2000 that
  // was new at 100. In the last step 2100 is a repeat, so 2200 stays.
  EXPECT_EQ(take(1, 1000, 0), 1000);
  EXPECT_EQ(take(2, 2000, 100), 2000);
  EXPECT_EQ(take(1, 1000, 200), 2000) << "the first receiver has lost the target";
  EXPECT_EQ(take(2, 2100, 300), 2100);
  EXPECT_EQ(take(1, 2200, 400), 2200);
  EXPECT_EQ(take(2, 2100, 500), 2200);
}

TEST_F(UDPSensorTest, AValueFailsAfterTwoSecondsThoughDamagedDataGoesOn) {
  // This time-out passes long before the value fails, so hasFailed follows a longer limit of its
  // own.
  open(50);
  ASSERT_TRUE(receiveNumber(1, 8));
  const auto arrival = getMilliSecs();
  Bytes damaged = SDatPart{4, 0, 2, image(9.0, 47.0, 1)}.toBytes();
  damaged[12] ^= std::byte(1);
  while (!sensor->hasFailed(ISensorData::POSITION) && getMilliSecs() - arrival < 10000) {
    // A damaged element must neither count as an update nor make the old value last longer.
    device.send(port, damaged);
    delay(10);
    EXPECT_FALSE(sensor->Update());
  }
  EXPECT_GT(getMilliSecs() - arrival, 1500u) << "a sender at 1 Hz stays steady";
  EXPECT_TRUE(sensor->hasFailed(ISensorData::POSITION));
  // An element that arrives with warning 2 still counts as heard, so its type has not failed.
  ASSERT_TRUE(receive(SDatPart{4, 2, 3, image(9.0, 47.0, 1)}.toBytes()));
  EXPECT_FALSE(sensor->hasFailed(ISensorData::POSITION)) << "a forwarded replay is labelled wrong";
}

TEST(UDPSensorFactory, ASetupWithoutTimeOutOutlastsASenderAtOneHertz) {
  TestSensorContext context;
  UDPSensorFactory factory(context);
  NetworkDevice device;
  const int port = freeUdpPort();
  IniFile config;
  config.setFromString("[S1]\nbufferSize = 65536\nipv6 = 0\nbindPort = " + std::to_string(port));
  factory.loadSetupFromIni(&config, "S1");
  EXPECT_FALSE(config.isAvailable("S1", "timeOut")) << "the form shall show the standard one";
  const auto sensor = factory.Create();
  device.send(port, SDatPart{4, 0, 1, image(8.5, 47.25, 1)}.toBytes());
  for (int tries = 0; !sensor->Update() && tries < 200; ++tries) delay(5);
  // A sender at one hertz would be due again after 1000, so the standard time-out must be longer
  // than this pause.
  delay(1100);
  EXPECT_EQ(sensor->getWarning(ISensorData::POSITION), ISensor::GOOD);
}

TEST(UDPSensorFactory, MakesASilentSensorWhenThePortIsTaken) {
  TestSensorContext context;
  UDPSensorFactory factory(context);
  NetworkDevice other;
  IniFile config;
  config.setFromString("[S1]\nbindPort = " + std::to_string(other.getPort()) +
                       "\nbufferSize = 1048576\nipv6 = 0\ntimeOut = 500");
  factory.loadSetupFromIni(&config, "S1");
  const auto sensor = factory.Create();
  // Create still returns a sensor that can be asked like any other. The trouble shows as a red
  // message and as wrong data.
  EXPECT_EQ(context.messages.all.begin()->second.level, IMessages::MC_RED);
  EXPECT_FALSE(sensor->Update());
  EXPECT_EQ(sensor->getWarning(ISensorData::POSITION), ISensor::WRONG);
}

}  // namespace
