/*
 * Feeds one log a row of faults in order, as an answer depends on the faults before it; seconds
 * become milliseconds.
 */
#include <gtest/gtest.h>

#include "core/SeldomLog.h"

TEST(SeldomLog, WritesAFaultOnceInARow) {
  const struct {
    int second;
    const char* text;
    bool isWritten;
  } faults[] = {{0, "a", true},  {1, "b", false},  {9, "a", false}, {18, "a", false},
                {19, "b", true}, {28, "b", false}, {38, "b", true}};
  SeldomLog log;
  for (const auto& fault : faults)
    EXPECT_EQ(log.write(fault.text, fault.second * 1000), fault.isWritten) << fault.second;
}
