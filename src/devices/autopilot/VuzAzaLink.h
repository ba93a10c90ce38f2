#pragma once

#include <mutex>
#include <thread>

#include "devices/autopilot/VuzAzaConnection.h"

// The thread that talks to the autopilot, and what it shares with the main thread.
class VuzAzaLink {
 public:
  explicit VuzAzaLink(std::vector<SocketAddress> addresses);
  // Waits for an attempt to connect: a second for each address at most.
  ~VuzAzaLink();
  VuzAzaLink(const VuzAzaLink&) = delete;
  VuzAzaLink& operator=(const VuzAzaLink&) = delete;

  // The steering is sent until the next one is set, but for two seconds at most: a program that hangs must
  // not steer the aircraft.
  void setSteering(SteeringData newSteering);
  VuzAzaNews takeNews();

 private:
  void run();
  // Hands over the latest news, and returns the steering to send. Nothing when the thread shall end.
  std::optional<SteeringData> exchange(const VuzAzaNews& latest);

  VuzAzaConnection connection;  // the thread's own

  std::mutex sharedMutex;
  bool exitRequest = false;
  SteeringData steering;
  double steeringTime = 0;  // seconds
  VuzAzaNews news;

  std::thread thread;
};
