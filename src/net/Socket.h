#pragma once

#include <netinet/in.h>

#include <cstddef>
#include <memory>
#include <span>
#include <string>

#include "net/ICommunicationEndpoint.h"
#include "net/IPAddress.h"

// A UDP socket. It closes itself, and none of its calls ever waits.
// Of a port number only the low 16 bits count.
class Socket : public ICommunicationEndpoint {
 public:
  ~Socket() override;
  Socket(const Socket&) = delete;
  Socket& operator=(const Socket&) = delete;

  // Receives what arrives at the port of any local address. With `reusePort` others may listen there too.
  bool bind(int port, bool reusePort = false);
  enum Senders { ANYBODY, THIS_COMPUTER };
  // The same for IPv4, in front of sockets that were bound to the port in this way before: they hear nothing
  // more until this one is closed.
  bool bindInFront(int port, Senders senders);
  bool addIpv6MulticastMembership(const std::string& group);
  // The system's queues, in bytes.
  void setBufferSize(int receiveSize, int sendSize);
  // Where later datagrams go; the address in numbers.
  bool setTarget(const std::string& address, int port);

  bool send(std::span<const std::byte> datagram) override;
  // The length of the datagram now in the buffer, or -1 when none had arrived. Empty ones are passed over.
  int recv(std::span<std::byte> buffer) override;
  // Who sent the datagram that was received last; empty before the first.
  IPAddress getLastSender() const { return describe(lastSender); }
  // Whether it was that socket.
  bool isLastSender(const Socket& socket) const;

 private:
  struct Address {
    sockaddr_storage bytes{};
    socklen_t length = 0;
  };

  friend std::unique_ptr<Socket> CreateIpv4UDPSocket(bool broadcast);
  friend std::unique_ptr<Socket> CreateIpv6UDPSocket(bool joinAllNodes);
  friend std::unique_ptr<Socket> CreateDualUDPSocket();
  static std::unique_ptr<Socket> create(int family);
  static IPAddress describe(const Address& address);
  Socket(int descriptor, int family) : descriptor(descriptor), family(family) {}

  const int descriptor;
  const int family;
  Address target, lastSender;
};

// Null when the system refuses a socket.
std::unique_ptr<Socket> CreateIpv4UDPSocket(bool broadcast);
// With `joinAllNodes` it gets what is sent to every device of the local network.
std::unique_ptr<Socket> CreateIpv6UDPSocket(bool joinAllNodes);
// For listening: it hears IPv4 and IPv6 alike, and IPv4 alone on a machine without IPv6.
std::unique_ptr<Socket> CreateDualUDPSocket();
