/*
 * Makes TCP connections within a time limit and moves bytes over them. The descriptor is
 * non-blocking from the start, so waiting happens in `poll` with a limit: in `connect` until the
 * attempt is decided, in `send` while the system's queue is full. `recv` doesn't wait and tells a
 * quiet line from one that has ended.
 */
#include "net/TCPSocket.h"

#include <netdb.h>
#include <netinet/tcp.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

#include <algorithm>
#include <cerrno>
#include <utility>

std::unique_ptr<TCPSocket> TCPSocket::connect(const SocketAddress& peer, int timeOutMilliseconds,
                                              const std::function<bool()>& isGivenUp) {
  addrinfo hints{}, *found = nullptr;
  hints.ai_flags = AI_NUMERICHOST | AI_NUMERICSERV;
  hints.ai_socktype = SOCK_STREAM;
  if (getaddrinfo(peer.address.c_str(), std::to_string(peer.port).c_str(), &hints, &found) != 0)
    return nullptr;
  // Frees the address list on every way out below.
  const std::unique_ptr<addrinfo, decltype(&freeaddrinfo)> target(found, freeaddrinfo);

  const int descriptor = ::socket(target->ai_family, SOCK_STREAM | SOCK_NONBLOCK | SOCK_CLOEXEC, 0);
  if (descriptor < 0) return nullptr;
  // Owns the descriptor during the attempt, so that each early return closes it.
  TCPSocket attempt(descriptor);
  const int on = 1;  // devices get short commands, which mustn't wait for each other
  setsockopt(descriptor, IPPROTO_TCP, TCP_NODELAY, &on, sizeof on);

  // A non-blocking connect normally reports that it is in progress; other errors are final.
  if (::connect(descriptor, target->ai_addr, target->ai_addrlen) != 0 && errno != EINPROGRESS) return nullptr;
  constexpr int betweenLooks = 20;
  // The wait is cut into slices so that `isGivenUp` is asked in between. A time-out of 50
  // milliseconds gives waits of 20, 20 and 10, and then null.
  for (int left = timeOutMilliseconds; !attempt.waitUntilWritable(std::clamp(left, 0, betweenLooks));
       left -= betweenLooks)
    if (left <= betweenLooks || (isGivenUp && isGivenUp())) return nullptr;
  // A refused connection makes the socket writable too, so the outcome has to be asked for.
  if (attempt.hasError()) return nullptr;
  // The -1 left behind keeps the destructor of `attempt` from closing the descriptor that is
  // handed over.
  return std::unique_ptr<TCPSocket>(new TCPSocket(std::exchange(attempt.descriptor, -1)));
}

TCPSocket::~TCPSocket() {
  if (descriptor >= 0) close(descriptor);
}

bool TCPSocket::waitUntilWritable(int milliseconds) const {
  pollfd request{.fd = descriptor, .events = POLLOUT, .revents = 0};
  return poll(&request, 1, milliseconds) > 0;
}

bool TCPSocket::hasError() const {
  int error = 0;
  socklen_t size = sizeof error;
  return getsockopt(descriptor, SOL_SOCKET, SO_ERROR, &error, &size) != 0 || error != 0;
}

int TCPSocket::recv(std::span<std::byte> buffer) {
  const auto count = ::recv(descriptor, buffer.data(), buffer.size(), 0);
  if (count > 0) return int(count);
  // A count of 0 means that the peer has closed its side, so it becomes -1. An empty buffer would
  // look the same and mustn't be passed.
  return count < 0 && errno == EAGAIN ? 0 : -1;
}

bool TCPSocket::send(std::span<const std::byte> bytes) {
  // This limits each wait for room, not the whole call. After false, part of the bytes may have
  // gone out.
  constexpr int patienceMilliseconds = 250;
  while (!bytes.empty()) {
    // Without the flag, writing to a connection closed by the peer could end the program with
    // SIGPIPE.
    const auto count = ::send(descriptor, bytes.data(), bytes.size(), MSG_NOSIGNAL);
    if (count >= 0)
      bytes = bytes.subspan(count);
    else if (errno != EAGAIN || !waitUntilWritable(patienceMilliseconds))
      return false;
  }
  return true;
}

std::unique_ptr<TCPSocket> connectSocketForAddressList(const std::vector<SocketAddress>& addresses,
                                                       int timeOutMilliseconds) {
  // The first address that answers wins. Each gets the full time-out, so three silent ones at 1000
  // milliseconds take about 3 seconds.
  for (const SocketAddress& address : addresses)
    if (auto socket = TCPSocket::connect(address, timeOutMilliseconds)) return socket;
  return nullptr;
}
