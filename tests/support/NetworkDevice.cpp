/*
 * Plays a device on the local network for tests: it sends datagrams to a port of this machine, and
 * splits received ones into their parts. Failures of the socket or of a part's format are reported
 * as test expectations, so the test goes on after them.
 */
#include "support/NetworkDevice.h"

#include <gtest/gtest.h>
#include <sys/socket.h>
#include <unistd.h>

#include <cstring>

#include "core/time/Timing.h"

int freeUdpPort() {
  const int probe = socket(AF_INET6, SOCK_DGRAM, 0);
  sockaddr_in6 address{};
  address.sin6_family = AF_INET6;
  socklen_t length = sizeof address;
  // The port in the address is still 0, so the system picks a free one, which `getsockname` then
  // reads.
  bind(probe, reinterpret_cast<const sockaddr*>(&address), length);
  getsockname(probe, reinterpret_cast<sockaddr*>(&address), &length);
  close(probe);
  return ntohs(address.sin6_port);
}

Bytes SDatPart::toBytes() const {
  const auto with = [&](int checksum) {
    return bytes("53 44 61 74") + image(type, int(payload.size())) +
           image(char(checksum), char(warning), char(sequenceNumber)) + payload;
  };
  // The sum is taken with a zero in the checksum's place, then the message is built again with it:
  // a sum of 700 gives 188.
  int sum = 0;
  for (const std::byte byte : with(0)) sum += int(byte);
  return with(sum % 256);
}

NetworkDevice::NetworkDevice() { EXPECT_TRUE(socket->bind(port)); }

void NetworkDevice::send(int toPort, const Bytes& datagram) {
  EXPECT_TRUE(socket->setTarget("127.0.0.1", toPort));
  EXPECT_TRUE(socket->send(datagram));
}

void NetworkDevice::dropWhatWaits() {
  Bytes datagram(65536);
  while (socket->recv(datagram) >= 0) continue;
}

std::map<int, SDatPart> NetworkDevice::receive() {
  Bytes datagram(65536);
  int length = -1;
  // Waits up to a second, 200 tries of 5 ms. Without a datagram the result is an empty map.
  for (int tries = 0; length < 0 && tries < 200; ++tries, delay(5)) length = socket->recv(datagram);
  datagram.resize(std::max(length, 0));

  std::map<int, SDatPart> parts;
  while (datagram.size() >= 15) {
    const auto numberAt = [&](int offset) {
      int number;
      std::memcpy(&number, &datagram[offset], sizeof number);
      return number;
    };
    SDatPart part{numberAt(4), int(datagram[13]), int(datagram[14]), {}};
    // The head takes 15 bytes, with the payload's length at offset 8. The limit keeps a part that
    // announces too much within the datagram; the comparison below then fails.
    const std::size_t end = std::min(datagram.size(), std::size_t(15) + numberAt(8));
    part.payload.assign(datagram.begin() + 15, datagram.begin() + end);
    EXPECT_EQ(part.toBytes(), Bytes(datagram.begin(), datagram.begin() + end));
    datagram.erase(datagram.begin(), datagram.begin() + end);
    // A later part of the same type replaces the earlier one.
    parts[part.type] = part;
  }
  EXPECT_TRUE(datagram.empty());
  return parts;
}
