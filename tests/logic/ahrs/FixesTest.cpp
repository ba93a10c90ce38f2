/*
 * Follows position fixes through the smoothing filter, the filter against jumps, the worker stage
 * that rates them and warns, and a serial source that takes precedence over the internal receiver.
 * The filters get made-up fixes directly, while the other tests pass them through a rig with a
 * chosen lapse of time and look at its results. For the serial source a fake link is switched on
 * and filled by the test.
 */
#include <gtest/gtest.h>

#include <atomic>

#include "ahrs/fusion/gnss/Acceleration_Subfilter.h"
#include "ahrs/fusion/gnss/FeltForce_Subfilter.h"
#include "ahrs/fusion/gnss/Fixes.h"
#include "ahrs/fusion/sources/ExternalRawDataSource.h"
#include "support/FusionRig.h"
#include "support/NMEASentence.h"
#include "support/Program.h"

namespace {

// A fix that lies `north` metres north of 47° N 8° E.
GPS_Data fixAt(std::uint32_t milliseconds, double north, double knots = 100, double track = 0) {
  GPS_Data fix;
  fix.timeStamp = milliseconds;
  // A degree of latitude is 111195 metres long, so distances in metres can be turned back the same
  // way in the checks.
  fix.latitude = 47 + north / 111195, fix.longitude = 8, fix.altitudeMetres = 500;
  fix.groundSpeedKnots = knots, fix.groundTrack = track;
  fix.fixQuality = fix.status = 1, fix.satellites = 8, fix.pdop = 2;
  fix.positionAvailable = fix.altitudeAvailable = fix.speedAvailable = fix.groundTrackAvailable = true;
  return fix;
}

Raw_Data sampleWith(const GPS_Data& fix) {
  Raw_Data sample;
  sample.gpsData = fix;
  sample.gpsAvailable = true;
  return sample;
}

// The receiver's end of a serial line.
struct TestLink : IComSocket {
  bool connectSocket(const std::string& address) override { return ++attempts, isOn && address == "00:11"; }
  int send(std::span<const char> bytes) override { return int(bytes.size()); }
  int recv(std::span<char> buffer) override {
    // At most a buffer's worth is handed out, and the rest waits for the next call.
    const std::size_t count = waiting.copy(buffer.data(), buffer.size());
    waiting.erase(0, count);
    return int(count);
  }
  int getAvailableBytes() override { return int(waiting.size()); }
  void closeSocket() override {}

  std::atomic<bool> isOn = false;
  // Failed attempts count too, so a test can wait for the first one. Both members are atomic
  // because connecting may happen on another thread.
  std::atomic<int> attempts = 0;
  std::string waiting;
};

}  // namespace

TEST(GPSLowPassFilter, SmoothsAcrossNorthAndTakesAFixBack) {
  GPSLowPassFilter filter(1.0 / 3);
  filter.filter(fixAt(1000, 0, 100, 350));
  // The older fix has the weight exp(-0.18) = 0.835.
  const GPS_Data smoothed = filter.filter(fixAt(1200, 10, 100, 10));
  // The track of 350 counts as -10, so the mean lies just east of north. A plain mean of the
  // numbers would be about 165.
  EXPECT_NEAR(smoothed.groundTrack, 0.907, 0.01);
  // The older fix lies at 0 metres and the newer at 10: 10 / 1.835 = 5.45.
  EXPECT_NEAR((smoothed.latitude - 47) * 111195, 5.45, 0.01);
  // A fix with the same time stamp changes nothing, however far away it lies.
  EXPECT_EQ(filter.filter(fixAt(1200, 999)).latitude, smoothed.latitude);
  EXPECT_NEAR(filter.popLast().groundTrack, 350, 1e-6);
  // The clock has passed midnight.
  EXPECT_NEAR(filter.filter(fixAt(0, 0, 60, 90)).groundSpeedKnots, 60, 1e-6);
}

TEST(Fixes, TheTimeOfDayRunsOnOverMidnight) {
  GPS_Data fix;
  fix.hours = 23, fix.minutes = fix.seconds = 59, fix.milliseconds = 900;
  // The step is 1 h 2 min 3.204 s. From 23:59:59.900 the carry runs through all fields and the
  // hour wraps to 1.
  extrapolateTime(fix, fix, 3723204);
  EXPECT_EQ(std::tuple(fix.hours, fix.minutes, fix.seconds, fix.milliseconds), std::tuple(1, 2, 3, 104));
}

TEST(GPS_Filter, RefusesAJumpUntilItHasLastedAndRecovers) {
  for (const bool feels : {true, false}) {
    GPS_Filter filter;
    if (feels)
      filter.addSubFilter(std::make_unique<FeltForce_Subfilter>(9.81));
    else
      filter.addSubFilter(std::make_unique<Acceleration_Subfilter>(30, 20));
    std::string verdicts;
    for (int second = 0; second < 14; ++second)
      verdicts +=
          "ADR"[filter.filter(fixAt(second * 1000, second * 50 + (second >= 5 ? 2000 : 0)), 50 + second)];
    EXPECT_EQ(verdicts, "AAAAARRRAAAAAA");
    // The time stamp alone makes a duplicate; the place and the clock differ here.
    EXPECT_EQ(filter.filter(fixAt(13000, 0), 64), GPS_Filter::DUPLICATE);
    EXPECT_EQ(filter.getGPSQualityRating(), feels ? GPS_Filter::GOOD : GPS_Filter::BAD);
  }
}

TEST(WorkerGPSStage, OnlyAFixThatMattersAndIsBadIsWarnedOf) {
  // Weak geometry (pdop 5) is warned of at 100 knots but not at 3, while too few satellites are
  // warned of even then. A missing track matters at 6 knots, not at 3.
  const struct {
    double knots;
    std::function<void(GPS_Data&)> spoil;
    bool isUsable, isWarnedOf;
  } cases[] = {
      {100, [](GPS_Data&) {}, true, false},
      {100, [](GPS_Data& fix) { fix.pdop = 5; }, false, true},
      {3, [](GPS_Data& fix) { fix.pdop = 5; }, false, false},
      {3, [](GPS_Data& fix) { fix.satellites = 3; }, false, true},
      {3, [](GPS_Data& fix) { fix.groundTrackAvailable = false; }, true, false},
      {6, [](GPS_Data& fix) { fix.groundTrackAvailable = false; }, false, true},
      {100, [](GPS_Data& fix) { fix.altitudeAvailable = false; }, false, true},
  };
  for (const auto& [knots, spoil, isUsable, isWarnedOf] : cases) {
    GPS_Data fix = fixAt(1000, 0, knots);
    spoil(fix);
    FusionRig rig;
    const FusionResults& data = rig.feed(sampleWith(fix));
    EXPECT_EQ(data.qualities[ISensorData::POSITION].warning, isUsable ? ISensor::GOOD : ISensor::UNRELIABLE);
    EXPECT_EQ(data.message.isWarning, isWarnedOf) << knots;
    // The altitude is passed on even when the position is rated unreliable.
    EXPECT_EQ(data.altitude.has_value(), fix.altitudeAvailable);
  }
}

TEST(WorkerGPSStage, AFixThatIsLostWhileStandingIsWarnedOf) {
  FusionRig rig;
  rig.feed(sampleWith(fixAt(1000, 0, 0)));
  // The limit lies near 2 seconds: 1.9 pass without a warning, 2.1 don't.
  EXPECT_EQ(rig.wait(1.9).message.text, "");
  EXPECT_EQ(rig.wait(0.2).message.text, "Warning: Bad gps / Low pose accuracy.");
}

TEST(WorkerGPSStage, AJumpAfterAPauseLeavesTheLastFixStanding) {
  FusionRig rig;
  for (int i = 0; i < 5; ++i) rig.feed(sampleWith(fixAt(i * 1500, i * 75)), 1.5);
  rig.feed(sampleWith(fixAt(7500, 9000)), 1.5);
  // The last good fix, at 300 metres, is carried on for 1.5 seconds at 100 knots: 300 + 77 = 377.
  // The jump to 9000 leaves no trace.
  EXPECT_NEAR((rig.data.position->latitude - 47) * 111195, 377, 2);
}

TEST(ExternalRawDataSource, ItsFixesComeBeforeTheInternalOnesWhileItSpeaks) {
  auto ownedLink = std::make_unique<TestLink>();
  TestLink& link = *ownedLink;
  auto ownedSource = std::make_unique<ExternalRawDataSource>(BluetoothDevice{"Puck", "00:11"},
                                                             std::move(ownedLink), 32, 2000);
  const ExternalRawDataSource& source = *ownedSource;
  FusionRig rig({}, {}, std::move(ownedSource));
  std::uint32_t stamp = 0;
  const auto pass = [&](double seconds) -> FusionResults& {
    // Each pass brings a new internal fix at 47° N, so the latitude tells which source is in use.
    return rig.feed(sampleWith(fixAt(stamp += 1000, 0)), seconds);
  };

  EXPECT_EQ(pass(0.01).message.text, "Connection lost: Bluetooth device: Puck | 00:11");
  // The loss is reported once, not with every pass.
  EXPECT_EQ(pass(0.9).message.text, "");
  EXPECT_NEAR(rig.data.position->latitude, 47, 1e-6);
  ASSERT_TRUE(waitUntil([&] { return link.attempts == 1; }));

  link.isOn = true;
  ASSERT_TRUE(waitUntil([&] { return pass(1.1).areAllConnected; }));
  EXPECT_EQ(rig.data.message.text, "Connection established: Bluetooth device: Puck | 00:11");
  link.waiting = nmeaSentence("GPGGA,123519,4830.000,N,01115.000,E,1,08,0.9,545.4,M,46.9,M,,");
  while (!link.waiting.empty()) pass(0.01);
  // 4830.000 means 48 degrees and 30 minutes, which is 48.5.
  EXPECT_NEAR(rig.data.position->latitude, 48.5, 1e-6);

  EXPECT_TRUE(pass(11).areAllConnected);
  // The link survives 11 seconds of silence but not 12.1, and then the internal fix counts again.
  EXPECT_FALSE(pass(1.1).areAllConnected);
  EXPECT_NEAR(rig.data.position->latitude, 47, 1e-6);
  EXPECT_TRUE(source.isCompatible());
}

TEST(ConcurrentComSocket, CarriesBytesOnlyOnceItIsConnected) {
  auto owned = std::make_unique<TestLink>();
  TestLink& link = *owned;
  link.waiting = "abc";
  ConcurrentComSocket socket(std::move(owned));
  EXPECT_FALSE(socket.connectSocket("00:11"));
  // The link already holds three bytes, but they stay hidden until a connection succeeds.
  EXPECT_EQ(socket.getAvailableBytes(), 0);
  link.isOn = true;
  EXPECT_TRUE(socket.connectSocket("00:11"));
  EXPECT_EQ(socket.getAvailableBytes(), 3);
}
