#pragma once

#include <condition_variable>
#include <deque>
#include <mutex>
#include <optional>
#include <thread>

#include "net/TCPSocket.h"

// Is told when a client's connection begins and ends. Both functions are called on the client's thread, and
// may call its `send`.
class ISimpleTCPCallback {
 public:
  virtual ~ISimpleTCPCallback() = default;
  virtual void OnConnect() {}
  virtual void OnDisconnect() {}
};

// Keeps up a TCP connection, on a thread of its own: one that is lost is made again. No function waits unless
// its comment says so, and neither does the destructor. Times are in seconds.
class SimpleTCPClient {
 public:
  using Bytes = std::vector<std::byte>;
  struct Target {
    SocketAddress peer;
    double connectTimeOut, retryPause;
    double silenceTimeOut;  // a connection on which nothing comes for so long is given up; 0 for never
  };

  SimpleTCPClient();
  ~SimpleTCPClient();

  // Ends the present connection, and from now on connects to this peer.
  void tryConnect(Target newTarget);
  void setKeepAlive(Bytes message, double period);
  // The callback must outlive the client.
  void addCallback(ISimpleTCPCallback* callback);
  bool isConnected() const;

  // Queues a message. Without `force` it is refused (false) while there is no connection, or a hundred
  // messages wait. Messages that still wait when the connection is lost are dropped.
  bool send(Bytes bytes, bool force = false);
  // Waits up to that time until all queued messages are sent, but only while there is a connection.
  void flush(double seconds);
  // The bytes received since the last call. When they are too many, the later ones are lost.
  Bytes recv();

 private:
  using Lock = std::unique_lock<std::mutex>;

  void run();
  void converse(TCPSocket& socket, Lock& lock);
  bool sendWaiting(TCPSocket& socket, Lock& lock);
  void tell(void (ISimpleTCPCallback::*event)(), Lock& lock);
  bool isInterrupted() const { return isStopRequested || isTargetNew; }

  mutable std::mutex mutex;  // guards all below but the thread; never held while the socket may wait
  std::condition_variable changed;
  std::optional<Target> target;
  bool isTargetNew = false, isStopRequested = false, hasConnection = false;
  Bytes keepAlive;
  double keepAlivePeriod = 0;
  std::vector<ISimpleTCPCallback*> callbacks;
  std::deque<Bytes> waiting;  // the first stays here until it is sent
  Bytes received;
  std::thread thread;
};
