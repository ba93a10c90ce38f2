/*
 * Installs a small package from one temporary folder into another, and compares all files there,
 * by name and content, with what is expected. Runs are cancelled, short of space or killed
 * halfway, and then tried again, since an interrupted installation must neither leave a usable
 * chart behind nor hinder the next one. The order of copying matters for this: the chart's
 * descriptor comes last, so that a chart which has one is complete.
 */
#include <gtest/gtest.h>

#include <map>

#include "support/FullDisk.h"
#include "support/TempFolder.h"
#include "updates/packages/PackageInstaller.h"

namespace {

namespace fs = std::filesystem;
using Files = std::map<std::string, std::string>;

const Files content{{"ChartData/A.sci", "descriptor"},
                    {"ChartData/A/AreaLeafes.dat", "leaves"},
                    {"ChartData/A/Elements.dat", std::string(5000, 'e')},
                    {"Images/V_Backgrounds/vfr_7.png", "sheet"},
                    {"Images/a.tl", "0/0/0\n"},
                    {"Terrain/1.terr", "hills"}};
// What the installer adds itself: a flag in each folder whose data must be processed again, and
// the record of the installed package.
const Files marks{{"Images/V_Backgrounds/dirty.ini", "dirty = 1\n"},
                  {"Images/tileInfoDirty.ini", "dirty = 1\n"},
                  {"Terrain/dirty.ini", "dirty = 1\n"},
                  {"data/Packages/islands/data.ini", "Name = Islands\n"}};

class Installing : public testing::Test {
 protected:
  Installing() {
    put(packages / "islands/", content);
    // The package's common.ti isn't in `whole`, so a copy of it in the home would fail the
    // comparisons.
    put(packages / "islands/",
        {{"data.ini", "Name = Islands\n"}, {"Terrain/common.ti", "only its own tiles"}});
    whole.insert(marks.begin(), marks.end());
  }
  static void put(const std::string& folder, const Files& files) {
    for (const auto& [name, text] : files) {
      fs::create_directories(fs::path(folder + name).parent_path());
      writeFile(folder + name, text);
    }
  }
  Files stored() const {
    Files files;
    // Only files count. Empty folders left by an interrupted run make no difference.
    for (const auto& entry : fs::recursive_directory_iterator(home.path()))
      if (!entry.is_directory()) files[fs::relative(entry, home.path())] = readFile(entry.path());
    return files;
  }
  PackageInstaller::Result install(const PackageInstaller::GoOn& goOn = [](double) { return true; }) {
    const auto resolve = [this](const std::string& name) { return home / name; };
    return PackageInstaller(listPackages(packages / "").at(0), resolve).install(goOn);
  }

  TempFolder packages, home;
  Files whole = content;
};

TEST_F(Installing, CopiesAllFlagsWhatItBringsAndRemovesOldStaticData) {
  // The first file isn't in the package and has to go, the list is replaced, and the tile is the
  // same as the new one and so doesn't count as kept.
  put(home / "",
      {{"ChartData/A/AreaLeafesAcc.dat", "old"}, {"Images/a.tl", "old"}, {"Terrain/1.terr", "hills"}});
  // Would cancel the run if it were asked again after the descriptor is in place.
  const auto result = install([&](double) { return !fs::exists(home / "ChartData/A.sci"); });
  EXPECT_EQ(result.outcome, PackageInstaller::INSTALLED) << "the descriptor comes last";
  EXPECT_EQ(result.keptTiles, 0);
  EXPECT_EQ(stored(), whole);
}

TEST_F(Installing, NeverReplacesThePilotsTerrainOrChart) {
  const Files own{{"ChartData/A/Elements.dat", "his chart"}, {"Terrain/1.terr", "his hills"}};
  put(home / "", own);
  const auto refused = install();
  EXPECT_EQ(refused.outcome, PackageInstaller::OTHER_CHART);
  EXPECT_EQ(refused.culprit, home / "ChartData/A/Elements.dat");
  // The refusal comes before anything is written, even a flag.
  EXPECT_EQ(stored(), own);

  fs::remove(refused.culprit);
  EXPECT_EQ(install().keptTiles, 1);
  whole["Terrain/1.terr"] = "his hills";
  EXPECT_EQ(stored(), whole);
}

TEST_F(Installing, ACancelAtAnyFileLeavesNoneOfItsFiles) {
  for (std::size_t last = 0; last < content.size(); ++last) {
    std::size_t step = 0;
    // Agrees `last` times and then refuses, so each round stops one step later than the one
    // before.
    EXPECT_EQ(install([&](double) { return step++ < last; }).outcome, PackageInstaller::CANCELLED);
    // Flags may stay behind. The ending fits both dirty.ini and tileInfoDirty.ini.
    for (const auto& [name, text] : stored()) EXPECT_TRUE(name.ends_with("irty.ini")) << name;
  }
  install();
  EXPECT_EQ(stored(), whole);
}

TEST_F(Installing, AFullDiskIsToldAndASecondTrySucceeds) {
  // Elements.dat, with 5000 bytes, is the only file that exceeds the limit. The file copied before
  // it must be removed again.
  const auto result = (FullDisk(1000), install());
  EXPECT_EQ(result.outcome, PackageInstaller::FAILED);
  EXPECT_EQ(result.culprit, home / "ChartData/A/Elements.dat");
  EXPECT_EQ(stored(), Files());
  install();
  EXPECT_EQ(stored(), whole);
}

TEST_F(Installing, KilledInTheMiddleOfAFileItLeavesNoChartAndASecondTrySucceeds) {
  // The statement runs in a child process, which the signal ends at the limit, so no cleaning up
  // takes place. Its files stay on the disk for the checks below.
  EXPECT_EXIT((FullDisk(1000, SIG_DFL), install()), testing::KilledBySignal(SIGXFSZ), "");
  EXPECT_EQ(stored().size(), 2u) << "one whole file, and one that was begun";
  // The file that was begun has another name than Elements.dat, so it can't be taken for the
  // finished one.
  for (const char* name : {"ChartData/A.sci", "ChartData/A/Elements.dat", "data/Packages/islands/data.ini"})
    EXPECT_FALSE(stored().contains(name));
  install();
  EXPECT_EQ(stored(), whole);
}

}  // namespace
