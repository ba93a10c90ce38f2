#pragma once

#include <condition_variable>
#include <deque>
#include <mutex>
#include <optional>
#include <thread>

#include "net/TCPSocket.h"

// Both are called on the client's thread, and may send.
class ISimpleTCPCallback {
 public:
  virtual ~ISimpleTCPCallback() = default;
  virtual void OnConnect() {}
  virtual void OnDisconnect() {}
};

// A TCP connection that keeps itself up, on a thread of its own. No call waits unless it says so, nor does
// its end. Times are in seconds.
class SimpleTCPClient {
 public:
  using Bytes = std::vector<std::byte>;
  struct Target {
    IPAddress peer;
    double connectTimeOut, retryPause;
    double silenceTimeOut;  // a peer that says nothing for so long is given up; 0 for never
  };

  SimpleTCPClient();
  ~SimpleTCPClient();

  // Leaves the connection that there is, and keeps calling this peer.
  void tryConnect(Target newTarget);
  void setKeepAlive(Bytes message, double period);
  // It must outlive the client.
  void addCallback(ISimpleTCPCallback* callback);
  bool isConnected() const;

  // Queues the bytes: false without a connection or while a hundred wait, unless forced. What waits when a
  // connection is lost is dropped.
  bool send(Bytes bytes, bool force = false);
  // Waits up to that time until all has gone out, but only while there is a connection.
  void flush(double seconds);
  // What has come since the last call; of a flood, the beginning.
  Bytes recv();

 private:
  using Lock = std::unique_lock<std::mutex>;

  void run();
  void converse(TCPSocket& socket, Lock& lock);
  bool sendWaiting(TCPSocket& socket, Lock& lock);
  void tell(void (ISimpleTCPCallback::*event)(), Lock& lock);
  bool isInterrupted() const { return shallStop || isTargetNew; }

  mutable std::mutex mutex;  // for all below but the thread; never held while the socket may wait
  std::condition_variable changed;
  std::optional<Target> target;
  bool isTargetNew = false, shallStop = false, hasConnection = false;
  Bytes keepAlive;
  double keepAlivePeriod = 0;
  std::vector<ISimpleTCPCallback*> callbacks;
  std::deque<Bytes> waiting;  // the first stays here until it has gone out
  Bytes received;
  std::thread thread;
};
