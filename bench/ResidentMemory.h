#pragma once

#include <unistd.h>

#include <fstream>

// What the process holds of the machine's memory, its share of the driver's included.
inline double residentMegabytes() {
  long size = 0, resident = 0;
  std::ifstream("/proc/self/statm") >> size >> resident;
  return double(resident) * double(sysconf(_SC_PAGESIZE)) / 1e6;
}
