/*
 * Moves the test process into a network namespace that has only loopback, where the kernel allows
 * it. One flag keeps the outcome: with a network of its own, FixedPort does nothing, and otherwise
 * it makes tests with the same port take turns through a lock file.
 */
#include "support/OwnNetwork.h"

#include <fcntl.h>
#include <net/if.h>
#include <sched.h>
#include <sys/file.h>
#include <sys/ioctl.h>
#include <sys/socket.h>
#include <unistd.h>

#include <filesystem>
#include <fstream>

static bool isEntered = false;

// Only root may create a network, but anybody may do so within a new user namespace.
static bool makeNetworkAsUser() {
  // Read before unshare, because inside the new namespace the ids are unmapped until the maps are
  // written.
  const std::string user = std::to_string(getuid()), group = std::to_string(getgid());
  if (unshare(CLONE_NEWUSER | CLONE_NEWNET) != 0) return false;
  // An unprivileged process may write gid_map only after setgroups has been denied.
  std::ofstream("/proc/self/setgroups") << "deny";
  std::ofstream("/proc/self/uid_map") << user + " " + user + " 1";
  std::ofstream("/proc/self/gid_map") << group + " " + group + " 1";
  return true;
}

static void switchLoopbackOn() {
  const int handle = socket(AF_INET, SOCK_DGRAM, 0);
  ifreq loopback{};
  std::string("lo").copy(loopback.ifr_name, IFNAMSIZ);
  loopback.ifr_flags = IFF_UP;
  ioctl(handle, SIOCSIFFLAGS, &loopback);
  close(handle);
}

void enterOwnNetwork() {
  isEntered = unshare(CLONE_NEWNET) == 0 || makeNetworkAsUser();
  if (isEntered) switchLoopbackOn();
}

bool hasOwnNetwork() { return isEntered; }

FixedPort::FixedPort(int port) {
  if (isEntered) return;
  const auto path = std::filesystem::temp_directory_path() / ("velmora-port-" + std::to_string(port));
  lockFile = open(path.c_str(), O_RDONLY | O_CREAT | O_CLOEXEC, 0644);
  flock(lockFile, LOCK_EX);
}

FixedPort::~FixedPort() {
  if (lockFile >= 0) close(lockFile);
}
