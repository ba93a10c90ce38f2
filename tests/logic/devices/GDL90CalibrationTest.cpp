#include "devices/gdl90/GDL90CalibrationWindow.h"
#include "support/Elements.h"
#include "support/Finger.h"
#include "support/PanelApp.h"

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
  run({isShown, rollLeft, pitchUp, press(L"Cancel")});
  run({isShown, rollLeft});
  run({isShown});
}

TEST_F(GDL90Calibrating, TheAltitudeCountsFromWhatThePilotReads) {
  std::vector<std::pair<std::wstring, int>> read;
  const auto chooseNext = [&] {
    auto* box = findAll<irr::gui::IGUIComboBox>(device->getGUIEnvironment()->getRootGUIElement()).at(0);
    read.emplace_back(box->getItem(box->getSelected()), calibration.altitudeInterpretation);
    device->getGUIEnvironment()->setFocus(box);
    pressKey(device.get(), irr::KEY_DOWN);
  };
  run({chooseNext, chooseNext, chooseNext, press(L"Ok")});
  EXPECT_EQ(read, (decltype(read){{L"Auto", GDL90Calibration::AUTO},
                                  {L"MSL", GDL90Calibration::MSL},
                                  {L"WGS84 Ellipsoid", GDL90Calibration::WGS84_ELLIPSOID}}));
}

TEST_F(GDL90Calibrating, OffersOnlyAWebsiteThatThereIs) {
  const auto isHidden = [this] { EXPECT_FALSE(find(L"Website")); };
  run({isHidden});
  load("sensorUnitWebsite = https://unit.example");
  run({isHidden}, GDL90Flavor::LEVIL);
  run({press(L"Website")});
  EXPECT_EQ(opened, "https://unit.example");
}

}  // namespace
