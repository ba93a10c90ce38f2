#include "support/OwnDisplay.h"

#include <fcntl.h>
#include <signal.h>
#include <sys/prctl.h>
#include <unistd.h>

#include <cstdlib>
#include <string>

// The server writes its display number to the pipe when it is ready. Servers in different networks don't see
// each other, but two with the same number would overwrite each other's compiled keymap, so the process's
// number is used.
[[noreturn]] static void becomeServer(int pipe) {
  const std::string display = ":" + std::to_string(100 + getpid());
  prctl(PR_SET_PDEATHSIG, SIGTERM);
  const int nowhere = open("/dev/null", O_WRONLY);
  dup2(nowhere, STDOUT_FILENO);
  dup2(nowhere, STDERR_FILENO);
  execlp("Xvfb", "Xvfb", display.c_str(), "-displayfd", std::to_string(pipe).c_str(), "-screen", "0",
         "1280x720x24", "-noreset", "-nolisten", "unix", "-nolisten", "tcp", nullptr);
  _exit(EXIT_FAILURE);
}

bool startOwnDisplay() {
  int ends[2];
  if (pipe(ends) != 0) return false;
  if (fork() == 0) becomeServer(ends[1]);
  close(ends[1]);
  std::string number;
  for (char digit; read(ends[0], &digit, 1) == 1 && digit != '\n';) number += digit;
  close(ends[0]);
  setenv("DISPLAY", (":" + number).c_str(), 1);
  return !number.empty();
}
