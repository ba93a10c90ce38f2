#include <gtest/gtest.h>

#include "ahrs/unit/RadioClient.h"
#include "ahrs/unit/SensorFusionClient.h"
#include "sensors/data/Attitude_Data.h"
#include "sensors/data/LandingBeam_Data.h"
#include "support/NetworkDevice.h"
#include "support/Program.h"
#include "support/ScriptedApp.h"
#include "support/SensorUnit.h"
#include "support/SimulatedFlight.h"
#include "support/TCPDevice.h"

using enum ISensorData::Type;
using enum SensorUnit::Line;

namespace {

Bytes frame(int type, const Bytes& payload = {}) { return SensorUnit::frame(type, payload); }
// Takes bytes off the end; lacking must not exceed the size, or the subtraction wraps round to a
// huge length.
Bytes cut(Bytes whole, std::size_t lacking) { return whole.resize(whole.size() - lacking), whole; }
// The 7 comes back as the calibration version, and the three doubles as the installation angles.
Bytes state(double pitch, const std::string& pairs = "") {
  return frame(0, bytes("01 07 00000000") + image(pitch, 2., 3.) + bytes(pairs));
}

// Both links, registered with the unit. Their clock moves only when the test moves it.
class UnitLinks : public testing::Test {
 protected:
  // Each link reads the clock through this fixture, so a test only has to change now. A test body
  // starts when both links are registered, so what it sends isn't lost to a link the unit doesn't
  // know yet.
  UnitLinks() {
    address.host = "127.0.0.2";
    client.emplace(app, address, [this] { return now; });
    radios.emplace(app.messages, address, [this] { return now; });
    update();
    EXPECT_TRUE(waitUntil([&] { return unit->isRegistered(SENSORS) && unit->isRegistered(RADIOS); }));
  }

  // The radios are polled into a variable first, because || would skip the second link whenever
  // the first one had data. The message is emptied so that a text from an earlier call can't pass
  // for a new one.
  bool update() {
    message = {};
    const bool hasRadioData = radios->Update();
    return client->Update(message) || hasRadioData;
  }
  // Within this machine a datagram has arrived when it is sent.
  bool hear(SensorUnit::Line line, const Bytes& datagram) { return unit->send(line, datagram), update(); }
  // Needs an attitude to have arrived, since the result of getData() is used unchecked.
  double getBank() {
    return SimulatedFlight::anglesOf(static_cast<Attitude_Data*>(client->getData(ATTITUDE))->attitude).bank;
  }
  bool waitForFrame(SensorUnit::Line line, const Bytes& wanted) {
    return waitUntil([&] { return unit->countReceived(line, wanted) > 0; });
  }

  ScriptedApp app;
  // Kept apart from the unit, so that a unit made anew in a test is found at the same address. It
  // must be declared before the unit, which is built from it.
  UnitAddress address = SensorUnit::createAddress();
  std::optional<SensorUnit> unit{address};
  // Seconds. It is declared before the links that read it and so outlives them.
  double now = 100;
  std::optional<SensorFusionClient> client;
  std::optional<RadioClient> radios;
  FusionMessage message;
};

}  // namespace

// Only three whole frames may come out: type 4, the one with a start marker in its payload, and
// type 2. What lies between them has to be skipped without swallowing the frame that follows.
TEST(FusionProtocolParser, FindsTheFramesWhereverTheDatagramsAreCut) {
  // A frame is 50524541, the type, the payload, a check byte and 504F5354. An empty frame of type
  // 4 has the check byte 04, so the 00 after type 01 is wrong.
  const Bytes markerInside = frame(7, bytes("50524541 0908")), wrongSum = bytes("50524541 01 00 504F5354");
  // The stray 50 52 is the beginning of a start marker, so the parser has to begin again when the
  // real marker follows. Cutting 5 bytes takes the check byte and the end marker off the frame of
  // type 1.
  const Bytes stream = bytes("00 50 52") + frame(4) + bytes("50524541 504F5354") + markerInside + wrongSum +
                       cut(frame(1, bytes("0102")), 5) + frame(2, bytes("FFFF"));
  // Covers each cut from single bytes to the whole stream at once. The frames are read after the
  // last piece, so they have to pile up over the calls of parse().
  for (std::size_t size = 1; size <= stream.size(); ++size) {
    FusionProtocolParser parser;
    for (std::size_t done = 0; done < stream.size(); done += size)
      parser.parse(std::span(stream).subspan(done, std::min(size, stream.size() - done)));
    Bytes found;
    for (const UnitFrame& whole : parser.frames) found = found + whole.toBytes();
    EXPECT_EQ(found, bytes("50524541 04 04 504F5354") + markerInside + frame(2, bytes("FFFF"))) << size;
  }
}

TEST_F(UnitLinks, RecordsStateDetailsAndMessagesArrive) {
  // Three frames in one datagram: the later attitude wins, hence a bank of 20 and not 10.
  EXPECT_TRUE(hear(
      SENSORS, frame(1, bytes("02") + image(123., 0)) + SensorUnit::attitude(10) + SensorUnit::attitude(20)));
  EXPECT_NEAR(getBank(), 20, 1e-6);
  EXPECT_EQ(client->getSupportedDataTypes(), (std::vector{HEADING, ATTITUDE}));
  EXPECT_TRUE(app.messages.getText().starts_with(L"External Gyrolux connected."));

  // State, details and messages are taken in, yet they are no sensor data, so update() gives
  // false. The texts carry their length in front: 2 for each of them here.
  EXPECT_FALSE(hear(SENSORS, state(1, "0100 1501 0209") + frame(2, image(2) + bytes("6F6B")) +
                                 frame(3, bytes("01") + image(-1, 2) + bytes("6869"))));
  EXPECT_EQ(std::tuple(message.text, message.milliseconds, message.isWarning), std::tuple("hi", -1, true));
  EXPECT_EQ(client->getSensorDetails(), "External Gyrolux:\nok");
  EXPECT_EQ(client->getCalibrationVersion(), 7u);
  EXPECT_TRUE(client->manualGyroCalibrationDone());
  EXPECT_EQ(client->getWarning(ATTITUDE), ISensor::GOOD);
  EXPECT_EQ(client->getWarning(HEADING), ISensor::WRONG);
  EXPECT_TRUE(client->hasFailed(HEADING));
  // A state with an angle that is no number is dropped, and the angles from before stay.
  hear(SENSORS, state(NAN));
  EXPECT_EQ(client->getInstallationCalibration(), (InstallationAngles{1, 2, 3}));

  // The attitude stops while the unit goes on.
  for (; now < 105; now += 1) {
    EXPECT_FALSE(client->hasFailed(ATTITUDE));
    hear(SENSORS, state(1));
  }
  // The last attitude came at 100. It still counts at 104 and has failed at 105, although a state
  // arrived every second: other frames don't renew it.
  hear(SENSORS, state(1));
  EXPECT_TRUE(client->hasFailed(ATTITUDE));
}

// Each round sends good data, then one broken datagram, and checks that the good data still stand.
// The good frames of the next round show that the parser has recovered from the broken one.
TEST_F(UnitLinks, BrokenFramesChangeNothingAndTheNextGoodOneCounts) {
  const Bytes localizer = frame(1, bytes("00 10") + image(0.3f, 0.2f));
  // A frame that begins and never ends.
  const Bytes endless = bytes("50524541 01") + Bytes(60000, std::byte(1));
  const std::pair<SensorUnit::Line, Bytes> broken[] = {
      {SENSORS, frame(1)},
      {SENSORS, frame(1, bytes("01 0000"))},
      {SENSORS, frame(1, bytes("04 0000"))},
      {SENSORS, frame(1, bytes("15") + Bytes(200))},
      {SENSORS, frame(1, bytes("0E") + image(0x7FFFFFFF) + Bytes(400))},
      {SENSORS, frame(0, bytes("01 07") + Bytes(27, std::byte(0x40)))},
      {SENSORS, frame(2, bytes("0100"))},
      {SENSORS, frame(2, image(-1) + bytes("41"))},
      {SENSORS, frame(2, image(2) + bytes("41"))},
      {SENSORS, frame(3, bytes("01") + image(5, -2000000000) + bytes("41"))},
      {SENSORS, frame(3, bytes("01 0000"))},
      {SENSORS, cut(SensorUnit::attitude(70), 30)},
      {SENSORS, cut(SensorUnit::attitude(70), 5) + bytes("00 504F5354")},
      {SENSORS, endless},
      {RADIOS, frame(1)},
      {RADIOS, frame(1, bytes("09"))},
      {RADIOS, frame(1, bytes("00 11 00"))},
      {RADIOS, frame(1, bytes("FF 15") + Bytes(20))},
      {RADIOS, frame(2)},
      {RADIOS, frame(2, bytes("02") + Bytes(33))},
      {RADIOS, cut(localizer, 7)},
      {RADIOS, endless},
  };
  // The bank is also the number of the round: in round 3 it has to be 3, so a horizon left over
  // from round 2 would show.
  double bank = 0;
  for (const auto& [line, datagram] : broken) {
    SCOPED_TRACE(++bank);
    ASSERT_TRUE(hear(SENSORS, SensorUnit::attitude(bank)));
    ASSERT_TRUE(hear(RADIOS, localizer));
    // 40 datagrams of 60005 bytes make about 2.4 MB without an end marker.
    for (int i = 0; i < (datagram == endless ? 40 : 1); ++i) EXPECT_FALSE(hear(line, datagram));
    EXPECT_NEAR(getBank(), bank, 1e-6);
    EXPECT_EQ(client->getSupportedDataTypes().size(), 1u);
    // Joined, the two texts prove in one comparison that the details are still the placeholder and
    // that no message came.
    EXPECT_EQ(client->getSensorDetails() + message.text, "Details not received yet.\n");
    EXPECT_FALSE(client->manualGyroCalibrationDone());
    EXPECT_EQ(radios->getRadioCount(), 1u);
    EXPECT_EQ(radios->getReceiverData(0, 0)->getType(), LOCALIZER);
  }
  // The last broken datagram went to the radios and has no next round to show the recovery, so it
  // is checked here.
  EXPECT_TRUE(hear(RADIOS, localizer));
}

TEST_F(UnitLinks, AnotherDeviceCannotTiltTheHorizon) {
  NetworkDevice stranger;
  // Both frames are well formed, and the unit could send the same ones with effect. Only their
  // sender is a reason to ignore them.
  stranger.send(address.sensors.data, SensorUnit::attitude(70));
  stranger.send(address.radios.data, frame(1, bytes("00 10") + image(0.3f, 0.2f)));
  EXPECT_FALSE(update());
  EXPECT_FALSE(client->dataReceived());
}

TEST_F(UnitLinks, AUnitThatIsSwitchedOffIsMissedAndFoundAgain) {
  client->setFallbackSpeed(95);
  hear(SENSORS, SensorUnit::attitude(10));
  unit.reset();
  // The attitude holds 1.9 seconds after it came and has failed after 2.1.
  now += 1.9, update();
  EXPECT_FALSE(client->hasFailed(ATTITUDE));
  now += 0.2, update();
  EXPECT_TRUE(client->hasFailed(ATTITUDE));
  EXPECT_EQ(client->getWarning(ATTITUDE), ISensor::WRONG);
  EXPECT_EQ(app.messages.getText(), L"\nWarning: External Gyrolux disconnected.\n");

  // The unit repeats its attitude because the moment at which the link registers again isn't
  // known.
  unit.emplace(address).keepSending(SENSORS, SensorUnit::attitude(-15));
  ASSERT_TRUE(waitUntil([&] { return update(); }));
  EXPECT_FALSE(client->hasFailed(ATTITUDE));
  // The speed was set before the unit went away, so the link has to tell it to the new unit
  // unasked.
  EXPECT_TRUE(waitForFrame(SENSORS, frame(1, image(95.))));

  client.reset();
  EXPECT_TRUE(app.messages.all.empty());
  EXPECT_TRUE(waitUntil([&] { return !unit->isRegistered(SENSORS); }));
}

TEST_F(UnitLinks, CommandsReachTheUnitOrThePilotIsTold) {
  app.onFrame = [&] { now += 1; };
  client->calibrate(ISensorFusion::GYRO_RATE_CALIBRATION);
  // Each frame adds a second, so the calibration held the program for 15 frames.
  EXPECT_EQ(now, 115);
  EXPECT_TRUE(waitForFrame(SENSORS, bytes("50524541 00 00 00 00 504F5354")));
  EXPECT_TRUE(app.messages.all.empty());

  unit.reset();
  // The commands are repeated because a link may notice only after sending that nobody listens.
  // Two messages are expected, one from each link.
  EXPECT_TRUE(waitUntil([&] {
    client->calibrate(ISensorFusion::STORE_INSTALLATION);
    radios->setUsedReceiverCapability(0, IRadioManager::OFF, 0);
    return app.messages.all.size() == 2;
  }));
  app.messages.all.clear();
  client->calibrate(ISensorFusion::GYRO_RATE_CALIBRATION);
  EXPECT_EQ(app.messages.getText(), L"The Gyrolux can't be reached: its gyro is not calibrated.");
  // Without a unit there is nothing to wait for, so not one frame passed.
  EXPECT_EQ(now, 115);

  // Given while the unit is away and not repeated, this command has to reach the unit once it is
  // back.
  client->calibrate(ISensorFusion::REVERT_INSTALLATION);
  unit.emplace(address);
  EXPECT_TRUE(
      waitUntil([&] { return update(), unit->countReceived(SENSORS, frame(0, bytes("02 00"))) == 1; }));
}

TEST_F(UnitLinks, RadiosAreListedHeardAndForgotten) {
  // The list goes by columns: the number of radios, then all capabilities, all used ones and all
  // frequencies.
  hear(RADIOS,
       frame(2, bytes("02") + image(6ull, 30ull) + bytes("02 03") + image(110300000ull, 335000000ull)));
  EXPECT_EQ(radios->getRadioCount(), 2u);
  EXPECT_EQ(radios->getReceiverCapabilities(1), 30u);
  EXPECT_EQ(radios->getUsedCapability(1), IRadioManager::GLIDESLOPE);
  EXPECT_EQ(radios->getUsedFrequency(0), 110300000u);
  // There is no radio 2, and asking for it gives 0.
  EXPECT_EQ(radios->getUsedFrequency(2), 0u);

  // Amplitudes of 0.006 and 0.005 pass, while 0.004 and 0.005 bring the message.
  hear(RADIOS,
       frame(1, bytes("00 10") + image(0.006f, 0.005f)) + frame(1, bytes("01 11") + image(0.004f, 0.005f)));
  EXPECT_EQ(app.messages.getText(), L"Bad GS signal!");
  EXPECT_EQ(static_cast<LandingBeam_Data*>(radios->getReceiverData(0, 0))->amplitude90Hz, 0.006f);
  now += 2.1, update();
  EXPECT_EQ(radios->getReceiverData(0, 0), nullptr);

  unit.reset();
  EXPECT_TRUE(waitUntil([&] { return radios->getRadioCount() == 0; }));
}

TEST(SimpleTCPClient, KeepsAliveAndCallsASilentPeerAgain) {
  TCPDevice device;
  SimpleTCPClient client;
  EXPECT_FALSE(client.send(bytes("41 0A")));
  client.setKeepAlive(bytes("42 0A"), 0.02);
  client.tryConnect({{"127.0.0.1", device.getPort()}, 1, 0.01, 0});
  ASSERT_TRUE(device.accept());
  EXPECT_EQ(device.receiveLine(), "B\n");
  device.send("C");
  EXPECT_TRUE(waitUntil([&] { return client.recv() == bytes("43"); }));

  TCPDevice silent;
  // The client keeps a bare pointer to the counter and is destroyed after the local variables
  // declared below it, so the counter is static. The count is atomic because OnConnect() may come
  // from another thread.
  struct : ISimpleTCPCallback {
    void OnConnect() override { ++connections; }
    std::atomic<int> connections = 0;
  } static counter;
  client.addCallback(&counter);
  // Nobody accepts this call, but the system completes it for a listening socket, so it counts as
  // a connection. As the peer stays silent, the client has to drop it and connect again.
  client.tryConnect({{"127.0.0.1", silent.getPort()}, 1, 0.01, 0.05});
  EXPECT_TRUE(waitUntil([&] { return counter.connections >= 2; }));
}
