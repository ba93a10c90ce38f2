/*
 * Tests the small panels that show a value or a state: readouts, the battery symbol and the
 * warning lamps. Factories read a section written out in the test and create the panel, which is
 * drawn on a page of one colour. The pictures are then checked by single pixels and by the area
 * that letters of a known colour cover. Sensor warnings are set in the test sensor, to see which
 * of them decides a lamp's colour.
 */
#include "panels/readouts/BatterySymbol.h"
#include "panels/readouts/ReadoutPanel.h"
#include "panels/readouts/ReadoutPanelFactory.h"
#include "panels/readouts/ReadoutType.h"
#include "panels/readouts/WarningLampFactory.h"
#include "sensors/data/Attitude_Data.h"
#include "sensors/data/Heading_Data.h"
#include "sensors/manager/BatteryMonitor.h"
#include "support/PanelFixture.h"
#include "support/SimulatedAircraft.h"

namespace {

using irr::core::recti;
using irr::video::IImage;
using irr::video::SColor;

class ReadoutPictures : public PanelFixture {
 protected:
  // Puts the settings into section P0 and leaves the factory with them, so that a later preview of
  // the same factory shows them too.
  std::unique_ptr<IPanel> create(IPanelFactory& factory, const std::string& settings) {
    IniFile config;
    config.setFromString("[P0]\n" + settings);
    factory.loadSetupFromIni(&config, "P0");
    return factory.Create();
  }
  engine::Ref<IImage> draw(const std::function<void()>& drawing) {
    return drawFrame(context.device.get(), SColor(0xFF000000 | page), drawing);
  }
};

// The place of the letters in that colour.
recti findText(const IImage& image, int colour) {
  // Starts inside out, so that the first point found sets all four edges. If the colour is missing
  // the left edge stays at 800.
  recti area(800, 480, 0, 0);
  for (int y = 0; y < 480; ++y)
    for (int x = 0; x < 800; ++x)
      if (pixel(image, x, y) == colour) area.addInternalPoint(x, y);
  return area;
}

// Yellow is the inverse of blue: 0xFFFFFF - 0x000080 = 0xFFFF7F. A caption has the inverse of its
// panel's colour.
constexpr int blue = 0x000080, yellow = 0xFFFF7F, white = 0xFFFFFF, green = 0x00FF00, red = 0xFF0000;

TEST_F(ReadoutPictures, TheCaptionStandsOverTheValue) {
  ReadoutPanelFactory factory(&context);
  const auto panel = create(factory, "Type = HEADING\nColor.R = 0\nColor.G = 0\nColor.B = 128");
  const recti place(100, 50, 206, 112);
  const int middle = place.getCenter().Y;
  sensor.put(Heading_Data(87, 1));
  const auto isInHalf = [&](const recti& text, int top, int bottom) {
    // Keeps the text clear of the left and right edges as well, by more than three pixels.
    return text.UpperLeftCorner.X > 103 && text.LowerRightCorner.X < 202 && text.UpperLeftCorner.Y > top &&
           text.LowerRightCorner.Y < bottom;
  };
  const auto image = show(*panel, place);
  EXPECT_EQ(paintedArea(*image, page), place);
  EXPECT_EQ(pixel(*image, 110, 57), blue);
  EXPECT_TRUE(isInHalf(findText(*image, yellow), 50, middle));
  EXPECT_TRUE(isInHalf(findText(*image, white), middle, 112));

  // A longer value still fits, as all that it stands for must be read.
  sensor.put(Heading_Data(1e12, 1));
  EXPECT_TRUE(isInHalf(findText(*show(*panel, place), white), middle, 112));
}

// The panels share their frame. Deleting one must not take it from another that still draws it,
// and after the last has gone a new panel must get it again.
TEST_F(ReadoutPictures, TheirFrameIsThereAsLongAsOneIsLeft) {
  const auto create = [&] {
    return std::make_unique<ReadoutPanel>(&context, 0xFF000000 | blue, getReadoutTypes()[0]);
  };
  const auto expectFrame = [&](ReadoutPanel& panel) {
    EXPECT_EQ(pixel(*show(panel, {0, 0, 106, 62}), 10, 7), blue);
  };
  auto first = create(), second = create();
  first.reset();
  expectFrame(*second);
  second.reset();
  expectFrame(*create());
}

TEST_F(ReadoutPictures, TheBatteryIsFilledFromTheLeft) {
  const BatterySymbol symbol(context);
  constexpr int empty = 0xBFBFBF, row = 30;
  struct Case {
    int state;
    double fill;
    int filled, left, right;  // colours, at a tenth and at nine tenths of the width
  };
  // The fill is a share from 0 to 1. At 0.15 it reaches column 0.15 * 256 = 38, so the point at 26
  // is coloured and the one at 215 isn't. Without a battery the symbol stays empty, whatever the
  // fill says.
  for (const Case& c : {Case{BatteryMonitor::DISCHARGING, 0.5, 0xBFBF00, 0xBFBF00, empty},
                        {BatteryMonitor::DISCHARGING, 0.15, 0xBF0000, 0xBF0000, empty},
                        {BatteryMonitor::EXTERNAL_POWER, 1, 0x00BF00, 0x00BF00, 0x00BF00},
                        {BatteryMonitor::NOT_FOUND, 0.5, empty, empty, empty}}) {
    const auto image = draw([&] { symbol.draw({0, 0, 256, 119}, c.state, c.fill); });
    EXPECT_TRUE(shows(*image, {{26, row, c.left}, {215, row, c.right}})) << c.state << " " << c.fill;
  }
}

TEST_F(ReadoutPictures, TheLampTellsTheWorstOfTheSensors) {
  WarningLampFactory factory(&context);
  const auto lamp = create(factory, "Type = DEFAULTSENSORS");
  const auto colour = [&] { return pixel(*show(*lamp, {100, 50, 300, 150}), 200, 65); };
  // Green needs data as well as the absence of warnings, so the sensor is first supplied with the
  // simulated aircraft's values and an attitude.
  SimulatedAircraft().report(sensor);
  sensor.put(Attitude_Data(Matrix3x3()));
  EXPECT_EQ(colour(), green);
  sensor.warnings[ISensorData::HEADING] = ISensor::UNRELIABLE;
  EXPECT_EQ(colour(), 0xFFFF00);
  // The heading's doubt is still set, but the failure of the position outranks it.
  sensor.warnings[ISensorData::POSITION] = ISensor::WRONG;
  EXPECT_EQ(colour(), red);
  sensor.warnings[ISensorData::POSITION] = ISensor::WarningLevel(3);
  EXPECT_EQ(colour(), red);
  sensor.warnings.clear();
  // The warnings are cleared first, so the red can only come from the missing sensor.
  context.sensors.unload();
  EXPECT_EQ(colour(), red) << "without a sensor";
}

TEST_F(ReadoutPictures, ALampWithoutAFlightPlanIsWhite) {
  WarningLampFactory factory(&context);
  // The sensor reports a failure throughout. These lamps compare the flight with a plan, and
  // without one they stay white even so.
  sensor.warning = ISensor::WRONG;
  for (const char* type : {"ALTITUDE", "COURSE", "SPEED"}) {
    const auto lamp = create(factory, std::string("Type = ") + type);
    EXPECT_EQ(pixel(*show(*lamp, {100, 50, 300, 150}), 200, 62), white) << type;
  }
}

TEST_F(ReadoutPictures, PreviewsShowTheSectionsSettings) {
  ReadoutPanelFactory readouts(&context);
  create(readouts, "Type = DISTANCE\nColor.R = 0\nColor.G = 0\nColor.B = 128");
  // The type isn't known, yet the colour is taken over. The panels returned are dropped at once,
  // as only the factory's settings matter here.
  create(readouts, "Type = unknown\nColor.R = 0\nColor.G = 128\nColor.B = 0");
  WarningLampFactory lamps(&context);
  create(lamps, "Type = COURSE");
  const auto image = draw([&] {
    readouts.renderPreview({100, 50, 206, 112});
    lamps.renderPreview({300, 50, 500, 150});
  });
  // The readout has the green loaded last and not the blue before it. The lamp's preview is green,
  // though a real one without a flight plan would be white.
  EXPECT_TRUE(shows(*image, {{110, 57, 0x008000}, {400, 62, green}, {400, 100, 0}}));
  // The inverse of 0x008000 is 0xFF7FFF, the caption's colour. Were there no caption, the left
  // edge would be 800 and the check would fail.
  EXPECT_LT(findText(*image, 0xFF7FFF).UpperLeftCorner.X, 206);
}

}  // namespace
