/*
 * Plays the device on the master side of a pseudo-terminal, while the program opens the other side
 * by its path. A second descriptor of the program's side stays open here, so the line exists
 * before the program opens it and after the program closes it.
 */
#include "support/SerialDevice.h"

#include <fcntl.h>
#include <gtest/gtest.h>
#include <poll.h>
#include <unistd.h>

#include <cstdlib>
#include <utility>

static bool waitForBytes(int descriptor) {
  pollfd request{.fd = descriptor, .events = POLLIN, .revents = 0};
  // A hang-up also ends the wait; the read that follows then fails.
  return poll(&request, 1, 5000) > 0;
}

SerialDevice::SerialDevice() : deviceEnd(posix_openpt(O_RDWR | O_NOCTTY | O_CLOEXEC)) {
  // The other side can't be opened before it is unlocked.
  EXPECT_EQ(unlockpt(deviceEnd), 0);
  path = ptsname(deviceEnd);
  programEnd = open(path.c_str(), O_RDWR | O_NOCTTY | O_CLOEXEC);
}

SerialDevice::~SerialDevice() {
  pullPlug();
  close(programEnd);
}

void SerialDevice::pullPlug() {
  // The -1 keeps the destructor from closing the descriptor again.
  if (deviceEnd >= 0) close(std::exchange(deviceEnd, -1));
}

void SerialDevice::send(std::span<const std::byte> bytes) {
  EXPECT_EQ(write(deviceEnd, bytes.data(), bytes.size()), std::ssize(bytes));
  // A poll makes the system deliver bytes that are still on their way.
  pollfd request{.fd = programEnd, .events = POLLIN, .revents = 0};
  poll(&request, 1, 0);
}

Bytes SerialDevice::receive(std::size_t count) {
  Bytes received;
  std::byte next{};
  while (received.size() < count && waitForBytes(deviceEnd) && read(deviceEnd, &next, 1) == 1)
    received.push_back(next);
  return received;
}
