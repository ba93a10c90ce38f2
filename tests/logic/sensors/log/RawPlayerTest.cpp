/*
 * Writes raw blocks and their index into a temporary folder and checks when, in what order and
 * within what bounds RawPlayer hands them out.
 */
#include <gtest/gtest.h>

#include "core/time/Timing.h"
#include "sensors/log/RawLogger.h"
#include "sensors/log/RawPlayer.h"
#include "support/SensorLog.h"
#include "support/TempFolder.h"

namespace {

TEST(RawPlayer, PlaysTheBlocksAtTheirPaceAgainAndAgain) {
  const TempFolder folder;
  const std::string data = folder / "raw", index = folder / "index";
  const Bytes first = bytes("01 02 03"), second = bytes("04"), third = bytes("05 06");
  {
    RawLogger logger(data, index);
    logger.log(first, 1000);
    logger.log(second, 1050);
    logger.log(third, 1050);
  }
  EXPECT_EQ(readBytes(data), first + second + third);
  // Each block has an offset, a time and a length: the last one starts at 4, belongs to 1050 and
  // has 2 bytes.
  EXPECT_EQ(readBytes(index), image(0, 1000, 3, 3, 1050, 1, 4, 1050, 2));

  RawPlayer player(data, index);
  EXPECT_EQ(player.read(), nullptr);
  delay(50);
  // Two blocks share the time 1050 and are both due after the delay; then the player starts over.
  for (const Bytes& block : {second, third, first}) {
    const auto* played = player.read();
    ASSERT_TRUE(played);
    EXPECT_EQ(*played, block);
  }
  player.setPlayPosition(1);
  EXPECT_EQ(*player.read(), first);
}

TEST(RawPlayer, KeepsWithinItsFiles) {
  const TempFolder folder;
  const std::string data = folder / "raw", index = folder / "index";
  EXPECT_EQ(RawPlayer(data, index).read(), nullptr);
  writeBytes(data, bytes("01 02"));
  // The second entry is longer than the data, the third starts before them and the fourth is cut
  // short.
  writeBytes(index, image(0, 0, 1, 1, 0, 1000000000, -1, 0, 1, 0, 0));
  RawPlayer player(data, index);
  for (int i = 0; i < 2; ++i) EXPECT_TRUE(player.read()->empty());
  EXPECT_EQ(*player.read(), bytes("01"));
}

}  // namespace
