/*
 * Sends real UDP datagrams over the IPv4 and IPv6 loopback addresses and checks their content, the
 * sender's address and who may bind a port. recv() answers -1 at once when nothing has come, so
 * the tests poll it until a datagram arrives.
 */
#include <gtest/gtest.h>

#include <array>

#include "core/time/Timing.h"
#include "net/Socket.h"
#include "support/NetworkDevice.h"

namespace {

const std::array datagram{std::byte{1}, std::byte{0}, std::byte{255}};

int waitForDatagram(Socket& socket, std::span<std::byte> buffer) {
  int length = -1;
  // The pause comes after each try, and 200 tries without a datagram end with -1.
  for (int tries = 0; length < 0 && tries < 200; ++tries, delay(10)) length = socket.recv(buffer);
  return length;
}

TEST(Socket, CarriesDatagramsAndTellsTheSender) {
  for (const char* address : {"127.0.0.1", "::1"}) {
    const bool isIpv4 = address[0] == '1';
    const auto create = [&] { return isIpv4 ? CreateIpv4UDPSocket(true) : CreateIpv6UDPSocket(true); };
    const auto receiver = create(), sender = create();
    ASSERT_TRUE(receiver && sender);
    const int port = freeUdpPort();
    ASSERT_TRUE(receiver->bind(port));
    // The receiver already holds the port, and neither socket asked to share it.
    EXPECT_FALSE(sender->bind(port));
    ASSERT_TRUE(sender->setTarget(address, port));
    EXPECT_FALSE(sender->setTarget("localhost", port));

    std::array<std::byte, 100> buffer{};
    EXPECT_EQ(receiver->recv(buffer), -1);
    EXPECT_EQ(receiver->getLastSender().address, "");
    EXPECT_TRUE(sender->send({}));  // it hides no other
    EXPECT_TRUE(sender->send(datagram));
    // A length of 0 would also end the wait, so getting 3 shows that recv() passes over the empty
    // datagram.
    EXPECT_EQ(waitForDatagram(*receiver, buffer), 3);
    EXPECT_TRUE(std::equal(datagram.begin(), datagram.end(), buffer.begin()));
    EXPECT_EQ(receiver->getLastSender().address, address);
    EXPECT_EQ(receiver->recv(buffer), -1);
  }
}

TEST(Socket, SharesAPortOnRequest) {
  const int port = freeUdpPort();
  const auto first = CreateIpv4UDPSocket(false), second = CreateIpv4UDPSocket(false);
  EXPECT_TRUE(first->bind(port, true));
  EXPECT_TRUE(second->bind(port, true));
}

}  // namespace
