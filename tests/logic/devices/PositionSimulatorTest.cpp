/*
 * Runs the position simulator through its start dialog and checks what it then reports. Answers
 * are queued as a script before the frame in which the dialog opens, and the dialog uses them up.
 * What is typed carries over from one dialog to the next, so the parts of the test depend on their
 * order.
 */
#include "devices/position/PositionSimulationSensor.h"
#include "support/DeviceFixture.h"
#include "support/TestChart.h"

namespace {

struct PlanningMode : DeviceFixture {
  PlanningMode() { sensor = std::make_unique<PositionSimulationSensor>(context); }
  void runFrame() {
    pass(1);
    sensor->carryOutRequests();
  }
  void thenType(const wchar_t* shown, const wchar_t* text) {
    context.script.push_back([=, this] {
      // Zero is Irrlicht's value for a GUI event, so the event already has the right type.
      irr::SEvent changed{};
      changed.GUIEvent = {context.find(shown), nullptr, irr::gui::EGET_EDITBOX_CHANGED};
      ASSERT_TRUE(changed.GUIEvent.Caller);
      changed.GUIEvent.Caller->setText(text);
      context.device->postEventFromUser(changed);
    });
  }

  TestChart chart;
};

TEST_F(PlanningMode, AsksOnceThereIsAChartAndStaysWhereItIsPut) {
  runFrame();
  EXPECT_TRUE(getLivingTypes().empty());

  context.chart = chart.getChart();
  context.thenTap(L"Start");
  context.script.push_back([&] { EXPECT_TRUE(context.shows(L"No location selected.")); });
  context.thenTap(L"Ok");
  thenType(L"0", L"-90");
  thenType(L"3000", L"3,000");
  // The screen changes while the dialog is open, which closes it without a start. The entries are
  // kept, and after OnScreenChanged it asks again.
  context.script.push_back([&] { context.screenState = SCREEN_CHANGE_PENDING; });
  runFrame();
  EXPECT_TRUE(getLivingTypes().empty());

  sensor->OnScreenChanged();
  thenType(L"Location identifier/name", L"xxin");
  context.thenTap(L"Start");
  runFrame();
  ASSERT_TRUE(context.script.empty());
  pass(1000);
  EXPECT_EQ(getLivingTypes(), std::vector({GPS, ATTITUDE, HEADING, POSITION, ALTITUDE, GROUND_SPEED}));
  EXPECT_EQ(get<Position_Data>().latitude,
            chart->getChartElement(chart.find("XXIN"))->getPosition().latitude);
  // The -90 typed in the first dialog comes out as 270.
  expectAttitude(270, 0, 0);
  EXPECT_EQ(sensor->getWarning(POSITION), ISensor::WRONG);

  thenType(L"3,000", L"5000");
  context.thenTap(L"Cancel");
  runFrame();
  EXPECT_EQ(context.script.size(), 2u) << "it asks no second time by itself";
  sensor->OnCalibrate();
  runFrame();
  // Cancel discards the 5000, so 3,000 ft still count: 914.4 m.
  EXPECT_NEAR(get<Altitude_Data>().altitudeMetres, 914.4, 1e-6);

  context.chart = nullptr;
  sensor->OnCalibrate();
  runFrame();
  EXPECT_TRUE(context.shows(L"No chart data installed."));
}

}  // namespace
