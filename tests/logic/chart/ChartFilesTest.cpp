/*
 * Drives a chart through its files: loading, static data that are computed once, damage, failing
 * reads, a change of vendor and a shrinking cache. The fixture lays out a small chart byte by
 * byte; a test then alters files, calls start() and looks at cells, labels, the log and what the
 * host was told. The chart is created before the files are, so nothing of them is loaded until
 * start(). Files that change after it test the reads in flight.
 */
#include <gtest/gtest.h>

#include "SmallElements.h"
#include "core/Logger.h"
#include "core/ini/IniFile.h"
#include "core/time/Timing.h"
#include "support/Bytes.h"
#include "support/TestChart.h"

namespace fs = std::filesystem;

namespace {

using Indices = std::vector<int>;
constexpr int leaf = 36680, nextLeaf = 36681, innerCell = 36679;  // north-east of 0/0
// The index of the first element in the second sub-chart, 2 to the power of 23.
constexpr int secondSubChart = 8388608;
// A char, so that image() writes one byte for it. Each value takes the size of its type: the
// record of a mark has 4 + 8 + 8 + 4 + 1 + 4 = 29 bytes.
constexpr char one = 1;

std::string text(const Bytes& bytes) { return {reinterpret_cast<const char*>(bytes.data()), bytes.size()}; }

// A mark and a public waypoint in one leaf, a mark in the next. The records have 29, 34 and 29 bytes.
const std::map<std::string, Bytes> soundFiles{
    {"Elements.dat", image(4, 0.1, 0.2, 1, 'M', 0) + image(3, 0.3, 0.4, 1, 'W', 0) + bytes("00 00 00 01 00") +
                         image(4, 0.1, 0.7, 1, 'N', 0)},
    {"ElementOffsets.dat", image(2, 3, 0, 29, 63)},
    {"Names.dat", image(1, 'W', 0, 1, 1, 1, 1, 0)},
    {"AreaLeafes.dat", image(one, leaf, 2, 0, 1, nextLeaf, 1, 2)},
};
// After the leading 2 comes, for each leaf, its number, the count of its entries and three bytes
// for each entry, in the order of AreaLeafes.dat. In all 4 + 8 + 6 + 8 + 3 = 29 bytes.
const Bytes soundStaticData =
    image(2, leaf, 2) + bytes("040000 030800") + image(nextLeaf, 1) + bytes("040000");

class ChartFiles : public testing::Test {
 protected:
  ChartFiles() { layOut("a", "hand"); }

  std::string path(const std::string& name, const std::string& area = "a") const {
    return chart.setup.chartFolder + area + "/" + name;
  }
  void layOut(const std::string& area, const std::string& vendor) {
    fs::create_directories(path("", area));
    writeFile(chart.setup.chartFolder + area + ".sci",
              "Vendor = " + vendor + "\nAreaName = " + area + "\nLocation = " + area + "/\n");
    for (const auto& [name, content] : soundFiles) writeFile(path(name, area), text(content));
  }
  Indices entriesOf(int cell) {
    Indices indices;
    for (const AreaEntry& entry : chart->getArea(cell)->getEntries()) indices.push_back(entry.index);
    return indices;
  }
  std::string labelOf(int index) {
    const IChartElement* element = chart->getChartElement(index);
    return element ? element->getIndicatedLabel(false, nullptr) : "-";
  }
  // Starts the chart. True if it has computed the static data.
  bool start() {
    // What an earlier start has reported must go first, or its progress would count for this one.
    chart.host = {};
    chart.reload();
    return !chart.host.progress.empty();
  }
  std::string log() const { return readFile(chart.folder / "log.txt"); }

  TestChart chart = TestChart::empty();
};

}  // namespace

TEST_F(ChartFiles, AreReadAsTheyAreLaidOutAndStaticDataIsComputedOnce) {
  EXPECT_TRUE(start());
  EXPECT_EQ(readFile(path("AreaLeafesAcc.dat")), text(soundStaticData));
  EXPECT_EQ(IniFile(path("AreaLeafesAcc.dat.dirty")).get("", "dirty"), "0");
  EXPECT_FALSE(start());
  EXPECT_EQ(chart->getElementCacheMissCount(), 0);
  EXPECT_EQ(entriesOf(leaf), Indices({0, 1}));
  EXPECT_EQ(chart->getArea(leaf)->getEntries()[1].record, StaticRecord({3, 8, 0}));
  EXPECT_EQ(chart->getMatchingChartElements("W", 9), Indices{1});
  // Null is expected behind the last element, in a sub-chart that is not there and for custom
  // elements that do not exist. INT_MIN is a case of its own, since it cannot be negated as an
  // int.
  EXPECT_EQ(labelOf(0) + labelOf(1) + labelOf(2) + labelOf(3) + labelOf(secondSubChart) + labelOf(-1) +
                labelOf(-9999999) + labelOf(INT_MIN),
            "MWN-----");
  EXPECT_TRUE(chart.host.told.empty());
}

TEST_F(ChartFiles, TheWriterMakesTheSameBytes) {
  start();
  chart.write({chart->getChartElement(0), chart->getChartElement(1), chart->getChartElement(2)}, "v", "copy");
  for (const auto& [name, content] : soundFiles)
    EXPECT_EQ(readFile(path(name, "copy")), text(content)) << name;
}

TEST_F(ChartFiles, TheWriterRemovesTheStaticDataOfWhatItReplaces) {
  start();
  // The first two change places. The old static data would still fit in length and counts but call
  // the first entry a mark, so they have to go for the next start to find the waypoint there.
  chart.write({chart->getChartElement(1), chart->getChartElement(0), chart->getChartElement(2)}, "hand", "a");
  start();
  EXPECT_EQ(chart->getArea(leaf)->getEntries()[0].record, StaticRecord({3, 8, 0}));
}

TEST_F(ChartFiles, SubChartsAreNumberedInTheOrderOfTheirNames) {
  const auto early = waypointAt("WX", {0.1, 0.1});
  // "A" sorts before "a", so the new element gets index 0 and the other three move to the second
  // sub-chart.
  chart.write({&early}, "hand", "A");
  start();
  EXPECT_EQ(chart->getStaticElementCount(), 4);
  EXPECT_EQ(entriesOf(leaf), Indices({0, secondSubChart, secondSubChart + 1}));
  // Ordered by name, not by index: W comes before WX.
  EXPECT_EQ(chart->getMatchingChartElements("W", 9), Indices({secondSubChart + 1, 0}));
  EXPECT_EQ(labelOf(secondSubChart + 2), "N");
  EXPECT_EQ(readFile(path("AreaLeafesAcc.dat")), text(soundStaticData)) << "each has only its own";
}

TEST_F(ChartFiles, StaticDataThatCannotBeTrustedIsComputedAgain) {
  const std::string sound = text(soundStaticData);
  // In turn: the dirty mark, another leading number, a last record cut short, an end right behind
  // the list of the first leaf (12 + 6 = 18 bytes), the counts 2 and 1 exchanged while length and
  // sum stay right, and a count with nothing behind it.
  const std::pair<const char*, std::string> cases[] = {
      {"AreaLeafesAcc.dat.dirty", "dirty = 1\n"},
      {"AreaLeafesAcc.dat", "\1" + sound.substr(1)},
      {"AreaLeafesAcc.dat", sound.substr(0, sound.size() - 1)},
      {"AreaLeafesAcc.dat", sound.substr(0, 18)},
      {"AreaLeafesAcc.dat",
       text(image(2, leaf, 1) + bytes("040000") + image(nextLeaf, 2) + bytes("030800 040000"))},
      {"AreaLeafesAcc.dat", text(image(2, leaf, INT_MAX))},
  };
  start();
  for (const auto& [name, content] : cases) {
    writeFile(path(name), content);
    EXPECT_TRUE(start());
    EXPECT_EQ(readFile(path("AreaLeafesAcc.dat")), sound);
    EXPECT_TRUE(chart.host.told.empty());
    EXPECT_FALSE(start());
  }
}

TEST_F(ChartFiles, WhereStaticDataCannotBeWrittenTheChartWorksAllTheSame) {
  // A folder that is not empty bears the name of the file, so the file cannot be created. The
  // dirty mark then stays at 1, which makes the next start compute again.
  fs::create_directories(path("AreaLeafesAcc.dat/in the way"));
  start();
  EXPECT_EQ(chart->getArea(leaf)->getEntries()[1].record, StaticRecord({3, 8, 0}));
  EXPECT_EQ(IniFile(path("AreaLeafesAcc.dat.dirty")).get("", "dirty"), "1");
}

TEST_F(ChartFiles, TheListOfACellThatIsNoLeafIsSkippedWhole) {
  // The first entry of the inner cell is the number of a leaf: a reader that skipped only the head
  // of the list would take the entries for a new list and file something under that leaf. Each
  // file is skipped by its own count, 2 here and 1 in the static data.
  writeFile(path("AreaLeafes.dat"), text(image(one, innerCell, 2, leaf, 1, nextLeaf, 1, 2)));
  writeFile(path("AreaLeafesAcc.dat"),
            text(image(2, innerCell, 1) + bytes("ffffff") + image(nextLeaf, 1) + bytes("040000")));
  EXPECT_FALSE(start());
  EXPECT_EQ(entriesOf(leaf), Indices());
  EXPECT_EQ(entriesOf(nextLeaf), Indices{2});
}

TEST_F(ChartFiles, DamageIsLoggedAndToldOnceAndAllThatIsSoundIsLoaded) {
  const Bytes& elements = soundFiles.at("Elements.dat");
  // Elements.dat has 29 + 34 + 29 = 92 bytes, so an offset of 93 lies behind its end. Damaged
  // offsets cost the whole sub-chart, a damaged record only itself; type 10 is one past the last.
  // In AreaLeafes.dat the lists before the damage are kept and those behind it dropped, even a
  // whole one.
  const struct {
    std::string file;
    Bytes content;
    std::string labels;
    Indices inLeaf;
  } cases[] = {
      {"ElementOffsets.dat", image(1, 3, 0, 29, 63), "---", {}},
      {"ElementOffsets.dat", image(2, 3, 0, 63, 29), "---", {}},
      {"ElementOffsets.dat", image(2, 3, 0, 29, 93), "---", {}},
      {"ElementOffsets.dat", image(2, -1, 0, 29, 63), "---", {}},
      {"Elements.dat", image(10) + std::span(elements).subspan(4), "-WN", {0, 1}},
      {"Elements.dat", Bytes(elements.begin(), elements.end() - 1), "MW-", {0, 1}},
      {"Names.dat", image(7), "MWN", {0, 1}},
      {"AreaLeafes.dat", image(char(2), leaf, 1, 0), "MWN", {}},
      {"AreaLeafes.dat", image(one, leaf, 1, 0, leaf, INT_MAX, 1), "MWN", {0}},
      {"AreaLeafes.dat", image(one, leaf, 1, 0, 431576, 0, leaf, 1, 1), "MWN", {0}},
  };
  const auto sound = waypointAt("SOUND", {9, 49});
  // A third area without damage must load beside two damaged ones. There are two of these so that
  // a message for each area would be noticed.
  chart.write({&sound}, "hand", "c");
  for (const auto& damage : cases) {
    SCOPED_TRACE(damage.file + " " + std::to_string(&damage - cases));
    for (const char* area : {"a", "b"}) {
      fs::remove_all(path("", area));
      layOut(area, "hand");
      writeFile(path(damage.file, area), text(damage.content));
    }
    const Logger logFile(chart.folder / "");
    start();
    EXPECT_EQ(chart.host.told,
              std::vector<std::wstring>{L"Error: Chart data and/or Velmora Update required.\n"});
    EXPECT_NE(log().find(path(damage.file)), std::string::npos) << log();
    EXPECT_EQ(labelOf(0) + labelOf(1) + labelOf(2), damage.labels);
    Indices inLeaf = entriesOf(leaf);
    // The same leaf also holds the entries of area b.
    std::erase_if(inLeaf, [](int index) { return index >= secondSubChart; });
    EXPECT_EQ(inLeaf, damage.inLeaf);
    EXPECT_EQ(labelOf(chart.find("SOUND")), "SOUND");
    EXPECT_EQ(readFile(path(damage.file)), text(damage.content));
  }
}

TEST_F(ChartFiles, AReadThatFailsInFlightIsLoggedOnceAndCostsNoOtherRecord) {
  start();
  const Logger logFile(chart.folder / "");
  // The third record starts at 63, so seven bytes of it are left and the first two stay whole.
  fs::resize_file(path("Elements.dat"), 70);
  EXPECT_EQ(labelOf(2), "-");
  const std::string logged = log();
  EXPECT_NE(logged.find("Elements.dat"), std::string::npos);
  EXPECT_EQ(labelOf(0), "M");
  EXPECT_EQ(labelOf(2), "-");
  EXPECT_EQ(log(), logged);
}

TEST_F(ChartFiles, WhatCannotBeReadInFlightIsToldOnceAndComesBackWithItsFile) {
  start();
  const std::string whole = readFile(path("Elements.dat"));
  std::uint64_t now = 1000000;
  // Runs frames until the third element has that label. With a label that does not come it runs
  // all of them, which is how the test waits to see that nothing more happens.
  const auto flyUntil = [&](const std::string& label, int mostFrames) {
    for (int frame = 0; frame < mostFrames && labelOf(2) != label; ++frame) {
      chart->update(now += 1000);
      delay(1);  // for the thread that reads
    }
  };
  for (const std::string& damaged : {whole.substr(0, 70), std::string()}) {
    // Elements still in memory would hide the damage.
    chart->deleteCache();
    chart.host = {};
    writeFile(path("Elements.dat"), damaged);
    flyUntil("N", 100);
    EXPECT_EQ(labelOf(2), "-");
    ASSERT_EQ(chart.host.warnings.size(), 1);
    EXPECT_FALSE(chart.host.warnings[0].empty());
    EXPECT_EQ(chart.host.recoveries, 0);

    fs::remove(path("Elements.dat"));  // what is put back is another file
    writeFile(path("Elements.dat"), whole);
    flyUntil("N", 60000);
    EXPECT_EQ(labelOf(2), "N");
    // The label stays N, so 100 more frames pass, in which the warning must be taken back just
    // once.
    flyUntil("-", 100);
    ASSERT_EQ(chart.host.warnings.size(), 2);
    EXPECT_TRUE(chart.host.warnings[1].empty()) << "it is whole again";
    EXPECT_TRUE(chart.host.told.empty()) << "a box would cover the instruments";
    EXPECT_EQ(chart.host.recoveries, 1);
  }
}

TEST_F(ChartFiles, AnotherVendorBringsOtherElementsAndThePilotsStay) {
  const auto other = airportAt("OTHER", {0.1, 0.1});
  chart.write({&other}, "other", "b");
  // Static data without a list for either leaf. The change of vendor has to notice that and
  // compute them again.
  writeFile(path("AreaLeafesAcc.dat"), text(image(2)));
  chart.setup.vendor = "other";
  start();
  chart->addCustomChartElement(waypointAt("MINE", {0.2, 0.2}));
  ASSERT_EQ(chart->getVendorCount(), 2);
  EXPECT_EQ(chart->getCurrentVendor(), 1);
  EXPECT_EQ(labelOf(0), "OTHER");
  // 1 is the current vendor already, 2 and -1 do not exist.
  for (const int unchanged : {1, 2, -1}) chart->setCurrentVendor(unchanged);
  EXPECT_EQ(chart.host.indexChanges, 0);

  chart->setCurrentVendor(0);
  EXPECT_EQ(chart.host.indexChanges, 1);
  EXPECT_EQ(chart->getCurrentVendorName(), "hand");
  EXPECT_EQ(labelOf(0), "M");
  EXPECT_EQ(entriesOf(leaf), Indices({0, 1, -1}));
  EXPECT_EQ(chart->getMatchingChartElements("", 9), Indices({-1, 1}));
  EXPECT_EQ(readFile(path("AreaLeafesAcc.dat")), text(soundStaticData));
}

TEST_F(ChartFiles, AnUnknownVendorGivesTheFirstAndNoChartRootNone) {
  // This area sorts first but its vendor last: the first vendor is the first by name, not by area.
  layOut("0", "zulu");
  chart.setup.vendor = "gone";
  start();
  EXPECT_EQ(chart->getCurrentVendorName(), "hand");
  fs::remove_all(chart.setup.chartFolder);
  start();
  EXPECT_EQ(chart->getCurrentVendorName(), "n/A");
  EXPECT_EQ(chart->getCurrentVendor(), -1);
  EXPECT_EQ(labelOf(0), "-");
  EXPECT_TRUE(chart.host.told.empty());
}

TEST(ChartMemory, EachShortageTakesATenthOfTheCacheDownToFourTenths) {
  TestChart chart;
  chart.setup.elementCacheSize = 20;
  chart.reload();
  // Loads the elements twice. If all of them have stayed in the cache, the second pass adds no
  // miss.
  const auto fitsInCache = [&](int count) {
    for (int index = 0; index < count; ++index) chart->getChartElement(index);
    const int misses = chart->getElementCacheMissCount();
    for (int index = 0; index < count; ++index) chart->getChartElement(index);
    return chart->getElementCacheMissCount() == misses;
  };
  EXPECT_TRUE(fitsInCache(20));
  chart->OnMustFreeMemory();
  // A tenth of 20 is two elements, so 18 fit after one shortage. After 21 shortages the floor
  // holds: four tenths, or 8.
  EXPECT_TRUE(fitsInCache(18) && !fitsInCache(19));
  for (int shortage = 0; shortage < 20; ++shortage) chart->OnMustFreeMemory();
  EXPECT_TRUE(fitsInCache(8) && !fitsInCache(9));
}
