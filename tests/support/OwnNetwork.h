#pragma once

#include <gtest/gtest.h>

// Moves this process and its child processes into a network that has nothing but loopback, if the machine
// allows that. Must be called before the first thread is started.
void enterOwnNetwork();
bool hasOwnNetwork();

// For tests in which the program sends to addresses outside 127.0.0.0/8.
#define SKIP_WITHOUT_OWN_NETWORK() \
  if (!hasOwnNetwork()) GTEST_SKIP() << "This machine gives the test no network of its own."

// For a test that uses a fixed port. If the tests share the machine's network, those with the same port wait
// for each other.
class FixedPort {
 public:
  explicit FixedPort(int port);
  ~FixedPort();
  FixedPort(const FixedPort&) = delete;
  FixedPort& operator=(const FixedPort&) = delete;

 private:
  int lockFile = -1;
};
