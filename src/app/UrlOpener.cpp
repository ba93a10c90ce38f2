#include "app/UrlOpener.h"

#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cstdlib>
#include <sstream>

static bool isInstalled(const std::string& command) {
  const char* path = std::getenv("PATH");
  std::istringstream folders(path ? path : "/bin:/usr/bin");
  for (std::string folder; std::getline(folders, folder, ':');)
    if (access((folder + "/" + command).c_str(), X_OK) == 0) return true;
  return false;
}

// "setsid --fork" starts the opener in the background and ends at once. The address isn't passed through a
// shell.
bool openUrl(const std::string& url) {
  if (!isInstalled("xdg-open")) return false;
  std::string words[] = {"setsid", "--fork", "xdg-open", url};
  char* arguments[] = {words[0].data(), words[1].data(), words[2].data(), words[3].data(), nullptr};

  posix_spawn_file_actions_t files;
  posix_spawn_file_actions_init(&files);
  posix_spawn_file_actions_addclosefrom_np(&files,
                                           STDERR_FILENO + 1);  // a browser must not hold our sockets open
  pid_t process;
  const bool isStarted = posix_spawnp(&process, arguments[0], &files, nullptr, arguments, environ) == 0;
  posix_spawn_file_actions_destroy(&files);

  int status = 0;
  return isStarted && waitpid(process, &status, 0) == process && status == 0;
}
