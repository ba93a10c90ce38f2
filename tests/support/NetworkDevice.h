#pragma once

#include <map>
#include <memory>

#include "net/Socket.h"
#include "support/Bytes.h"

// A UDP port that nothing on this machine uses, since tests run at the same time.
int freeUdpPort();

// A part of a datagram with sensor data.
struct SDatPart {
  int type = 0;
  int warning = 0;
  int sequenceNumber = 0;
  Bytes payload;

  Bytes toBytes() const;
};

// Another device in the network. It uses nothing of the program, and builds all datagrams by itself.
class NetworkDevice {
 public:
  NetworkDevice();

  // The port on which it listens.
  int getPort() const { return port; }
  void send(int toPort, const Bytes& datagram);
  // All parts of the next datagram, by their type; empty if none comes within a second or so. Fails the test
  // if the datagram doesn't consist of whole parts.
  std::map<int, SDatPart> receive();
  // Forgets the datagrams that have come, so that `receive` gives news only.
  void dropWhatWaits();

 private:
  std::unique_ptr<Socket> socket = CreateIpv4UDPSocket(false);
  int port = freeUdpPort();
};
