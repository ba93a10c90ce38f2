/*
 * Draws a warning lamp on a null device, posts a mouse press to it and reads the result back as
 * text from the GUI tree. The tests change the warnings kept in the shared panel context, and the
 * lamp must turn them into the wording of its details box. Since the box belongs to the GUI
 * environment and not to the lamp, the tests look for it from the root element.
 */
#include "panels/readouts/WarningLamp.h"
#include "panels/readouts/WarningType.h"
#include "sensors/data/Altitude_Data.h"
#include "sensors/data/Attitude_Data.h"
#include "sensors/data/Heading_Data.h"
#include "support/Finger.h"
#include "support/PanelFixture.h"

namespace {

class WarningLampTest : public testing::Test {
 protected:
  // Presses the lamp, and gives the text of the box that this opens; empty if there is none.
  std::wstring press(WarningLamp& lamp, int x, int y) {
    lamp.render({0, 0, 100, 60});
    // processEvent returns false for an event that the lamp has used, hence the negation.
    isUsed = !lamp.processEvent(mouseEvent(irr::EMIE_LMOUSE_PRESSED_DOWN, x, y));
    return findText(context.device->getGUIEnvironment()->getRootGUIElement());
  }
  static std::wstring findText(const irr::gui::IGUIElement* element) {
    if (element->getType() == irr::gui::EGUIET_STATIC_TEXT) return element->getText();
    std::wstring text;
    for (const irr::gui::IGUIElement* child : element->getChildren()) text += findText(child);
    return text;
  }

  TestPanelContext context{createNullDevice()};
  bool isUsed = false;
};

TEST_F(WarningLampTest, APressOnTheSensorLampTellsHowTheSensorsAre) {
  context.sensor.put(Attitude_Data());
  context.sensor.put(Heading_Data(90, 0));
  context.sensor.put(Altitude_Data(500, 0));
  // Position data is never put in, and the lamp must call it wrong without any warning being set
  // for it.
  context.sensor.warnings[ISensorData::HEADING] = ISensor::UNRELIABLE;
  context.sensor.warnings[ISensorData::ALTITUDE] = ISensor::WRONG;
  WarningLamp lamp(&context, getWarningTypes()[0]);
  // x = 5 lies within the 100 by 60 rectangle but must still miss the lamp.
  EXPECT_EQ(press(lamp, 5, 30), L"") << "beside it";
  EXPECT_FALSE(isUsed);
  EXPECT_EQ(
      press(lamp, 50, 30),
      L"Sensor Details:\n\nSensor: TestSensor\n-\nAttitude: good\nHeading: unreliable\nPosition: wrong\n"
      L"Altitude: wrong")
      << "there is no position";
  EXPECT_TRUE(isUsed);

  context.sensor.warnings[ISensorData::ALTITUDE] = ISensor::GOOD;
  context.sensor.warnings[ISensorData::ATTITUDE] = ISensor::WRONG;
  lamp.render({0, 0, 100, 60});
  EXPECT_EQ(findText(context.device->getGUIEnvironment()->getRootGUIElement()),
            L"Sensor Details:\n\nSensor: TestSensor\n-\nAttitude: wrong\nHeading: unreliable\nPosition: "
            L"wrong\nAltitude: good")
      << "it stays open while the sensors change";
}

TEST_F(WarningLampTest, OnlyTheSensorLampShowsDetails) {
  // Index 0 is the sensor lamp of the test above, so the loop starts at 1.
  for (size_t i = 1; i < getWarningTypes().size(); ++i) {
    WarningLamp lamp(&context, getWarningTypes()[i]);
    EXPECT_EQ(press(lamp, 50, 30), L"");
    EXPECT_FALSE(isUsed);
  }
}

}  // namespace
