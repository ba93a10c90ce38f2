#pragma once

#include "ahrs/fusion/sources/MotionPort.h"
#include "core/threads/CreateThread.h"
#include "core/time/Timing.h"

// What the internal fusion takes from the computer that it runs on.
struct FusionPlatform {
  // Seconds; for any thread. The only clock that the fusion reads.
  std::function<double()> clock = getSecs;
  std::function<std::unique_ptr<IMotionSensors>(FusionMessage&)> openSensors = openMotionPort;
  std::function<bool(std::thread&, std::function<void()>)> startThread = createThread;
};
