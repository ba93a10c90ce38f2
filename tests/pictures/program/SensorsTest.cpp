// Sensor data that several copies of the real program receive and pass on. The test plays the first and the
// last device.
#include <gtest/gtest.h>

#include <algorithm>
#include <cstdlib>
#include <cstring>
#include <limits>
#include <optional>

#include "core/ini/IniFile.h"
#include "core/time/Timing.h"
#include "support/NetworkDevice.h"
#include "support/Program.h"
#include "support/SensorLog.h"

namespace {

// A copy of the program with a home of its own. One sensor gives it all data, and it forwards them to a port.
class Copy {
 public:
  Copy(const IniFile::Section& sensor, int forwardPort, const Bytes& recording = {}) {
    IniFile config(home / "data/config.ini");
    config.set("", "SensorCount", "2");
    for (int type = 0; type < 21; ++type) config.set("", std::string("D").append(std::to_string(type)), "1");
    for (const auto& [key, value] : sensor) config.set("S1", key, value);
    config.set("", "ForwarderCount", "1");
    config.set("F0", "ForwarderFactory", "1");
    config.set("F0", "Broadcast", "0");
    config.set("F0", "TargetAddress", "127.0.0.1");
    config.set("F0", "TargetPort", std::to_string(forwardPort));
    EXPECT_TRUE(config.save(home / "data/config.ini"));
    writeBytes(home / ".Velmora/Logs/flight.dat", recording);

    setenv("HOME", home.path().c_str(), 1);
    program.emplace(home);
    EXPECT_TRUE(program->waitForWindow());
  }
  ~Copy() { EXPECT_EQ(program->close(), 0) << program->output(); }

 private:
  ProgramHome home;
  std::optional<Program> program;
};

IniFile::Section udpSensor(int port) {
  return {{"FactoryIndex", "2"},
          {"bufferSize", "1048576"},
          {"timeOut", "500"},
          {"bindPort", std::to_string(port)}};
}

TEST(ProgramSensors, TravelFromDeviceToDeviceUntilTheFirstFallsSilent) {
  NetworkDevice device;
  const int firstPort = freeUdpPort(), secondPort = freeUdpPort();
  Copy second(udpSensor(secondPort), device.getPort());
  Copy first(udpSensor(firstPort), secondPort);

  std::map<int, SDatPart> received;
  const auto travels = [&](double longitude) {
    const SDatPart parts[] = {{4, 0, 1, image(longitude, 47.25, 1000)},
                              {1, 1, 1, image(1., 0., 0., 0., 0., 1., 0., -1., 0., 0, 1000)},
                              {15, 0, 1,
                               image('\0', 0xABCDEF, 8.5, 47.25, 3000, 100, 0, 7000, 1, 90.f) +
                                   bytes("44 2d 45 41 42 43 00 00 00")}};
    Bytes datagram;
    for (const SDatPart& part : parts) datagram = datagram + part.toBytes();
    device.send(firstPort, datagram);
    received = device.receive();
    return std::ranges::all_of(parts, [&](const SDatPart& sent) {
      return received[sent.type].payload == sent.payload && received[sent.type].warning == sent.warning;
    });
  };
  ASSERT_TRUE(waitUntil([&] { return travels(8.5); }));
  for (int step = 1; step <= 20; ++step) EXPECT_TRUE(waitUntil([&] { return travels(step); })) << step;

  EXPECT_TRUE(waitUntil([&] {
    const auto parts = device.receive();
    return parts.contains(4) && parts.at(4).warning == 2;
  }));
}

TEST(ProgramSensors, ARecordedFlightIsFlownAgain) {
  Bytes recording = logHeader(1, 0);
  for (int time = 0; time < 600000; time += 40)
    recording = recording + logRecord(time, 4, image(double(time), 47.0, time));
  NetworkDevice device;
  Copy copy({{"FactoryIndex", "1"}, {"fileName", "flight.dat"}, {"level", "GOOD"}}, device.getPort(),
            recording);

  const auto recordedTime = [&] {
    int time = 0;
    const Bytes position = device.receive()[4].payload;
    if (position.size() == 20) std::memcpy(&time, &position[16], sizeof time);
    return time;
  };
  // How many seconds the flight lags behind the clock, until it reaches that time. What comes late to the
  // test seems to lag more, so the least counts.
  const auto findLag = [&](int end) {
    double least = std::numeric_limits<double>::infinity();
    EXPECT_TRUE(waitUntil([&] {
      const int time = recordedTime();
      if (time > 0) least = std::min(least, getSecs() - time / 1000.0);
      return time >= end;
    }));
    return least;
  };
  ASSERT_TRUE(waitUntil([&] { return recordedTime() > 0; }));
  device.dropWhatWaits();
  const int begin = recordedTime();
  const double lagAtFirst = findLag(begin + 2000);
  findLag(begin + 5000);
  // At half or twice its speed it would lag by 5 seconds more or by 2.5 less.
  EXPECT_NEAR(findLag(begin + 7000), lagAtFirst, 1.5);
}

}  // namespace
