/*
 * Runs the picture tests on a display of their own; mere listing of them needs no display.
 */
#include <gtest/gtest.h>

#include <iostream>

#include "support/OwnDisplay.h"
#include "support/OwnNetwork.h"

int main(int count, char** arguments) {
  enterOwnNetwork();
  testing::InitGoogleTest(&count, arguments);
  if (GTEST_FLAG_GET(list_tests) || startOwnDisplay()) return RUN_ALL_TESTS();
  std::cerr << "Xvfb doesn't start.\n";
  return EXIT_FAILURE;
}
