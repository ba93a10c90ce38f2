/*
 * Asks the Linux system for its memory and processors.
 */
#include "core/Machine.h"

#include <sys/sysinfo.h>

std::uint64_t getSystemMemory() {
  struct sysinfo machine;
  if (sysinfo(&machine) != 0) return 262144;
  // totalram counts units of mem_unit bytes, and is widened before the product can overflow.
  return std::uint64_t(machine.totalram) * machine.mem_unit;
}

int getCPUCoreCount() { return get_nprocs(); }
