/*
 * Keeps a TCP connection to the autopilot going, one step per call: without a socket it tries to
 * connect, with one it sends what is due and then parses what has come. Motions and fixes work
 * together: a fix gives the difference between track and heading, and later motions add it to the
 * heading. Nothing here is locked, so one thread must make all the calls.
 */
#include "devices/autopilot/VuzAzaConnection.h"

#include "core/math/Angles.h"
#include "sensors/data/Plausible.h"

VuzAzaConnection::VuzAzaConnection(std::vector<SocketAddress> addresses)
    : addresses(std::move(addresses)), buffer(65536) {
  parser.setAdditionalParser(&vuzAzaParser);
}

VuzAzaNews VuzAzaConnection::serve(const SteeringData& steering, double now) {
  VuzAzaNews news;
  if (socket) {
    send(steering, now);
    receive(news, now);
  } else {
    connect(now);
  }
  // Asked last, because receive may just have dropped the socket.
  news.isConnected = socket != nullptr;
  return news;
}

void VuzAzaConnection::connect(double now) {
  constexpr double pause = 2;
  constexpr int patienceMilliseconds = 1000;
  if (now - lastAttempt <= pause) return;
  socket = connectSocketForAddressList(addresses, patienceMilliseconds);
  // The silence is counted from here, which gives a new line time to speak.
  lastAttempt = lastReceived = now;
  shallSendSoon = true;
}

// In answer to the autopilot's own sentences, and now and then without them.
void VuzAzaConnection::send(const SteeringData& steering, double now) {
  constexpr double shortestPause = 0.1, longestPause = 1.5;
  if (now - lastSent <= (shallSendSoon ? shortestPause : longestPause)) return;
  const auto sendText = [this](std::string_view text) { socket->send(std::as_bytes(std::span(text))); };
  if (steering.active)
    sendText(steering.createGPRMB() + steering.createALT());
  else
    sendText(voidGPRMB);
  lastSent = now;
  shallSendSoon = false;
}

void VuzAzaConnection::receive(VuzAzaNews& news, double now) {
  constexpr double longestSilence = 2;
  const int count = socket->recv(buffer);
  if (count > 0) lastReceived = now;
  // Zero bytes only count as silence; a negative count ends the connection at once.
  if (count < 0 || now - lastReceived > longestSilence) {
    socket.reset();
    lastAttempt = now;
  }
  for (int i = 0; i < count; ++i) {
    if (!parser.doStep(char(buffer[i]))) continue;
    if (vuzAzaParser.hasNewData())
      news.motion = readMotion(now);
    else
      news.fix = readFix(now);
  }
}

VuzAzaNews::Motion VuzAzaConnection::readMotion(double now) {
  const VuzAzaValues& values = vuzAzaParser.getValues();
  shallSendSoon = true;
  ownHeading = values.headingDegrees;
  if (!ownHeading) return {values, std::nullopt, std::nullopt, now};
  if (turn.add(*ownHeading, now)) turnRate.add(turn.get()->perSecond, now);
  // After a gap there is no slope, and the old smoothed rate must not live on.
  if (!turn.get()) turnRate.reset();
  // With track 95 at heading 90 the difference is 5, so a later heading of 100 gives 105.
  const double heading = Angle0to360(*ownHeading + trackMinusHeading.value_or(0));
  return {values, isTrackTakenBack ? std::nullopt : std::optional(heading), turnRate.get(), now};
}

VuzAzaNews::Fix VuzAzaConnection::readFix(double now) {
  const GPS_Data& fix = parser.getGPSData();
  // The other sentences only repeat the track of the one before.
  const bool hasNewTrack = parser.getLastKind() == NMEA_Parser::RMC && fix.groundTrackAvailable;
  if (hasNewTrack && ownHeading) trackMinusHeading = fix.groundTrack - *ownHeading;
  isTrackTakenBack = fix.status == 0 && trackMinusHeading;
  return {fix, now};
}
