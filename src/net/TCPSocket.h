#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "net/ICommunicationEndpoint.h"
#include "net/IPAddress.h"

// A TCP connection. It closes itself, and never raises a signal.
class TCPSocket : public ICommunicationEndpoint {
 public:
  // Null when nobody has answered in time, or as soon as `isGivenUp` says so.
  static std::unique_ptr<TCPSocket> connect(const IPAddress& peer, int timeOutMilliseconds,
                                            const std::function<bool()>& isGivenUp = nullptr);
  ~TCPSocket() override;
  TCPSocket(const TCPSocket&) = delete;
  TCPSocket& operator=(const TCPSocket&) = delete;

  // Never waits. 0 while the peer is quiet; -1 once the connection is over.
  int recv(std::span<std::byte> buffer) override;
  // Waits a quarter of a second for a peer that takes nothing. After a failure a part may have gone out.
  bool send(std::span<const std::byte> bytes) override;

 private:
  explicit TCPSocket(int descriptor) : descriptor(descriptor) {}
  bool waitUntilWritable(int milliseconds) const;
  bool hasError() const;

  int descriptor;
};

// The first of the addresses that answers, each within the time-out; null when none does. It waits, so it
// isn't for the main thread.
std::unique_ptr<TCPSocket> connectSocketForAddressList(const std::vector<IPAddress>& addresses,
                                                       int timeOutMilliseconds);
