/*
 * Writes sentences to a simulated serial line and checks what the GPS and attitude sensors make of
 * them. A common fixture creates either sensor through its factory from an ini section, as a saved
 * setup would. The GPS tests send a full fix each second, so rates of climb and turn can be worked
 * out by hand from neighbouring fixes. The other test mixes good and damaged sentences and looks
 * at what survives.
 */
#include "devices/serial/ComGPSReceiver.h"
#include "devices/serial/LevilSensor.h"
#include "support/DeviceFixture.h"
#include "support/NMEASentence.h"
#include "support/SerialDevice.h"

namespace {

template <class Factory>
struct Serial : DeviceFixture {
  Serial() {
    IniFile config;
    config.setFromString("[S1]\nbaudRate = 4800\ntimeoutMs = 1100\nbufferSize = -1\ndevice = " +
                         line.getPath());
    Factory factory(context);
    factory.loadSetupFromIni(&config, "S1");
    // The cast is unchecked, so the factory given here has to create a DeviceSensor.
    sensor.reset(static_cast<DeviceSensor*>(factory.Create().release()));
  }
  void hear(const std::string& text, double secondsLater = 0) {
    line.send(text);
    receive(secondsLater);
  }

  SerialDevice line;
};

struct SerialGPS : Serial<ComGPSReceiverFactory> {
  // The satellites must fill five fields, empty ones included, or the values behind them in the
  // sentence would shift.
  void hearFix(const std::string& time, const std::string& altitude, const std::string& speedAndTrack,
               const std::string& satellites = "01,02,03,04,05") {
    hear(nmeaSentence("GPGGA," + time + ",4730.0,N,00815.0,W,1,08,0.9," + altitude + ",M,46.9,M,,"), 1);
    // At this point the new altitude is in but the new track is not, so this is the rate from the
    // previous two fixes.
    turnRateBetweenSentences = sensor->hasFailed(TURN_RATE) ? 0 : get<TurnRate_Data>().turnRate;
    hear(nmeaSentence("GPGSA,A,3," + satellites + ",,,,,,,,2.5,1.3,2.1") +
         nmeaSentence("GPRMC," + time + ",A,4730.0,N,00815.0,W," + speedAndTrack + ",261226,,"));
  }
  // The warning levels of fix, heading, altitude, position and speed.
  std::string getLevels() {
    std::string levels;
    for (const auto type : {GPS, HEADING, ALTITUDE, POSITION, GROUND_SPEED})
      levels += char('0' + sensor->getWarning(type));
    return levels;
  }
  double turnRateBetweenSentences = 0;
};

TEST_F(SerialGPS, ClimbsAndTurnsAcrossMidnight) {
  // A sentence without a fix brings only the GPS data to life, no position.
  hear(nmeaSentence("GPGGA,235957,,,,,0,00,,,,,,,"));
  EXPECT_EQ(getLivingTypes(), std::vector{GPS});
  hearFix("235958", "100", "90,330");
  EXPECT_EQ(getLivingTypes(), std::vector({GPS, HEADING, POSITION, ALTITUDE, GROUND_SPEED}));
  EXPECT_EQ(get<Position_Data>().longitude, 351.75);
  hearFix("235959", "101", "90,350");
  hearFix("000000", "104", "90,020");
  // From 330 to 350 in one second. The step from 350 to 020 then gives 30, across north.
  EXPECT_NEAR(turnRateBetweenSentences, 20, 1e-6);
  EXPECT_NEAR(get<TurnRate_Data>().turnRate, 30, 1e-6);
  EXPECT_NEAR(get<VerticalSpeed_Data>().verticalSpeedMetresPerSecond, 3, 1e-6);
  // The climb is dated halfway between its two altitudes, at 23:59:59.5, which is 86399.5 s after
  // midnight. The step to 000000 counts as one second, not as a day back.
  EXPECT_EQ(get<VerticalSpeed_Data>().timeStamp, 86399500u);
  hearFix("000001", "106", "90,020");
  EXPECT_NEAR(get<VerticalSpeed_Data>().verticalSpeedMetresPerSecond, 2, 1e-6);
}

TEST_F(SerialGPS, TrustsEachValueAsFarAsTheFixGoes) {
  // The digits follow the order of getLevels. Low speed or only four satellites lower the trust in
  // fix, heading and altitude, three satellites hit the altitude hardest, and without speed and
  // track those two go while the position stays at 0.
  for (const auto& [speedAndTrack, satellites, levels] : {std::tuple{"90,10", "01,02,03,04,05", "00000"},
                                                          {"9,10", "01,02,03,04,05", "11100"},
                                                          {"90,10", "01,02,03,04,", "11100"},
                                                          {"90,10", "01,02,03,,", "11211"},
                                                          {",", "01,02,03,04,", "22102"}}) {
    hearFix("120000", "100", speedAndTrack, satellites);
    EXPECT_EQ(getLevels(), levels) << speedAndTrack << " " << satellites;
  }
  // This is just past the timeout of 1100 ms: the values are no longer trusted but the position
  // can still be read. One second later, after twice the timeout, they are gone.
  pass(1.2);
  EXPECT_EQ(getLevels(), "22222");
  EXPECT_FALSE(sensor->hasFailed(POSITION));
  pass(1);
  EXPECT_TRUE(getLivingTypes().empty());
}

using SerialAttitude = Serial<LevilSensorFactory>;

TEST_F(SerialAttitude, TakesOnlySoundSentences) {
  // Reading starts afresh at each dollar sign, so neither the noise nor the broken-off sentence
  // spoils the good one.
  hear("noise$RPYL,7,$RPYL,100,-50,900,300,30,2000,0,0\r\n");
  expectAttitude(90, -5, 10);
  // The 2 g pull at a slip angle of 30 degrees: 2 x 9.81 x sin 30 = 9.81 sideways, and 2 x 9.81 x
  // cos 30 = 16.99 downwards.
  EXPECT_NEAR(get<Acceleration_Data>().x, 9.81, 1e-6);
  EXPECT_NEAR(get<Acceleration_Data>().y, -16.99, 0.01);
  EXPECT_EQ(get<TurnRate_Data>().turnRate, 3);
  EXPECT_EQ(sensor->getWarning(ATTITUDE), ISensor::UNRELIABLE);

  // None of these counts: a 1 in the seventh field, one field too few, another kind of sentence,
  // and a line of over a thousand characters.
  line.send(
      "$RPYL,0,0,0,0,0,1000,1,0\n$RPYL,0,0,0,0,0,1000,0\n$APENV1,0,0,0,0,0,0,0,0\n$RPYL,0,0,0,0,0,1000,0," +
      std::string(1024, '0') + "\n");
  // 2.5 s pass in all, so the values of the good sentence run out too.
  for (int frame = 0; frame < 10; ++frame) EXPECT_FALSE(sensor->updateAt(now += 0.25));
  EXPECT_TRUE(getLivingTypes().empty());
  EXPECT_EQ(sensor->getSensorDetails(), "Error: Device not connected.");
  // A good sentence is read again right after the overlong one. Its last field may be empty.
  hear("$RPYL,0,0,10,0,0,1000,0,\n");
  EXPECT_EQ(get<Heading_Data>().heading, 1);
  hear("$RPYL,0,,20,,0,1000,0,\n");
  EXPECT_EQ(getLivingTypes(), std::vector({HEADING, TURN_RATE})) << "empty fields are missing values";
}

}  // namespace
