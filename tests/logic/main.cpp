/*
 * Enters the tests' own network before GoogleTest runs any of them.
 */
#include <gtest/gtest.h>

#include "support/OwnNetwork.h"

int main(int count, char** arguments) {
  enterOwnNetwork();
  testing::InitGoogleTest(&count, arguments);
  return RUN_ALL_TESTS();
}
