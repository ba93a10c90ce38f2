#pragma once

#include "ahrs/unit/FusionProtocolParser.h"
#include "ahrs/unit/UnitAddress.h"
#include "net/SimpleTCPClient.h"

class Socket;

// One connection to the sensor unit: commands go out by TCP, and data comes by UDP to all that have
// registered with the unit. The link registers with each new connection, so a unit that was switched off
// finds it again.
class UnitLink : private ISimpleTCPCallback {
 public:
  // The name is for the log.
  UnitLink(std::string name, const std::string& host, UnitAddress::Ports ports);
  // Tells the unit that no more data is wanted; with a connection, this waits up to a second.
  ~UnitLink() override;

  void setIPAddress(const std::string& newHost);
  const std::string& getIPAddress() const { return host; }
  bool isConnected() const { return client.isConnected(); }
  // False when the link is down.
  bool send(const UnitFrame& frame) { return client.send(frame.toBytes()); }
  // The frames that have come from the unit's address. Never waits. `now` is in seconds.
  std::vector<UnitFrame> receive(double now);

 private:
  void OnConnect() override;
  void bind(double now);

  const std::string name;
  const UnitAddress::Ports ports;
  std::string host;
  std::unique_ptr<Socket> socket;  // null while the port can't be had
  std::optional<double> lastBindAttempt;
  std::vector<std::byte> buffer;
  FusionProtocolParser parser;
  SimpleTCPClient client;  // last: its thread ends first
};
