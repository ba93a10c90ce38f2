#pragma once

#include <sys/resource.h>

#include <csignal>

// While this object lives, no file of this process can grow beyond that size, as on a full disk. With SIG_DFL
// the attempt kills the process.
class FullDisk {
 public:
  explicit FullDisk(rlim_t bytes, void (*onAttempt)(int) = SIG_IGN) {
    std::signal(SIGXFSZ, onAttempt);
    getrlimit(RLIMIT_FSIZE, &before);
    const rlimit noCore{0, 0}, size{bytes, before.rlim_max};
    setrlimit(RLIMIT_CORE, &noCore);
    setrlimit(RLIMIT_FSIZE, &size);
  }
  ~FullDisk() { setrlimit(RLIMIT_FSIZE, &before); }

 private:
  rlimit before;
};
