/*
 * Checks which folders are offered for storage, in which order, and how their space is written.
 * The folders depend on the environment variable HOME, so both folder tests set it for their calls
 * and put the old value back before they judge the result.
 */
#include <gtest/gtest.h>

#include <algorithm>
#include <cstdlib>
#include <thread>

#include "core/files/StoragePlace.h"
#include "support/Paths.h"
#include "support/TempFolder.h"

namespace {

TEST(UsableDirs, OffersTheRealPlacesLargestFirst) {
  const TempFolder appHome;
  const std::string userHome = buildFolder(), oldHome = std::getenv("HOME");
  setenv("HOME", userHome.c_str(), 1);
  const auto places = getUsableDirs(appHome / "");
  setenv("HOME", oldHome.c_str(), 1);

  const auto isOffered = [&](const std::string& path) {
    return std::ranges::count(places, path, &StoragePlace::path) > 0;
  };
  EXPECT_TRUE(isOffered(appHome.path()));
  EXPECT_TRUE(isOffered(userHome));
  EXPECT_FALSE(isOffered("/proc"));
  EXPECT_FALSE(isOffered("/dev/shm"));
  EXPECT_TRUE(std::ranges::is_sorted(places, std::greater(), &StoragePlace::free));
  for (const StoragePlace& place : places) EXPECT_LE(place.free, place.total) << place.path;
}

TEST(UsableDirs, OffersTheHomeFirstWhileOthersWriteToItsDisk) {
  const std::string userHome = buildFolder(), appHome = userHome + "media", oldHome = std::getenv("HOME");
  setenv("HOME", userHome.c_str(), 1);
  const TempFolder folder;
  // Declared after the folder, the thread is stopped and joined before the folder is removed.
  std::jthread writer([&](const std::stop_token& isEnough) {
    while (!isEnough.stop_requested()) {
      writeFile(folder / "download", "data");
      std::filesystem::remove(folder / "download");
    }
  });
  int wrong = 0;
  for (int i = 0; i < 300; ++i) {
    const auto places = getUsableDirs(appHome);
    const auto placeOf = [&](const std::string& path) {
      return std::ranges::find(places, path, &StoragePlace::path);
    };
    // A home that is missing while the other folder is offered counts as wrong too, as find then
    // gives the end.
    wrong += placeOf(userHome) > placeOf(appHome);
  }
  setenv("HOME", oldHome.c_str(), 1);
  EXPECT_EQ(wrong, 0);
}

TEST(UsableDirs, SpaceIsReadable) {
  EXPECT_EQ(getHumanReadableSpace(0), "0.00KB");
  EXPECT_EQ(getHumanReadableSpace(102'399), "102.40KB");
  // The unit changes at 100 * 1024 bytes, but the number is divided by powers of 1000: 102400 /
  // 1e6 = 0.1024.
  EXPECT_EQ(getHumanReadableSpace(102'400), "0.10MB");
  EXPECT_EQ(getHumanReadableSpace(104'857'600), "0.10GB");
  EXPECT_EQ(getHumanReadableSpace(5'000'000'000), "5.00GB");
}

}  // namespace
