/*
 * Runs the slow calls that open and close a link on a worker thread. Requests only set `state`,
 * `wantedAddress` or a flag under the mutex and wake the worker, which reports the outcome of an
 * attempt through `state`. MADE hands a new link over just once: the next `tryConnectSocket` or
 * the waiting `connectSocket` turns it into CONNECTED.
 */
#include "ahrs/fusion/bluetooth/ConcurrentComSocket.h"

#include "core/threads/CreateThread.h"

ConcurrentComSocket::ConcurrentComSocket(std::unique_ptr<IComSocket> link) : link(std::move(link)) {
  createThread(thread, [this] { run(); });
}

ConcurrentComSocket::~ConcurrentComSocket() {
  {
    const std::scoped_lock lock(mutex);
    shallStop = true;
  }
  changed.notify_all();
  if (thread.joinable()) thread.join();
  link->closeSocket();
}

ConcurrentComSocket::State ConcurrentComSocket::tryConnectSocket(const std::string& address) {
  const std::scoped_lock lock(mutex);
  if (state == MADE) {
    state = CONNECTED;
    return MADE;
  }
  if (state != CONNECTING) wantedAddress = address;
  changed.notify_all();
  return state = CONNECTING;
}

bool ConcurrentComSocket::connectSocket(const std::string& address) {
  if (tryConnectSocket(address) == MADE) return true;
  std::unique_lock lock(mutex);
  // Without a thread nothing would ever end the attempt, so the wait gives up and the result is
  // false.
  changed.wait(lock, [this] { return state != CONNECTING || !thread.joinable(); });
  if (state == MADE) state = CONNECTED;
  return state == CONNECTED;
}

void ConcurrentComSocket::closeSocket() {
  const std::scoped_lock lock(mutex);
  shallClose = true;
  changed.notify_all();
}

ConcurrentComSocket::State ConcurrentComSocket::getCurrentState() const {
  const std::scoped_lock lock(mutex);
  return state;
}

void ConcurrentComSocket::run() {
  std::unique_lock lock(mutex);
  while (true) {
    changed.wait(lock, [this] { return shallStop || shallClose || state == CONNECTING; });
    if (shallStop) return;
    // Cleared before the lock is released, so that a close requested during the calls below brings
    // another round.
    shallClose = false;
    const bool shallConnect = state == CONNECTING;
    const std::string address = wantedAddress;

    lock.unlock();
    link->closeSocket();
    const bool isMade = shallConnect && link->connectSocket(address);
    lock.lock();

    if (shallConnect) state = isMade ? MADE : IDLE;
    changed.notify_all();
  }
}
