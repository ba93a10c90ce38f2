/*
 * Saves the places of several kinds of data to a settings file and reads them back with a second
 * object. The first one ends with its block, so what was set in it can reach the second through
 * the file alone.
 */
#include <gtest/gtest.h>

#include "core/files/StorageRoots.h"
#include "support/TempFolder.h"

namespace {

TEST(StorageRoots, KeepsEachKindWhereThePilotWantsIt) {
  const TempFolder folder;
  const std::string settings = folder / "data.ini", home = folder / "";
  writeFile(settings, "Terrain = /media/a\\ stick/\nVendor = Somebody");
  {
    StorageRoots storage(settings, home);
    EXPECT_EQ(storage.resolve("Terrain/N47E008"), "/media/a stick/.Velmora/Terrain/N47E008");
    EXPECT_EQ(storage.resolve("Images/tiles/5/3/2.png"), home + ".Velmora/Images/tiles/5/3/2.png");
    // A kind has to match the whole name of the first folder.
    EXPECT_EQ(storage.resolve("Imagesx/a"), "");
    storage.setPlace(CHART_DATA, home + "usb");
    storage.setRoot(LOGS, home + "/usb//.Velmora/");
    // This root doesn't end in the program's own folder and is not taken: Terrain stays on the
    // stick below.
    storage.setRoot(TERRAIN, "/media/usb/other/");
    EXPECT_TRUE(storage.save());
  }
  const StorageRoots storage(settings, home);
  EXPECT_EQ(storage.resolve("Terrain/"), "/media/a stick/.Velmora/Terrain/");
  EXPECT_EQ(storage.resolve("ChartData/"), home + "usb/.Velmora/ChartData/");
  EXPECT_EQ(storage.resolve("Logs/"), home + "usb/.Velmora/Logs/");
  EXPECT_NE(readFile(settings).find("Vendor = Somebody"), std::string::npos);
}

}  // namespace
