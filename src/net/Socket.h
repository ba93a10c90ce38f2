#pragma once

#include <netinet/in.h>

#include <cstddef>
#include <memory>
#include <span>
#include <string>

#include "net/ICommunicationEndpoint.h"
#include "net/SocketAddress.h"

// A UDP socket, closed by its destructor. None of its functions ever waits. Of a port number only the low 16
// bits count.
class Socket : public ICommunicationEndpoint {
 public:
  ~Socket() override;
  Socket(const Socket&) = delete;
  Socket& operator=(const Socket&) = delete;

  // Receives what arrives at the port of any local address. With `reusePort` other sockets may listen there
  // too.
  bool bind(int port, bool reusePort = false);
  enum Senders { ANYBODY, THIS_COMPUTER };
  // The same for IPv4, but takes the port over from sockets that were bound with bindInFront before: they
  // receive nothing more until this one is closed.
  bool bindInFront(int port, Senders senders);
  bool addIpv6MulticastMembership(const std::string& group);
  // Sets the size of the system's queues, in bytes.
  void setBufferSize(int receiveSize, int sendSize);
  // Sets where later datagrams are sent. The address must be numeric.
  bool setTarget(const std::string& address, int port);

  bool send(std::span<const std::byte> datagram) override;
  // Reads a datagram into the buffer and gives its length; -1 when none has arrived. Empty datagrams are
  // skipped.
  int recv(std::span<std::byte> buffer) override;
  // Who sent the datagram that was received last; empty before the first.
  SocketAddress getLastSender() const { return describe(lastSender); }

 private:
  struct Address {
    sockaddr_storage bytes{};
    socklen_t length = 0;
  };

  friend std::unique_ptr<Socket> CreateIpv4UDPSocket(bool broadcast);
  friend std::unique_ptr<Socket> CreateIpv6UDPSocket(bool joinAllNodes);
  friend std::unique_ptr<Socket> CreateDualUDPSocket();
  static std::unique_ptr<Socket> create(int family);
  static SocketAddress describe(const Address& address);
  Socket(int descriptor, int family) : descriptor(descriptor), family(family) {}

  const int descriptor;
  const int family;
  Address target, lastSender;
};

// Null when the system refuses a socket.
std::unique_ptr<Socket> CreateIpv4UDPSocket(bool broadcast);
// With `joinAllNodes` the socket also receives what is sent to every device of the local network.
std::unique_ptr<Socket> CreateIpv6UDPSocket(bool joinAllNodes);
// A socket for listening. It receives IPv4 and IPv6 alike, or only IPv4 on a machine without IPv6.
std::unique_ptr<Socket> CreateDualUDPSocket();
