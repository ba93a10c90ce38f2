/*
 * Listens on the loopback address and serves one connection at a time. The system completes a
 * connection by itself, so the program may connect and send before it is accepted here.
 */
#include "support/TCPDevice.h"

#include <gtest/gtest.h>
#include <netinet/in.h>
#include <netinet/tcp.h>
#include <poll.h>
#include <unistd.h>

#include <utility>

static bool isReadable(int descriptor, int milliseconds) {
  pollfd request{.fd = descriptor, .events = POLLIN, .revents = 0};
  return poll(&request, 1, milliseconds) > 0;
}

TCPDevice::TCPDevice(int wantedPort) : listener(socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0)) {
  const int on = 1;
  // Lets a test take a port again right after an earlier connection on it was closed.
  setsockopt(listener, SOL_SOCKET, SO_REUSEADDR, &on, sizeof on);
  setsockopt(listener, IPPROTO_TCP, TCP_NODELAY, &on, sizeof on);
  sockaddr_in address{AF_INET, htons(wantedPort), {htonl(INADDR_LOOPBACK)}, {}};
  socklen_t size = sizeof address;
  EXPECT_EQ(bind(listener, reinterpret_cast<sockaddr*>(&address), size), 0);
  listen(listener, 4);
  // For port 0 the system has chosen one, which is known only now.
  getsockname(listener, reinterpret_cast<sockaddr*>(&address), &size);
  port = ntohs(address.sin_port);
}

TCPDevice::~TCPDevice() {
  hangUp();
  close(listener);
}

bool TCPDevice::isCalled() const { return isReadable(listener, 0); }

bool TCPDevice::accept() {
  hangUp();
  if (isReadable(listener, 20000)) connection = accept4(listener, nullptr, nullptr, SOCK_CLOEXEC);
  return connection >= 0;
}

void TCPDevice::hangUp() {
  if (connection >= 0) close(std::exchange(connection, -1));
  // Half a line from the old connection mustn't begin the first line of the next.
  received.clear();
}

// Without the flag, writing to a closed connection would end the test's process by a signal.
void TCPDevice::send(const std::string& text) { ::send(connection, text.data(), text.size(), MSG_NOSIGNAL); }

// The time limit applies to each byte, not to the line. After a timeout, the part already read is
// kept for the next call.
std::optional<std::string> TCPDevice::receiveLine(int milliseconds) {
  while (!received.ends_with('\n')) {
    char next = 0;
    if (!isReadable(connection, milliseconds) || read(connection, &next, 1) != 1) return std::nullopt;
    received += next;
  }
  return std::exchange(received, "");
}
