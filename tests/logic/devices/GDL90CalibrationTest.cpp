/*
 * Drives the calibration screen, and a receiver that opens it, with a scripted pilot. The fixture
 * is itself the application handed to both: each time the screen asks for a frame, one queued step
 * runs, tapping a control or checking what is shown. Once the queue is empty, a pending screen
 * change ends the run. The calibration belongs to the fixture, so successive runs in one test
 * build on each other.
 */
#include "devices/gdl90/GDL90CalibrationWindow.h"
#include "devices/gdl90/GDL90Sensor.h"
#include "sensors/data/Altitude_Data.h"
#include "support/Elements.h"
#include "support/Finger.h"
#include "support/GDL90Device.h"
#include "support/NetworkDevice.h"
#include "support/PanelApp.h"
#include "support/Program.h"

namespace {

struct GDL90Calibrating : testing::Test, PanelApp {
  GDL90Calibrating() : PanelApp(createNullDevice()) {}
  ScreenState yieldAndUpdate() override {
    if (steps.empty()) return SCREEN_CHANGE_PENDING;
    steps.front()();
    steps.erase(steps.begin());
    return SCREEN_UNCHANGED;
  }
  void gotoURL(const std::string& url) override { opened = url; }
  // Runs the screen, with one of the pilot's steps in each frame. After the last step the screen's size
  // changes.
  void run(std::vector<std::function<void()>> pilot, GDL90Flavor flavor = GDL90Flavor::GENERIC) {
    steps = std::move(pilot);
    runGDL90CalibrationWindow(*this, flavor, calibration);
  }
  irr::gui::IGUIElement* find(const wchar_t* text) {
    return findByText(device->getGUIEnvironment()->getRootGUIElement(), text);
  }
  std::function<void()> press(const wchar_t* text) {
    // The element is looked up when the step runs, since the window does not exist yet while the
    // list of steps is built.
    return [=, this] { tap(device.get(), find(text)); };
  }

  const std::function<void()> rollLeft = [this] { tap(device.get(), 440, 100); };
  const std::function<void()> pitchUp = [this] { tap(device.get(), 720, 185); };
  std::vector<std::function<void()>> steps;
  GDL90Calibration calibration;
  std::string opened;
};

TEST_F(GDL90Calibrating, EachPressActsAtOnceAndOnlyOkKeepsIt) {
  const auto isShown = [this] {
    EXPECT_EQ(std::tie(calibration.rollOffset, calibration.pitchOffset), std::tuple(2, -1));
    EXPECT_TRUE(find(L"2.0") && find(L"-1.0"));
  };
  run({rollLeft, rollLeft, pitchUp, isShown, press(L"Ok")});
  // The presses would make 3 and -2, but Cancel brings back 2 and -1. The run after it shows that
  // a screen change discards a press as well.
  run({isShown, rollLeft, pitchUp, press(L"Cancel")});
  run({isShown, rollLeft});
  run({isShown});
}

TEST_F(GDL90Calibrating, TheAltitudeCountsFromWhatThePilotReads) {
  const int port = freeUdpPort();
  GDL90Device box{port};
  GDL90Sensor receiver{*this, GDL90Sensor::Source{.port = std::uint16_t(port)}, GDL90Flavor::GENERIC};
  // The sea lies 51.3 m below the ellipsoid there.
  const auto hearAltitude = [&](bool isToldAboveSea) {
    box.send({gdl90::heartbeat(), gdl90::ownship({.longitude = -67.5, .latitude = 22.5}),
              gdl90::geometricAltitude(5000), gdl90::identity("Box One", isToldAboveSea)});
    EXPECT_TRUE(waitUntil([&] { return receiver.updateAt(100); }));
    return std::lround(static_cast<Altitude_Data&>(*receiver.getData(ISensorData::ALTITUDE)).altitudeMetres);
  };
  hearAltitude(true);

  std::vector<std::tuple<std::wstring, long, long>> read;
  const auto chooseNext = [&] {
    auto* choice = findAll<irr::gui::IGUIComboBox>(device->getGUIEnvironment()->getRootGUIElement()).at(0);
    read.emplace_back(choice->getItem(choice->getSelected()), hearAltitude(true), hearAltitude(false));
    device->getGUIEnvironment()->setFocus(choice);
    pressKey(device.get(), irr::KEY_DOWN);
  };
  steps = {chooseNext, chooseNext, chooseNext, press(L"Ok")};
  receiver.OnCalibrate();
  // 5000 ft are 1524 m, and 51.3 m more make 1575 above the sea. Auto follows what the device says
  // of itself, while the other two choices override it, so their two numbers agree.
  EXPECT_EQ(read,
            (decltype(read){{L"Auto", 1524, 1575}, {L"MSL", 1524, 1524}, {L"WGS84 Ellipsoid", 1575, 1575}}));
}

TEST_F(GDL90Calibrating, OffersOnlyAWebsiteThatThereIs) {
  const auto isHidden = [this] { EXPECT_FALSE(find(L"Website")); };
  run({isHidden});
  load("sensorUnitWebsite = https://unit.example");
  // The setting alone is not enough: with this flavor the button stays hidden.
  run({isHidden}, GDL90Flavor::LEVIL);
  run({press(L"Website")});
  EXPECT_EQ(opened, "https://unit.example");
}

}  // namespace
