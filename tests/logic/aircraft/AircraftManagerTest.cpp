/*
 * Checks how the list of aircraft is read from its INI file and written back. Most tests put a
 * text into a temporary folder, build a manager on it and look at what it took over; the others
 * change the list, save it and read the file. The manager reads when it is constructed and on
 * reload(), so the file has to be in place before. Several tests guard the user's data: what
 * wasn't understood or couldn't be read must not be lost by saving.
 */
#include <gtest/gtest.h>

#include <filesystem>

#include "aircraft/AircraftManager.h"
#include "core/ini/IniFile.h"
#include "support/Paths.h"
#include "support/TempFolder.h"

using Items = std::vector<std::string>;

static AircraftManager load(const TempFolder& folder, const std::string& text) {
  writeFile(folder / "aircrafts.ini", text);
  return AircraftManager(folder / "aircrafts.ini");
}

TEST(AircraftManager, ReadsTheStandardAircraft) {
  AircraftManager manager(buildFolder() + "media/defaults/aircrafts.ini");
  const Aircraft* aircraft = manager.getCurrentAircraft();
  ASSERT_TRUE(aircraft);
  EXPECT_EQ(
      std::tie(aircraft->name, aircraft->vso, aircraft->vs, aircraft->vfe, aircraft->vno, aircraft->vne),
      std::tuple("Default", 45, 55, 100, 120, 200));
  EXPECT_EQ(std::tie(aircraft->vsse, aircraft->vbe, aircraft->vbg, aircraft->inverseGlideRatio,
                     aircraft->icaoAddress),
            std::tuple(-1, 55, 60, 9.35, -1));
}

TEST(AircraftManager, SavesWithoutGapsAndForgetsWhatWasNotSaved) {
  const TempFolder folder;
  AircraftManager manager(folder / "aircrafts.ini");
  EXPECT_FALSE(manager.getCurrentAircraft());
  Aircraft glider;
  glider.name = "Żuraw";
  glider.icaoAddress = 0x410001;
  glider.checkLists = {{"A", {"x", "y"}}, {"B", {}}};
  // The blank aircraft takes number 0 and is removed again, so the glider has to move up and be
  // saved as A0.
  manager.addAircraft({});
  manager.addAircraft(glider);
  manager.removeAircraft(0);
  ASSERT_TRUE(manager.saveAircraft());

  const IniFile file(folder / "aircrafts.ini");
  EXPECT_EQ(file.get("", "aircraftCount"), "1");
  for (const auto& [key, value] : {std::pair("Name", "Żuraw"),
                                   {"icaoAddress", "4259841"},
                                   {"ListCount", "2"},
                                   {"L0.Name", "A"},
                                   {"L0", "x|y"},
                                   {"L1", ""},
                                   {"inverseGlideRatio", "-1"}})
    EXPECT_EQ(file.get("A0", key), value);

  std::string flown;
  manager.setListener([&](const Aircraft* current) { flown = current->name; });
  manager.addAircraft({});
  // An added aircraft becomes the current one, and the listener hears of it at once.
  EXPECT_EQ(flown, "new aircraft");
  // The unsaved aircraft vanishes, and the listener is given the one from the file.
  manager.reload();
  EXPECT_EQ(flown, "Żuraw");
  EXPECT_EQ(manager.getAircraftCount(), 1);
  // A list saved as an empty text comes back without items, not with one empty item.
  EXPECT_TRUE(manager.getAircraft(0)->getCheckList(1)->items.empty());
}

TEST(AircraftManager, ReadsOldAndBrokenFiles) {
  // The counts are far beyond what the file holds, so only what is really there may be taken over:
  // one aircraft with one list.
  const TempFolder folder;
  AircraftManager manager =
      load(folder,
           "aircraftCount = 2000000000\ncurrentAircraft = 7\n[A0]\nName = M\xF6we\nListCount = 2000000000\n"
           "L0.Name = Start\nL0 = \xD6l||Tür|\n");
  EXPECT_FALSE(manager.getCurrentAircraft());
  ASSERT_EQ(manager.getAircraftCount(), 1);
  Aircraft& aircraft = *manager.getAircraft(0);
  // The byte F6 alone is no valid UTF-8 and is read as Latin-1.
  EXPECT_EQ(aircraft.name, "Möwe");
  EXPECT_EQ(aircraft.vne, 0);
  ASSERT_EQ(aircraft.getCheckListCount(), 1);
  // Both encodings meet in one value: D6 is read as Latin-1, while the ü in UTF-8 stays whole.
  // Empty items count, even behind the last bar.
  EXPECT_EQ(aircraft.getCheckList(0)->items, (Items{"Öl", "", "Tür", ""}));
}

TEST(AircraftManager, TheFlownOneIsFoundWhateverItsNumber) {
  const TempFolder folder;
  // Only two of two thousand million possible sections exist, so the loading can't count its way
  // up to the current one.
  AircraftManager manager =
      load(folder,
           "aircraftCount = 2000000000\ncurrentAircraft = 1999999999\n[A0]\nName = Bee\n"
           "[A1999999999]\nName = Hawk\n");
  ASSERT_TRUE(manager.getCurrentAircraft());
  EXPECT_EQ(manager.getCurrentAircraft()->name, "Hawk");
  EXPECT_EQ(manager.getAircraftCount(), 2);
}

TEST(AircraftManager, ATextThatHoldsMoreThanWasReadIsKeptBeforeItIsReplaced) {
  const std::string damaged = "aircraftCount = 0\n[A0]\nName = Bee\n";
  // A copy is due where the text holds more than the manager took over, such as an A0 despite a
  // count of 0, or a plain note. The text with zero bytes needs its length of 6, or it would end
  // at the first of them.
  for (const auto& [text, isKept] : {std::pair<std::string, bool>{damaged, true},
                                     {"a note", true},
                                     {"aircraftCount = 1\n[A0]\nName = Bee\n[A1]\nName = Hawk\n", true},
                                     {std::string("\xFF\xFEn\0o\0", 6), true},
                                     {"", false},
                                     {"aircraftCount = 0\r\ncurrentAircraft = 0\r\n", false},
                                     {"aircraftCount = 1\n[A0]\nName = Bee\n", false}}) {
    const TempFolder folder;
    AircraftManager manager = load(folder, text);
    manager.addAircraft({});
    ASSERT_TRUE(manager.saveAircraft());
    const std::optional<std::string> copy = manager.takeKeptCopy();
    ASSERT_EQ(copy.has_value(), isKept) << text;
    // Without a copy the text is compared with itself, which holds.
    EXPECT_EQ(isKept ? readFile(*copy) : text, text);
    // The file is now the manager's own, so a second save has nothing to keep.
    ASSERT_TRUE(manager.saveAircraft());
    EXPECT_FALSE(manager.takeKeptCopy()) << "it is kept once";
  }
}

TEST(AircraftManager, AFileThatCouldNotBeReadIsNotSavedOver) {
  const TempFolder folder;
  // A folder in place of the file makes the reading fail. It is removed before the saving, so the
  // path is free and the refusal can only come from the failed reading.
  std::filesystem::create_directory(folder / "aircrafts.ini");
  AircraftManager manager(folder / "aircrafts.ini");
  std::filesystem::remove(folder / "aircrafts.ini");
  EXPECT_FALSE(manager.saveAircraft());
}
