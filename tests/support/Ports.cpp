/*
 * Binds a socket to port 0, for which the system picks a free port, and closes it so that the
 * caller can use that port.
 */
#include "support/Ports.h"

#include <arpa/inet.h>
#include <sys/socket.h>
#include <unistd.h>

int freeUdpPort() {
  const int probe = socket(AF_INET6, SOCK_DGRAM, 0);
  sockaddr_in6 address{};
  address.sin6_family = AF_INET6;
  socklen_t length = sizeof address;
  bind(probe, reinterpret_cast<const sockaddr*>(&address), length);
  getsockname(probe, reinterpret_cast<sockaddr*>(&address), &length);
  close(probe);
  return ntohs(address.sin6_port);
}
