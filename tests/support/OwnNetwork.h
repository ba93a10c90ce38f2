#pragma once

#include <gtest/gtest.h>

// Moves this process, and all that it starts, into a network that has nothing but loopback, if the machine
// allows that. Before the first thread is started.
void enterOwnNetwork();
bool hasOwnNetwork();

// For a test in which something would send beyond 127.0.0.0/8.
#define SKIP_WITHOUT_OWN_NETWORK() \
  if (!hasOwnNetwork()) GTEST_SKIP() << "This machine gives the test no network of its own."

// For a test that uses a fixed port: where all tests share the machine's network, they take turns with it.
class FixedPort {
 public:
  explicit FixedPort(int port);
  ~FixedPort();
  FixedPort(const FixedPort&) = delete;
  FixedPort& operator=(const FixedPort&) = delete;

 private:
  int lockFile = -1;
};
