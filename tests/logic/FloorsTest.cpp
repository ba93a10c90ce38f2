/*
 * Checks two rules of the source tree by reading its files as text. A list gives the top folders a
 * floor, and a quoted include may lead only to the file's own folder or to one on a lower floor.
 * Header names must also be unique across the tree.
 */
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <map>
#include <set>
#include <sstream>

#include "support/Paths.h"

namespace {

std::map<std::string, int> readFloors() {
  std::map<std::string, int> floors;
  std::ifstream file(sourceFolder() + "src/floors.txt");
  for (std::string line; std::getline(file, line);) {
    std::istringstream words(line);
    int floor = 0;
    words >> floor;
    // A line "2 maps terrain" puts both rooms on floor 2. If a line doesn't start with a number,
    // the stream has failed and no room is read.
    for (std::string room; words >> room;) floors[room] = floor;
  }
  return floors;
}

TEST(Floors, ARoomIncludesOnlyItselfAndRoomsBelow) {
  const std::map<std::string, int> floors = readFloors();
  const std::filesystem::path house = sourceFolder() + "src";
  const std::string include = "#include \"";
  for (const auto& entry : std::filesystem::recursive_directory_iterator(house)) {
    if (entry.path().extension() != ".h" && entry.path().extension() != ".cpp") continue;
    const std::string room = *entry.path().lexically_relative(house).begin();
    ASSERT_TRUE(floors.contains(room)) << entry.path() << " stands in no room";
    std::ifstream file(entry.path());
    for (std::string line; std::getline(file, line);) {
      if (!line.starts_with(include)) continue;
      // An include without a slash keeps the rest of the line, with its quote, and so matches no
      // room.
      const std::string used = line.substr(include.size(), line.find('/') - include.size());
      // Rooms on the same floor may not include each other.
      const bool isBelow = floors.contains(used) && floors.at(used) < floors.at(room);
      EXPECT_TRUE(used == room || isBelow) << entry.path() << ": " << line;
    }
  }
}

// If two classes had the same name, the linker would silently use the inline members of one for both.
TEST(Floors, NoTwoHeadersHaveOneName) {
  std::set<std::filesystem::path> names;
  for (const auto& entry : std::filesystem::recursive_directory_iterator(sourceFolder() + "src")) {
    const bool isNew = entry.path().extension() != ".h" || names.insert(entry.path().filename()).second;
    EXPECT_TRUE(isNew) << entry.path();
  }
}

}  // namespace
