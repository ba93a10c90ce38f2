#pragma once

#include <malloc.h>
#include <unistd.h>

#include <cstdlib>
#include <fstream>

#include "support/Devices.h"

// What the process holds of the machine's memory, its share of the driver's included.
inline double residentMegabytes() {
  long size = 0, resident = 0;
  std::ifstream("/proc/self/statm") >> size >> resident;
  return double(resident) * double(sysconf(_SC_PAGESIZE)) / 1e6;
}

// Without pages that are free.
inline double residentMegabytesInUse() {
  malloc_trim(0);
  return residentMegabytes();
}

// The software renderer's threads keep what they drew last, deleted pictures too, until they are as far
// behind again: 25 MB more or less, by chance. Without threads it keeps nothing.
inline engine::Ref<irr::IrrlichtDevice> createWindowWithoutRenderThreads() {
  setenv("LP_NUM_THREADS", "0", true);
  auto device = createWindowDevice(1280, 720);
  unsetenv("LP_NUM_THREADS");
  return device;
}
