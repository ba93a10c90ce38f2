/*
 * Checks how attribute texts become numbers and colours, and when the given default is used
 * instead.
 */
#include <gtest/gtest.h>

#include "dialogs/markup/AMLValues.h"

TEST(AMLValues, ReadsNumbers) {
  // An empty text and "auto" give the default, other words 0. Whatever follows a number is
  // ignored.
  const struct {
    const char* text;
    float value;
  } cases[] = {{"0.5", 0.5f}, {" 1.5 of it", 1.5f}, {"-2", -2}, {"wide", 0}, {"auto", 7}, {"", 7}};
  for (const auto& c : cases) EXPECT_EQ(getF32Value(c.text, 7), c.value) << c.text;
}

TEST(AMLValues, ReadsColours) {
  // Parts replace red, green, blue and alpha in turn; missing ones keep the default. Only eight
  // bits count, so 300 becomes 44 and -1 becomes 255. With five parts the last one sets alpha.
  const struct {
    const char* text;
    unsigned colour;  // 0xAARRGGBB
  } cases[] = {
      {"", 0x11223344},           {" 10 ,\t20, 30", 0x110A141E}, {"1,2,3,4", 0x04010203},
      {"1,2,3,4,5", 0x05010203},  {"1,2,3,", 0x00010203},        {"300", 0x112C3344},
      {"-1,256,red", 0x11FF0000},
  };
  for (const auto& c : cases)
    EXPECT_EQ(getColorValue(c.text, irr::video::SColor(0x11223344)).color, c.colour) << c.text;
}
