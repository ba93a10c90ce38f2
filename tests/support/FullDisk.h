#pragma once

#include <sys/resource.h>

#include <csignal>

// While it lives no file of this process can grow beyond that size, as on a disk that is full. With SIG_DFL
// the process is killed at the attempt.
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
