/*
 * Keeps a link to a receiver and turns its bytes into fixes. Each pass connects if need be, reads
 * what has come and closes a link that has been silent too long. The time in `now` drives the
 * retries, the time-out and the parser's clock.
 */
#include "ahrs/fusion/sources/ExternalRawDataSource.h"

#include <limits>

ExternalRawDataSource::ExternalRawDataSource(BluetoothDevice device, std::unique_ptr<IComSocket> link,
                                             int bufferSize, int timeOutMilliseconds)
    : device(std::move(device)),
      timeOut(timeOutMilliseconds / 1000.0),
      socket(std::move(link)),
      buffer(bufferSize),
      parser(NMEA_Parser::NMEA_ANY,
             2 * std::clamp(timeOutMilliseconds, 0, std::numeric_limits<int>::max() / 2),
             [this] { return std::uint64_t(now * 1000); }) {}

void ExternalRawDataSource::receiveAndLockData(double time) {
  // Held on every way out, also without a connection, so each call needs its `unlock`.
  mutex.lock();
  now = time;
  if (!connectedSince) connect();
  if (!connectedSince) return;
  read();
  giveUpOnSilence();
}

void ExternalRawDataSource::connect() {
  constexpr double pause = 1;  // seconds
  if (lastAttempt && now - *lastAttempt <= pause) return;
  lastAttempt = now;
  if (socket.tryConnectSocket(device.address) == ConcurrentComSocket::MADE) connectedSince = lastData = now;
}

void ExternalRawDataSource::read() {
  received.assign(buffer.data(), std::max(0, socket.recv(buffer)));
  if (!received.empty()) lastData = now;
  for (const char character : received)
    if (parser.doStep(character)) fix = parser.getGPSData();
}

void ExternalRawDataSource::giveUpOnSilence() {
  constexpr double startUp = 10;  // seconds that a receiver may need for its first word
  // With a time-out of 5 seconds, a link made at 100 that never speaks is given up after 115.
  if (now - lastData <= timeOut || now - *connectedSince <= timeOut + startUp) return;
  hasFallenSilent = true;
  connectedSince.reset();
  lastAttempt = now;
  socket.closeSocket();
}
