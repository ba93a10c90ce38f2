/*
 * Runs the program's context inside the test, over a practice chart in a home folder of its own,
 * and checks what a start prepares and what later starts find ready. start() replaces the context,
 * draws one frame and returns the log, so a second call acts as a restart on the same files. Files
 * that a test adds have to be written before that call. The results are read from the log, the
 * message boxes, the picture and searches in the chart.
 */
#include "app/Context.h"
#include "app/FrameLoop.h"
#include "gui/windows/MessageBox.h"
#include "support/Devices.h"
#include "support/Elements.h"
#include "support/Pictures.h"
#include "support/Program.h"
#include "support/Terrain.h"
#include "support/TestChart.h"

namespace {

class ProgramsChart : public testing::Test {
 protected:
  ProgramsChart() { installPracticeChart(root); }

  // Starts the program, and gives its log.
  std::string start() {
    // Without this the old context would live on until the new one is complete, and both would use
    // the same device and files.
    context.reset();
    context = std::make_unique<Context>(device.get(), (home / "velmora").c_str());
    FrameLoop(*context).runFrame();
    return log();
  }
  std::string log() const { return readFile(home / ".Velmora/Logs/log.txt"); }
  std::size_t countBoxes() {
    return findAll<MessageBox>(device->getGUIEnvironment()->getRootGUIElement()).size();
  }

  // The order counts: root is made from home, and in the reverse order of destruction the context
  // goes before its device.
  const ProgramHome home;
  const std::string root = home / ".Velmora/ChartData/";
  engine::Ref<irr::IrrlichtDevice> device = createWindowDevice();
  std::unique_ptr<Context> context;
};

}  // namespace

TEST_F(ProgramsChart, IsPreparedAtTheFirstStartOnlyAndOutlivesANewScreenSize) {
  EXPECT_NE(start().find("Calculating static"), std::string::npos);
  // The log begins anew with each start, otherwise the entry of the first one would still be
  // found.
  EXPECT_EQ(start().find("Calculating static"), std::string::npos);
  EXPECT_EQ(countBoxes(), 0u);
  EXPECT_EQ(context->getChart()->findChartElementsInVicinity({0, 0}, 22, true).size(), 8u);
  EXPECT_EQ(context->getChart()->getMatchingChartElements("XX", 20).size(), 8u);

  // Entries up to here belong to the start, so the search below begins behind them.
  const std::size_t logged = log().size();
  device->getVideoDriver()->OnResize({480, 800});
  ASSERT_TRUE(waitUntil([&] { return context->yieldAndUpdate() == SCREEN_CHANGED; }));
  EXPECT_EQ(log().find("loadSCIs", logged), std::string::npos);
}

TEST_F(ProgramsChart, TheStepsOfTheStartFillTheLoadingBar) {
  start();
  context.reset();
  // No frame is run after this, so the picture still holds the loading screen.
  context = std::make_unique<Context>(device.get(), (home / "velmora").c_str());
  // The software renderer keeps the last frame.
  const auto image = engine::Ref<irr::video::IImage>::adopt(engine::grabFrame(device->getVideoDriver()));
  const irr::core::dimension2di size(image->getDimension());
  // In a picture of 800 x 480 this gives row 427, a right end at 600 and an inset of 3.
  const int row = size.Height * 57 / 64, end = size.Width * 3 / 4, inset = size.Height / 32 / 5;
  EXPECT_EQ(pixel(*image, end - inset - 3, row), pixel(*image, size.Width / 2, row));
  EXPECT_EQ(pixel(*image, end + 3, row), pixel(*image, 0, row)) << "beyond its frame";
  // Without this difference the two comparisons above would also hold for an empty picture.
  EXPECT_NE(pixel(*image, size.Width / 2, row), pixel(*image, 0, row));
}

TEST_F(ProgramsChart, TheStoredVendorIsCurrentAndAnothersDamageIsToldWithoutHoldingUpThePages) {
  writeFile(root + "Other.sci", "Vendor = other\nLocation = Other\n");
  std::filesystem::create_directory(root + "Other");
  writeFile(root + "Other/ElementOffsets.dat", "rubbish");
  writeFile(home / "data/data.ini", "Vendor = practice\n");
  EXPECT_NE(start().find("Other/ElementOffsets.dat"), std::string::npos);
  EXPECT_EQ(countBoxes(), 1u);
  EXPECT_EQ(context->getChart()->getCurrentVendorName(), "practice");
}

TEST_F(ProgramsChart, AnswersAsBeforeAfterAWarningOfLowMemory) {
  start();
  irr::SEvent warning{};
  warning.EventType = irr::EET_APPLICATION_EVENT;
  device->postEventFromUser(warning);
  // The frame gives the program its chance to deal with the posted event.
  FrameLoop(*context).runFrame();
  EXPECT_NE(log().find("low memory"), std::string::npos);
  EXPECT_EQ(context->getChart()->findChartElementsInVicinity({0, 0}, 22, true).size(), 8u);
}

TEST_F(ProgramsChart, ItsTerrainsLevelsAreComputedAtTheFirstStartOnly) {
  copyPracticeTerrain(home / ".Velmora/Terrain");
  EXPECT_NE(start().find("cpuMaxThreads"), std::string::npos);
  EXPECT_TRUE(std::filesystem::exists(home / ".Velmora/Terrain/0.terr"));
  EXPECT_EQ(start().find("cpuMaxThreads"), std::string::npos);
}
