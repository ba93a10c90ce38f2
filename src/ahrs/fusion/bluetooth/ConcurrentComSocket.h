#pragma once

#include <condition_variable>
#include <memory>
#include <mutex>
#include <thread>

#include "ahrs/fusion/bluetooth/IComSocket.h"

// A serial link that connects and closes on a thread of its own, so that its user never waits. For one user.
class ConcurrentComSocket {
 public:
  enum State { IDLE, CONNECTED, MADE /* but not yet taken over */, CONNECTING };

  explicit ConcurrentComSocket(std::unique_ptr<IComSocket> link);
  // Waits for an attempt that is under way.
  ~ConcurrentComSocket();

  // MADE, once, when the attempt that an earlier call began has succeeded. Else CONNECTING: an attempt is
  // under way, if need be one that this call has begun.
  State tryConnectSocket(const std::string& address);
  // As `tryConnectSocket`, but waits for the outcome. True when the link is connected.
  bool connectSocket(const std::string& address);
  void closeSocket();
  State getCurrentState() const;

  // 0 unless it is connected.
  int send(std::span<const char> bytes) { return getCurrentState() == CONNECTED ? link->send(bytes) : 0; }
  int recv(std::span<char> buffer) { return getCurrentState() == CONNECTED ? link->recv(buffer) : 0; }
  int getAvailableBytes() { return getCurrentState() == CONNECTED ? link->getAvailableBytes() : 0; }

 private:
  void run();

  const std::unique_ptr<IComSocket> link;
  mutable std::mutex mutex;  // for the four below; never held during a call to the link
  State state = IDLE;
  std::string wantedAddress;
  bool shallClose = false, shallStop = false;
  std::condition_variable changed;
  std::thread thread;
};
