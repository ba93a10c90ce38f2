#pragma once

#include <map>
#include <memory>

#include "net/Socket.h"
#include "support/Bytes.h"

// A UDP port that nobody on this machine uses: tests run beside each other.
int freeUdpPort();

// A part of a datagram with sensor data.
struct SDatPart {
  int type = 0;
  int warning = 0;
  int sequenceNumber = 0;
  Bytes payload;

  Bytes toBytes() const;
};

// Another device in the network. Of the program it knows nothing but the layout of the datagrams.
class NetworkDevice {
 public:
  NetworkDevice();

  // Where it listens.
  int getPort() const { return port; }
  void send(int toPort, const Bytes& datagram);
  // All parts of the next datagram, by their type; empty when none comes within a second or so. Fails the
  // test when the datagram isn't whole parts, back to back.
  std::map<int, SDatPart> receive();

 private:
  std::unique_ptr<Socket> socket = CreateIpv4UDPSocket(false);
  int port = freeUdpPort();
};
