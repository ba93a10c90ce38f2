/*
 * Operates the sensor setup dialog by taps, keys and posted events and checks the configuration
 * that it leaves. Each test passes a list of steps to edit(), which runs one of them per frame
 * while editSensorSetup shows the dialog; the result tells "Ok" from "Cancel". The factories
 * decide which kinds can be added: a plain altimeter at first, later one with a form of its own.
 * The configuration outlives a call of edit(), so a second call starts from what the first one
 * saved.
 */
#include <gtest/gtest.h>

#include "core/time/Timing.h"
#include "dialogs/editor/EditSection.h"
#include "sensors/NoSetupGUISensorFactory.h"
#include "sensors/setup/SensorSetupDialog.h"
#include "support/Elements.h"
#include "support/Finger.h"
#include "support/Sensors.h"
#include "support/TestApp.h"

namespace {

using irr::gui::IGUIElement;

class Altimeter : public NoSetupGUISensorFactory {
 public:
  Altimeter() : NoSetupGUISensorFactory({ISensorData::ALTITUDE}, "Altimeter") {}
  std::unique_ptr<ISensor> Create() override { return std::make_unique<TestSensor>(); }
};

class Receiver : public Altimeter {
 public:
  explicit Receiver(ICommonAppContext& context) : context(context) {}
  bool setup(IniFile* config, const std::string& section) override {
    // Opens a form on top of the setup, which gives the double tap test two pages with an "Ok"
    // each.
    return editSection(&context, config, section, L"port,Port:,4000,PORT;");
  }

 private:
  ICommonAppContext& context;
};

class SensorSetupDialogTest : public testing::Test {
 protected:
  SensorSetupDialogTest() { factories.push_back(std::make_unique<Altimeter>()); }

  IGUIElement* getRoot() { return app.gui.getEnvironment().getRootGUIElement(); }
  IGUIElement* find(const std::wstring& text) { return findByText(getRoot(), text); }

  std::function<void()> press(const std::wstring& button) {
    return [=, this] { tap(app.device.get(), find(button)); };
  }
  // Taps the button; `again` then taps the same place.
  std::function<void()> tapFirst(const std::wstring& button) {
    return [=, this] {
      // Keeps the place rather than the element, because the button may be gone by the time of the
      // second tap.
      tapped = find(button)->getAbsolutePosition().getCenter();
      tap(app.device.get(), tapped.X, tapped.Y);
    };
  }
  // Hits whatever is at that place now, without looking for the button again.
  const std::function<void()> again = [this] { tap(app.device.get(), tapped.X, tapped.Y); };
  // Lets that sensor supply the first type of data.
  std::function<void()> chooseSupplier(int sensor) {
    return [=, this] {
      auto* box = findAll<irr::gui::IGUIComboBox>(getRoot()).at(0);
      box->setSelected(sensor);
      irr::SEvent event{};
      // The event is posted by hand, so that the dialog learns of the selection as if the user had
      // made it.
      event.EventType = irr::EET_GUI_EVENT;
      event.GUIEvent = {box, nullptr, irr::gui::EGET_COMBO_BOX_CHANGED};
      app.device->postEventFromUser(event);
    };
  }
  bool edit(std::vector<std::function<void()>> steps) {
    size_t step = 0;
    // at() throws if the dialog outlasts its steps, so a missing "Ok" can't make the test run
    // forever.
    app.onFrame = [&] { steps.at(step++)(); };
    return editSensorSetup(app, config, factories);
  }

  irr::core::vector2di tapped;
  // Declared before the factories and so destroyed after them, since a Receiver keeps a reference
  // to it.
  TestApp app;
  SensorFactories factories;
  IniFile config;
};

TEST_F(SensorSetupDialogTest, OneSensorIsUsedForEverythingAlsoWhenTheScreenTurns) {
  const auto turn = [&] {
    app.device->getVideoDriver()->OnResize({480, 800});
    app.screen = SCREEN_CHANGED;
  };
  const auto rest = [&] {
    app.screen = SCREEN_UNCHANGED;
    EXPECT_TRUE(find(L"Actual Sensor Data Source:\nAltimeter"));
  };
  EXPECT_TRUE(edit({press(L"Use"), turn, rest, press(L"Ok")}));
  // One sensor gives a count of 2, because number 0 is counted too and stands for no sensor.
  EXPECT_EQ(config.get("", "SensorCount"), "2");
  EXPECT_EQ(config.get("S1", "FactoryIndex"), "0");
  EXPECT_EQ(config.get("S1", "FactoryName"), "Altimeter");
  // The altimeter has no position, so D4 is 0, while D5, the altitude, comes from sensor 1.
  EXPECT_EQ(config.get("", "D4") + config.get("", "D5"), "01");
}

TEST_F(SensorSetupDialogTest, TheAdvancedViewAddsRemovesAndRefusesWhatASensorHasnt) {
  const auto isRefused = [&] { EXPECT_TRUE(find(L"Data Type not supported by selected sensor.")); };
  // Two sensors are added and one is removed, so sensor 1 is left. It can't supply the first type
  // of data; Return closes the message, and D0 stays at 0.
  EXPECT_TRUE(
      edit({press(L"Advanced Setup"), press(L"Add"), press(L"Add"), press(L"Remove"), chooseSupplier(1),
            isRefused, [&] { pressKey(app.device.get(), irr::KEY_RETURN); }, press(L"Ok")}));
  EXPECT_EQ(config.get("", "SensorCount"), "2");
  EXPECT_EQ(config.get("", "D0"), "0");
}

TEST_F(SensorSetupDialogTest, ADoubleTapHitsNothingThatAppearsUnderTheFinger) {
  app.events.isPrompt = false;
  const std::function<void()> rest = [] { delay(600); }, wait = [] {};
  SensorSetup setup(config, factories);
  // Two sensors, with the altitude from the first: if the second tap hit the new button, sensor 2
  // would take over and D5 would be 2.
  for (int i = 0; i < 2; ++i) setup.add(0);
  setup.setDefaultSensor(ISensorData::ALTITUDE, 1);
  // "Use for all its data" appears, and the last sensor is marked.
  EXPECT_TRUE(edit({tapFirst(L"Advanced Setup"), again, rest, wait, wait, press(L"Ok")}));
  EXPECT_EQ(config.get("", "D5"), "1");

  // The setup has an "Ok" below that of a sensor's form.
  factories[0] = std::make_unique<Receiver>(app);
  // If the second tap reached the "Ok" of the setup, the dialog would return true before the step
  // that cancels.
  EXPECT_FALSE(edit(
      {press(L"Edit"), wait, rest, wait, wait, tapFirst(L"Ok"), again, rest, wait, wait, press(L"Cancel")}));
}

TEST_F(SensorSetupDialogTest, TheBackKeyCancels) {
  // A sensor has been added by then, so there is a change to be dropped.
  EXPECT_FALSE(edit({press(L"Use"), [&] { pressKey(app.device.get(), irr::KEY_BROWSER_BACK); }}));
}

TEST_F(SensorSetupDialogTest, HelpOpensItsPage) {
  // The dialog stays open after "Help" and needs the "Cancel" to end.
  EXPECT_FALSE(edit({press(L"Help"), press(L"Cancel")}));
  EXPECT_EQ(app.manualPage, "CustomSensorSetup.hti");
}

}  // namespace
