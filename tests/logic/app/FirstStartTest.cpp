#include <gtest/gtest.h>

#include "app/Context.h"
#include "app/SystemManager.h"
#include "panels/PanelManager.h"
#include "support/Devices.h"
#include "support/Program.h"

namespace {

namespace fs = std::filesystem;

class FirstStart : public testing::Test {
 protected:
  // Starts and ends the program. False if it wants to exit at once.
  bool start(std::uint64_t installedMemory = 2'000'000'000) {
    const auto device = createNullDevice();
    if (isClosed) device->closeDevice();
    Context context(device.get(), (home / "velmora").c_str(), installedMemory);
    told = context.getPanelManager().getMessages().getText();
    return !context.shallExit();
  }
  bool exists(const std::string& name) { return fs::exists(home / name); }

  const ProgramHome home{ProgramHome::NEW};
  bool isClosed = false;
  std::wstring told;  // the messages to the pilot
};

TEST_F(FirstStart, ClosingTheProgramDecidesNothing) {
  isClosed = true;
  EXPECT_FALSE(start());
  EXPECT_FALSE(exists("data/data.ini"));
  EXPECT_FALSE(exists("data/config.ini"));
  EXPECT_FALSE(exists("data/3.0_data_created"));
}

// A new version finds the places of the data, and asks no questions.
TEST_F(FirstStart, AnUpdateReplacesTheStandardFilesAndKeepsWhatIsThePilots) {
  fs::create_directory(home / "data");
  writeFile(home / "data/data.ini", "");
  writeFile(home / "data/config.ini", "major = 2\nminor = 13");
  writeFile(home / "data/config.1.ini", "older");
  writeFile(home / "data/aircrafts.ini", "mine");
  writeFile(home / "data/hotspot.ini", "old");
  EXPECT_TRUE(start());
  EXPECT_EQ(told, L"Velmora has been updated to version 3.0.");

  EXPECT_EQ(readFile(home / "data/config.1.ini"), "older");
  EXPECT_EQ(readFile(home / "data/config.2.ini"), "major = 2\nminor = 13");
  EXPECT_EQ(readFile(home / "data/aircrafts.ini"), "mine");
  EXPECT_NE(readFile(home / "data/hotspot.ini"), "old");
  EXPECT_TRUE(exists("data/3.0_data_created"));
  EXPECT_TRUE(exists(".Velmora/ChartData"));
  EXPECT_TRUE(exists("customElements"));

  fs::remove(home / "data/hotspot.ini");
  EXPECT_TRUE(start());
  EXPECT_EQ(told, L"");
  EXPECT_FALSE(exists("data/hotspot.ini"));
}

TEST_F(FirstStart, AMachineWithTooLittleMemoryIsRefused) {
  isClosed = true;  // the pilot has read it
  EXPECT_FALSE(start(998'999'999));
  EXPECT_FALSE(exists("data"));
  EXPECT_EQ(complainAboutMemory(998'999'999),
            L"Error: Not enough memory (952MB RAM) installed.\n"
            L"At least 1024MB RAM are required to run \"Velmora\".");
  EXPECT_EQ(complainAboutMemory(999'000'000), L"");
}

// Some removed USB sticks leave an empty folder behind.
TEST_F(FirstStart, PulledSticksAreNamedAndNotMadeAnew) {
  fs::create_directory(home / "data");
  fs::create_directory(home / "mount");
  writeFile(home / "data/data.ini", "Terrain =\nData = " + home / "mount/" + "\nLogs = " + home / "stick/");
  writeFile(home / "data/config.ini.new4711", "cut o");
  EXPECT_TRUE(start());
  EXPECT_NE(told.find(L"/stick/ is missing"), told.npos);
  EXPECT_NE(told.find(L"/mount/ is missing"), told.npos);
  EXPECT_FALSE(exists("stick") || exists("mount/.Velmora"));
  EXPECT_TRUE(exists(".Velmora/Terrain"));
  EXPECT_FALSE(exists("data/config.ini.new4711"));
  EXPECT_EQ(fs::status(home / "data/hotspot.ini").permissions(),
            fs::perms::owner_read | fs::perms::owner_write);
}

TEST_F(FirstStart, IsNotDoneWhileAStandardFileIsMissing) {
  fs::create_directories(home / "data/calibration.ini");
  writeFile(home / "data/data.ini", "");
  EXPECT_TRUE(start());
  EXPECT_EQ(told, L"Unknown error: data could not be created.");
  EXPECT_FALSE(exists("data/3.0_data_created"));
}

}  // namespace
