#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "net/ICommunicationEndpoint.h"
#include "net/SocketAddress.h"

// A TCP connection, closed by its destructor. Writing to a lost one raises no signal.
class TCPSocket : public ICommunicationEndpoint {
 public:
  // Waits for the peer's answer. Null when none has come in time, or as soon as `isGivenUp` returns true.
  static std::unique_ptr<TCPSocket> connect(const SocketAddress& peer, int timeOutMilliseconds,
                                            const std::function<bool()>& isGivenUp = nullptr);
  ~TCPSocket() override;
  TCPSocket(const TCPSocket&) = delete;
  TCPSocket& operator=(const TCPSocket&) = delete;

  // Never waits. 0 while the peer is quiet; -1 once the connection is over.
  int recv(std::span<std::byte> buffer) override;
  // Fails when the peer takes nothing for a quarter of a second. Some of the bytes may have been sent then.
  bool send(std::span<const std::byte> bytes) override;

 private:
  explicit TCPSocket(int descriptor) : descriptor(descriptor) {}
  bool waitUntilWritable(int milliseconds) const;
  bool hasError() const;

  int descriptor;
};

// Tries one address after the other, each for the time-out, and gives the first connection; null when no
// address answers. It waits, so never call it on the main thread.
std::unique_ptr<TCPSocket> connectSocketForAddressList(const std::vector<SocketAddress>& addresses,
                                                       int timeOutMilliseconds);
