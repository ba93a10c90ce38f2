/*
 * Wraps a UDP descriptor for IPv4, IPv6 or both. The creating functions choose the family and set
 * the options that go with it; binding then decides what is received, and `setTarget` where `send`
 * delivers. The descriptor is non-blocking, so sending and receiving report failure where they
 * would have to wait. Each datagram that `recv` hands over also leaves its sender behind for
 * `getLastSender`.
 */
#include "net/Socket.h"

#include <arpa/inet.h>
#include <netdb.h>
#include <sys/socket.h>
#include <unistd.h>

#include <algorithm>
#include <cstdint>
#include <cstdlib>

std::unique_ptr<Socket> Socket::create(int family) {
  const int descriptor = socket(family, SOCK_DGRAM | SOCK_NONBLOCK | SOCK_CLOEXEC, 0);
  // The constructor is private, which rules out `std::make_unique`.
  return descriptor < 0 ? nullptr : std::unique_ptr<Socket>(new Socket(descriptor, family));
}

std::unique_ptr<Socket> CreateIpv4UDPSocket(bool broadcast) {
  auto socket = Socket::create(AF_INET);
  const int on = broadcast;
  if (socket) setsockopt(socket->descriptor, SOL_SOCKET, SO_BROADCAST, &on, sizeof on);
  return socket;
}

std::unique_ptr<Socket> CreateIpv6UDPSocket(bool joinAllNodes) {
  auto socket = Socket::create(AF_INET6);
  if (!socket) return nullptr;
  // Multicast otherwise starts with a hop limit of 1 and wouldn't get past the first router.
  constexpr int hopLimit = 63;
  setsockopt(socket->descriptor, IPPROTO_IPV6, IPV6_MULTICAST_HOPS, &hopLimit, sizeof hopLimit);
  if (joinAllNodes) socket->addIpv6MulticastMembership("FF02::1");
  return socket;
}

std::unique_ptr<Socket> CreateDualUDPSocket() {
  auto socket = Socket::create(AF_INET6);
  const int off = 0;
  // With this option off, IPv4 senders reach the socket too, and appear as IPv4-mapped IPv6
  // addresses. It has to be set before binding.
  if (socket && setsockopt(socket->descriptor, IPPROTO_IPV6, IPV6_V6ONLY, &off, sizeof off) == 0)
    return socket;
  // Reached when there is no IPv6 socket or it refuses IPv4. Callers can then hold an IPv4 socket,
  // which takes other target addresses.
  return CreateIpv4UDPSocket(false);
}

Socket::~Socket() { close(descriptor); }

bool Socket::bind(int port, bool reusePort) {
  // Options for sharing a port have an effect on the bind that follows, so they come first.
  const int on = 1;
  if (reusePort)  // another program on the port may have set either of them
    for (const int option : {SO_REUSEADDR, SO_REUSEPORT})
      setsockopt(descriptor, SOL_SOCKET, option, &on, sizeof on);
  // The cast keeps the low 16 bits, so 65537 becomes port 1; `htons` puts them in network order.
  const auto networkPort = htons(std::uint16_t(port));
  if (family == AF_INET) {
    const sockaddr_in any{
        .sin_family = AF_INET, .sin_port = networkPort, .sin_addr = {INADDR_ANY}, .sin_zero{}};
    return ::bind(descriptor, reinterpret_cast<const sockaddr*>(&any), sizeof any) == 0;
  }
  // An IPv6 address of zeros stands for any local address, so the address itself needs no setting.
  sockaddr_in6 any{};
  any.sin6_family = AF_INET6;
  any.sin6_port = networkPort;
  return ::bind(descriptor, reinterpret_cast<const sockaddr*>(&any), sizeof any) == 0;
}

// The address is built as an IPv4 one whatever the family, so the socket must be an IPv4 socket.
bool Socket::bindInFront(int port, Senders senders) {
  const int on = 1;
  setsockopt(descriptor, SOL_SOCKET, SO_REUSEADDR, &on, sizeof on);
  const sockaddr_in local{.sin_family = AF_INET,
                          .sin_port = htons(std::uint16_t(port)),
                          .sin_addr = {htonl(senders == THIS_COMPUTER ? INADDR_LOOPBACK : INADDR_ANY)},
                          .sin_zero{}};
  return ::bind(descriptor, reinterpret_cast<const sockaddr*>(&local), sizeof local) == 0;
}

bool Socket::addIpv6MulticastMembership(const std::string& group) {
  // The interface index stays 0, which leaves the choice of the network interface to the system.
  ipv6_mreq membership{};
  return inet_pton(AF_INET6, group.c_str(), &membership.ipv6mr_multiaddr) == 1 &&
         setsockopt(descriptor, IPPROTO_IPV6, IPV6_JOIN_GROUP, &membership, sizeof membership) == 0;
}

void Socket::setBufferSize(int receiveSize, int sendSize) {
  setsockopt(descriptor, SOL_SOCKET, SO_RCVBUF, &receiveSize, sizeof receiveSize);
  setsockopt(descriptor, SOL_SOCKET, SO_SNDBUF, &sendSize, sizeof sendSize);
}

bool Socket::setTarget(const std::string& address, int port) {
  addrinfo hints{}, *found = nullptr;
  hints.ai_flags = AI_NUMERICHOST | AI_NUMERICSERV;  // a name would have to be looked up, which waits
  // The address must suit the socket's family: an IPv4 address in the usual dotted form is refused
  // on an IPv6 socket.
  hints.ai_family = family;
  hints.ai_socktype = SOCK_DGRAM;
  const std::string service = std::to_string(std::uint16_t(port));
  // On failure the earlier target stays in force.
  if (getaddrinfo(address.c_str(), service.c_str(), &hints, &found) != 0) return false;
  target.length = found->ai_addrlen;
  // Copied, because the result of the lookup is freed below while `send` needs the address later.
  std::copy_n(reinterpret_cast<const char*>(found->ai_addr), target.length,
              reinterpret_cast<char*>(&target.bytes));
  freeaddrinfo(found);
  return true;
}

bool Socket::send(std::span<const std::byte> datagram) {
  // Needs a target set before. A datagram goes out whole or not at all, so any other count means
  // failure.
  const auto sent = sendto(descriptor, datagram.data(), datagram.size(), 0,
                           reinterpret_cast<const sockaddr*>(&target.bytes), target.length);
  return sent == ssize_t(datagram.size());
}

int Socket::recv(std::span<std::byte> buffer) {
  constexpr int mostEmpty = 2048;  // a flood of empty datagrams mustn't hold up the caller for ever
  ssize_t length = 0;
  // An empty datagram has length 0 and keeps the loop going; an error or an empty queue gives -1
  // and ends it.
  for (int i = 0; length == 0 && i < mostEmpty; ++i) {
    Address sender;
    // The call reads the room for the address from here and writes back its true length.
    sender.length = sizeof sender.bytes;
    length = recvfrom(descriptor, buffer.data(), buffer.size(), 0, reinterpret_cast<sockaddr*>(&sender.bytes),
                      &sender.length);
    // Skipped datagrams don't count, so the sender stays that of the bytes last handed over.
    if (length > 0) lastSender = sender;
  }
  return length > 0 ? int(length) : -1;
}

SocketAddress Socket::describe(const Address& address) {
  char host[NI_MAXHOST] = "", port[NI_MAXSERV] = "";
  // Before the first datagram the length is 0 and this fails, which leaves both texts empty and
  // gives port 0.
  getnameinfo(reinterpret_cast<const sockaddr*>(&address.bytes), address.length, host, sizeof host, port,
              sizeof port, NI_NUMERICHOST | NI_NUMERICSERV);
  return {host, std::atoi(port)};
}
