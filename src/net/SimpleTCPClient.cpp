/*
 * Runs a loop on its own thread that connects to the target, exchanges bytes until the connection
 * ends, pauses and tries again. The user's calls leave messages, settings and targets in members
 * under one mutex, and the thread leaves received bytes there. A single condition variable signals
 * both ways: it wakes the thread for new work, and `flush` when the queue shrinks or the
 * connection ends.
 */
#include "net/SimpleTCPClient.h"

#include <array>
#include <utility>

#include "core/threads/CreateThread.h"
#include "core/time/Timing.h"

using Seconds = std::chrono::duration<double>;

SimpleTCPClient::SimpleTCPClient() {
  // Started in the body, when the members it uses have been initialized. It sleeps until the first
  // `tryConnect`.
  createThread(thread, [this] { run(); });
}

SimpleTCPClient::~SimpleTCPClient() {
  {
    // The lock is given back before the join, because the thread needs it to see the request and
    // finish.
    const Lock lock(mutex);
    isStopRequested = true;
  }
  changed.notify_all();
  if (thread.joinable()) thread.join();
}

// ---- called by the client's user ----

void SimpleTCPClient::tryConnect(Target newTarget) {
  const Lock lock(mutex);
  target = std::move(newTarget);
  isTargetNew = true;
  changed.notify_all();
}

void SimpleTCPClient::setKeepAlive(Bytes message, double period) {
  const Lock lock(mutex);
  keepAlive = std::move(message);
  keepAlivePeriod = period;
}

void SimpleTCPClient::addCallback(ISimpleTCPCallback* callback) {
  const Lock lock(mutex);
  // A callback that is added twice is told once, in its later place.
  std::erase(callbacks, callback);
  callbacks.push_back(callback);
}

bool SimpleTCPClient::isConnected() const {
  const Lock lock(mutex);
  return hasConnection;
}

bool SimpleTCPClient::send(Bytes bytes, bool force) {
  constexpr std::size_t mostWaiting = 100;
  const Lock lock(mutex);
  // With 99 messages waiting another is taken, with 100 it is refused. A forced one passes both
  // tests, and without a connection it waits for the next.
  if (!force && (!hasConnection || waiting.size() >= mostWaiting)) return false;
  waiting.push_back(std::move(bytes));
  changed.notify_all();
  return true;
}

void SimpleTCPClient::flush(double seconds) {
  Lock lock(mutex);
  changed.wait_for(lock, Seconds(seconds), [this] { return waiting.empty() || !hasConnection; });
}

SimpleTCPClient::Bytes SimpleTCPClient::recv() {
  const Lock lock(mutex);
  return std::exchange(received, {});
}

// ---- run on the client's thread ----

void SimpleTCPClient::run() {
  Lock lock(mutex);
  changed.wait(lock, [this] { return isInterrupted(); });
  while (!isStopRequested) {
    // Cleared before the target is copied: a `tryConnect` during the attempt raises it again,
    // which ends the attempt.
    isTargetNew = false;
    const Target called = *target;
    lock.unlock();
    // The mutex must be free here, as the question whether to give up locks it. A time-out of 2.5
    // seconds is passed as 2500 milliseconds.
    auto socket = TCPSocket::connect(called.peer, int(called.connectTimeOut * 1000), [this] {
      const Lock asking(mutex);
      return isInterrupted();
    });
    lock.lock();

    if (socket) {
      // Set before the callbacks are told, so that they can send without `force` in `OnConnect`.
      hasConnection = true;
      tell(&ISimpleTCPCallback::OnConnect, lock);
      converse(*socket, lock);
      socket.reset();
      hasConnection = false;
      waiting.clear();
      changed.notify_all();
      tell(&ISimpleTCPCallback::OnDisconnect, lock);
    }
    // This pause follows a failed attempt as well as a lost connection; a new target or a stop
    // cuts it short.
    changed.wait_for(lock, Seconds(called.retryPause), [this] { return isInterrupted(); });
  }
}

// Sends and receives until the connection is over.
void SimpleTCPClient::converse(TCPSocket& socket, Lock& lock) {
  constexpr std::size_t mostKept = 1 << 20;
  constexpr Seconds betweenLooks(0.01);
  std::array<std::byte, 65536> buffer;
  double lastHeard = getSecs(), lastKeepAlive = lastHeard;
  while (!isInterrupted()) {
    const double now = getSecs();
    if (!keepAlive.empty() && now - lastKeepAlive > keepAlivePeriod) {
      // This goes past the limit in `send`, and behind the messages that already wait.
      waiting.push_back(keepAlive);
      lastKeepAlive = now;
    }
    if (!sendWaiting(socket, lock)) return;

    const int count = socket.recv(buffer);
    if (count > 0) lastHeard = now;
    if (count < 0 || (target->silenceTimeOut > 0 && now - lastHeard > target->silenceTimeOut)) return;
    // The size is tested before the bytes are added, so up to 1048575 + 65536 = 1114111 bytes can
    // be kept.
    if (received.size() < mostKept) received.insert(received.end(), buffer.begin(), buffer.begin() + count);
    // Arriving bytes don't signal `changed`, so the socket is looked at again after 10
    // milliseconds at the latest, unless the lock is held up.
    changed.wait_for(lock, betweenLooks, [this] { return isInterrupted() || !waiting.empty(); });
  }
}

bool SimpleTCPClient::sendWaiting(TCPSocket& socket, Lock& lock) {
  while (!waiting.empty() && !isInterrupted()) {
    const Bytes bytes = waiting.front();
    lock.unlock();
    const bool isSent = socket.send(bytes);
    lock.lock();
    if (!isSent) return false;
    // Removed after sending, so that `flush` doesn't take a message still under way for sent. No
    // other thread removes messages, so the first is still the one that was copied.
    waiting.pop_front();
    changed.notify_all();
  }
  return true;
}

void SimpleTCPClient::tell(void (ISimpleTCPCallback::*event)(), Lock& lock) {
  // The copy lets callbacks be added meanwhile, and the lock is released because a callback that
  // calls `send` would otherwise block on it.
  const std::vector<ISimpleTCPCallback*> listeners = callbacks;
  lock.unlock();
  for (ISimpleTCPCallback* listener : listeners) (listener->*event)();
  lock.lock();
}
