/*
 * Exercises the serial, TCP and UDP endpoints against peers on the same machine. They share one
 * contract: recv gives the number of bytes, 0 while the line is quiet and a negative number once
 * it is gone, and send tells whether it succeeded. As recv doesn't wait for data, the tests poll
 * through receive or waitUntil. Each peer has to exist before its endpoint opens or connects.
 */
#include <fcntl.h>
#include <gtest/gtest.h>
#include <termios.h>
#include <unistd.h>

#include "net/Drain.h"
#include "net/RS232.h"
#include "net/Socket.h"
#include "net/TCPSocket.h"
#include "support/NetworkDevice.h"
#include "support/Program.h"
#include "support/SerialDevice.h"
#include "support/TCPDevice.h"

namespace {

// Collects what arrives in pieces of at most 100 bytes, so 256 bytes take at least three rounds.
// An error counts as nothing received, and if the wait runs out the result is shorter than
// `count`, which the caller's comparison reveals.
Bytes receive(ICommunicationEndpoint& endpoint, std::size_t count) {
  Bytes received, buffer(100);
  waitUntil([&] {
    received = received + std::span(buffer).first(std::max(0, endpoint.recv(buffer)));
    return received.size() >= count;
  });
  return received;
}

TEST(Drain, EndsAlsoWhenTheSenderDoesnt) {
  struct Flood : ICommunicationEndpoint {
    // There is always one more byte, so a loop that waits for 0 would never end; drain has to stop
    // by itself.
    int recv(std::span<std::byte>) override { return 1; }
    bool send(std::span<const std::byte>) override { return false; }
  } flood;
  Bytes buffer(1);
  EXPECT_TRUE(drain(flood, buffer, [](std::span<const std::byte>) {}));
}

TEST(RS232, CarriesEveryByteWhateverWasSetBefore) {
  SerialDevice device;
  const int earlier = open(device.getPath().c_str(), O_RDWR | O_NOCTTY);
  termios settings{};
  tcgetattr(earlier, &settings);
  // These flags alter or swallow bytes: ISTRIP, for one, would turn C1 into 41. They belong to the
  // line and not to the descriptor, so they are still in force when RS232 opens it, and the same
  // descriptor can later read the speed that RS232 has set.
  settings.c_iflag |= ISTRIP | INLCR | IGNCR | IUCLC | PARMRK | IXON;
  settings.c_oflag |= OPOST | OLCUC;
  tcsetattr(earlier, TCSANOW, &settings);

  RS232 line;
  ASSERT_TRUE(line.open(230400, device.getPath()));
  tcgetattr(earlier, &settings);
  close(earlier);
  EXPECT_EQ(cfgetispeed(&settings), speed_t(B230400));

  Bytes all;
  // All 256 values, among them the line ends and the flow control characters that the flags above
  // act on.
  for (int i = 0; i < 256; ++i) all.push_back(std::byte(i));
  EXPECT_EQ(line.recv(all), 0);
  device.send(all);
  EXPECT_EQ(receive(line, 256), all);
  EXPECT_TRUE(line.send(all));
  EXPECT_EQ(device.receive(256), all);
}

TEST(RS232, IsClosedAfterAFailedOpen) {
  SerialDevice device;
  Bytes buffer(1);
  // Three ways to fail: a rate without a termios constant, a path that doesn't exist, and a device
  // that opens but is no terminal. Each follows a successful open, whose line must not stay in
  // use.
  for (const auto& [rate, path] :
       {std::pair<int, std::string>{14400, device.getPath()}, {4800, "/dev/none"}, {4800, "/dev/null"}}) {
    RS232 line;
    ASSERT_TRUE(line.open(4800, device.getPath()));
    EXPECT_FALSE(line.open(rate, path)) << path;
    EXPECT_EQ(line.recv(buffer), -1);
    EXPECT_FALSE(line.send(buffer));
  }
}

TEST(RS232, LetsGoOfALineThatHasHungUp) {
  SerialDevice device;
  RS232 line;
  Bytes buffer(1);
  ASSERT_TRUE(line.open(4800, device.getPath()));
  EXPECT_EQ(line.recv(buffer), 0);
  EXPECT_TRUE(line.isOpen()) << "it is only quiet";
  device.pullPlug();
  EXPECT_EQ(line.recv(buffer), -1);
  EXPECT_FALSE(line.isOpen()) << "its adapter would get another name";
}

TEST(RS232, TellsOfAPulledPlugOnce) {
  SerialDevice device;
  RS232 line;
  ASSERT_TRUE(line.open(4800, device.getPath()));
  device.pullPlug();
  Bytes buffer = bytes("41");
  EXPECT_FALSE(line.send(buffer));
  EXPECT_LE(line.recv(buffer), 0);
  // The capture begins after the first failed round, so a report made there is allowed and only a
  // repeated one fails the test.
  testing::internal::CaptureStderr();
  EXPECT_FALSE(line.send(buffer));
  EXPECT_LE(line.recv(buffer), 0);
  EXPECT_EQ(testing::internal::GetCapturedStderr(), "");
}

TEST(TCPSocket, TakesTheFirstAddressThatAnswersAndNoticesItsEnd) {
  // The temporary device is gone at the end of this statement, so nothing listens on its port any
  // more.
  const int deadPort = TCPDevice().getPort();
  EXPECT_FALSE(connectSocketForAddressList({{"127.0.0.1", deadPort}, {"localhost", deadPort}}, 1000));

  TCPDevice device;
  const auto socket =
      connectSocketForAddressList({{"127.0.0.2", device.getPort()}, {"127.0.0.1", device.getPort()}}, 5000);
  ASSERT_TRUE(socket && device.accept());
  Bytes buffer(10);
  EXPECT_EQ(socket->recv(buffer), 0);
  EXPECT_TRUE(socket->send(bytes("41 0A")));
  EXPECT_EQ(device.receiveLine(), "A\n");
  device.send("BC");
  EXPECT_EQ(receive(*socket, 2), bytes("42 43"));

  device.hangUp();
  EXPECT_TRUE(waitUntil([&] { return socket->recv(buffer) < 0; }));
  // TCP may still accept a send after the peer has hung up, because the data only goes into a
  // buffer at first. Hence the repeated tries.
  EXPECT_TRUE(waitUntil([&] { return !socket->send(buffer); }));
}

TEST(TCPSocket, GivesUpOnAPeerThatTakesNothing) {
  TCPDevice device;
  const auto socket = TCPSocket::connect({"127.0.0.1", device.getPort()}, 5000);
  ASSERT_TRUE(socket);
  // The peer never reads, and 16 << 20 bytes, or 16 MiB, are meant to be more than the socket
  // buffers take, so send has to give up instead of waiting forever.
  EXPECT_FALSE(socket->send(Bytes(16 << 20)));
}

TEST(Socket, ADualOneHearsBothFamilies) {
  const int port = freeUdpPort();
  const auto receiver = CreateDualUDPSocket();
  // Bound before anything is sent, since a datagram to a port without a receiver is lost.
  ASSERT_TRUE(receiver->bind(port));
  const auto four = CreateIpv4UDPSocket(false), six = CreateIpv6UDPSocket(false);
  ASSERT_TRUE(four->setTarget("127.0.0.1", port) && four->send(bytes("04")));
  EXPECT_EQ(receive(*receiver, 1), bytes("04"));
  ASSERT_TRUE(six->setTarget("::1", port) && six->send(bytes("06")));
  EXPECT_EQ(receive(*receiver, 1), bytes("06"));
}

}  // namespace
