#pragma once

#include <malloc.h>
#include <unistd.h>

#include <cstdlib>
#include <fstream>

#include "support/Devices.h"

// The machine's memory that the process uses, the graphics driver's share included.
inline double residentMegabytes() {
  long size = 0, resident = 0;
  std::ifstream("/proc/self/statm") >> size >> resident;
  return double(resident) * double(sysconf(_SC_PAGESIZE)) / 1e6;
}

// The same without memory that the heap holds but doesn't use.
inline double residentMegabytesInUse() {
  malloc_trim(0);
  return residentMegabytes();
}

// Opens a window whose renderer has no threads. The software renderer's threads keep what they have drawn
// last, deleted pictures too, for some time: that changes the memory by 25 MB at random.
template <class Open>
engine::Ref<irr::IrrlichtDevice> openWithoutRenderThreads(Open open) {
  setenv("LP_NUM_THREADS", "0", true);
  auto device = open();
  unsetenv("LP_NUM_THREADS");
  return device;
}
inline engine::Ref<irr::IrrlichtDevice> createWindowWithoutRenderThreads() {
  return openWithoutRenderThreads([] { return createWindowDevice(1280, 720); });
}
