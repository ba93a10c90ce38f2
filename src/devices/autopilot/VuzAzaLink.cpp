/*
 * Runs the connection in its own thread and shares steering and news with the main thread under
 * one mutex. The connection is served outside the lock, so a slow connect doesn't hold up
 * setSteering or takeNews.
 */
#include "devices/autopilot/VuzAzaLink.h"

#include "core/Logger.h"
#include "core/threads/CreateThread.h"
#include "core/time/Timing.h"

VuzAzaLink::VuzAzaLink(std::vector<SocketAddress> addresses) : connection(std::move(addresses)) {
  if (!createThread(thread, [this] { run(); })) writeLog("The autopilot's thread can't be started.\n");
}

VuzAzaLink::~VuzAzaLink() {
  {
    const std::lock_guard lock(sharedMutex);
    exitRequest = true;
  }
  // The lock must be free by now: the thread needs it to see the request.
  if (thread.joinable()) thread.join();
}

void VuzAzaLink::setSteering(SteeringData newSteering) {
  const std::lock_guard lock(sharedMutex);
  steering = std::move(newSteering);
  steeringTime = getSecs();
}

VuzAzaNews VuzAzaLink::takeNews() {
  const std::lock_guard lock(sharedMutex);
  return {news.isConnected, std::exchange(news.fix, std::nullopt), std::exchange(news.motion, std::nullopt)};
}

void VuzAzaLink::run() {
  constexpr unsigned pauseMilliseconds = 10;
  VuzAzaNews latest;
  while (const std::optional<SteeringData> toSend = exchange(latest)) {
    latest = connection.serve(*toSend, getSecs());
    // Rests only when nothing came, so that a backlog is read without pauses.
    if (!latest.fix && !latest.motion) delay(pauseMilliseconds);
  }
}

std::optional<SteeringData> VuzAzaLink::exchange(const VuzAzaNews& latest) {
  constexpr double steeringLife = 2;
  const std::lock_guard lock(sharedMutex);
  if (exitRequest) return std::nullopt;
  news.isConnected = latest.isConnected;
  // A round without a fix must not wipe out one that the main thread hasn't taken yet.
  if (latest.fix) news.fix = latest.fix;
  if (latest.motion) news.motion = latest.motion;
  return getSecs() - steeringTime < steeringLife ? steering : SteeringData();
}
