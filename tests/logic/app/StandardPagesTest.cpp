// The standard pages as the pilot flies with them.
#include <gtest/gtest.h>

#include "app/EventReceiver.h"
#include "panels/PanelManager.h"
#include "sensors/data/Traffic_Data.h"
#include "support/Cockpit.h"
#include "support/Devices.h"
#include "support/DroppedTap.h"
#include "support/Finger.h"
#include "support/Sensors.h"

namespace {

// A number, a dial or the own aircraft: its middle, in shares of the panels' area.
struct Vital {
  const char* name;
  double x, y;
};
using Page = std::vector<Vital>;

const std::vector<Page> wide{
    {{"speed", 0.1, 0.5}, {"altitude", 0.38, 0.5}, {"AGL", 0.43, 0.76}, {"aircraft", 0.75, 0.5}},
    {{"speed", 0.375, 0.05}, {"altitude", 0.46, 0.05}, {"aircraft", 0.5, 0.5}},
    {{"speed", 0.2, 0.5}, {"altitude", 0.76, 0.5}, {"AGL", 0.85, 0.96}},
    {{"aircraft", 0.5, 0.39}},
    {{"airspeed", 0.27, 0.25}, {"altimeter", 0.85, 0.25}, {"climb", 0.85, 0.75}, {"AGL", 0.06, 0.96}},
    {{"speed", 0.36, 0.05}, {"altitude", 0.45, 0.05}, {"aircraft", 0.75, 0.5}}};
const std::vector<Page> upright{
    {{"speed", 0.2, 0.25}, {"altitude", 0.76, 0.25}, {"aircraft", 0.5, 0.75}},
    {{"speed", 0.065, 0.21}, {"altitude", 0.065, 0.27}, {"AGL", 0.065, 0.75}, {"aircraft", 0.5, 0.5}},
    {{"speed", 0.2, 0.5}, {"altitude", 0.76, 0.5}},
    {{"aircraft", 0.5, 0.39}},
    {{"airspeed", 0.35, 0.17}, {"altimeter", 0.35, 0.83}, {"climb", 0.78, 0.83}, {"AGL", 0.065, 0.69}},
    {{"speed", 0.065, 0.21}, {"altitude", 0.065, 0.27}, {"AGL", 0.065, 0.75}, {"aircraft", 0.5, 0.75}}};

class StandardPages : public testing::TestWithParam<irr::core::dimension2du> {
 protected:
  // Whether the messages' box covers that point: it keeps touches from what lies below.
  bool isCovered(int x, int y) {
    return cockpit.getEvents().OnEvent(mouseEvent(irr::EMIE_MOUSE_MOVED, x, y));
  }
  // The first row of the box; none while there is no box.
  std::optional<int> findTop() {
    constexpr int step = 10;
    for (int y = 0; y < int(size.Height); ++y)
      for (int x = 0; x < int(size.Width); x += step)
        if (isCovered(x, y)) return y;
    return std::nullopt;
  }
  void expectInSight(const Page& page, const irr::core::recti& window = {}) {
    const PanelArea area = cockpit.getPanelManager().getArea();
    EXPECT_TRUE(findTop());
    for (const auto& [name, shareX, shareY] : page) {
      const irr::core::vector2di place(int(shareX * area.width),
                                       area.top + int(shareY * (area.bottom - area.top)));
      EXPECT_FALSE(!window.isPointInside(place) && isCovered(place.X, place.Y)) << name;
    }
  }

  const irr::core::dimension2du size = GetParam();
  const Cockpit::Home home;
  const engine::Ref<irr::IrrlichtDevice> device = createNullDevice(size.Width, size.Height);
  Cockpit cockpit{device.get(), home};
};

INSTANTIATE_TEST_SUITE_P(Screens, StandardPages,
                         testing::Values(irr::core::dimension2du(1280, 720),
                                         irr::core::dimension2du(800, 480),
                                         irr::core::dimension2du(480, 800)));

}  // namespace

TEST_P(StandardPages, NoMessageHidesSpeedHeightOrAircraftWithAWindowOrWithout) {
  cockpit.getMessages().setMessage(this,
                                   L"Altitude Warning:\n560 ft above dest.\nTRAFFIC WARNING:\n"
                                   L"<1.0NM +80ft  ADS-B 1x\nClosest: Callsign: DEKLM\n(12 o'clock, +80ft)",
                                   IMessages::MC_RED, -1);
  for (const Page& page : size.Width > size.Height ? wide : upright) {
    SCOPED_TRACE(cockpit.getPanelManager().getCurrentPage());
    cockpit.play({});
    expectInSight(page);
    for (const wchar_t* entry : {L"proc", L"altimeter", L"gear"}) {
      SCOPED_TRACE(std::wstring(entry));
      cockpit.play({entry});
      irr::core::recti window;
      for (const irr::gui::IGUIElement* element : cockpit.getRoot()->getChildren())
        if (element->getType() == irr::gui::EGUIET_WINDOW && element->isVisible())
          window = element->getAbsolutePosition();
      expectInSight(page, window);
      cockpit.play({entry});
    }
    cockpit.getPanelManager().nextPage();
  }
}

TEST_P(StandardPages, ATrafficWarningStaysInPlaceWhileThePilotTurns) {
  TrafficElement& target = cockpit.sensor.put(Traffic_Data()).targets[1];
  target.name = "EJU12ABC";
  target.position = {0.005, 0};
  target.altitudeFeet = 3360;
  for (int page = 0; page < 6; ++page) {
    SCOPED_TRACE(page);
    const auto findTopAt = [&](double heading) {
      cockpit.aircraft.heading = heading;
      cockpit.play({});
      return findTop();
    };
    const std::optional<int> top = findTopAt(180);  // the target at 9 o'clock
    EXPECT_TRUE(top);
    EXPECT_EQ(findTopAt(150), top);  // 10 o'clock
    cockpit.getPanelManager().nextPage();
  }
}

TEST_P(StandardPages, ADoubleTapOnAMessagePressesNothingBelow) {
  cockpit.getMessages().setMessage(this, "TRAFFIC WARNING", IMessages::MC_RED, -1);
  cockpit.play({});
  const int x = int(size.Width) / 2, y = findTop().value() + 10;
  tap(device.get(), x, y);
  cockpit.play({});
  EXPECT_FALSE(findTop());
  tap(device.get(), x, y);
  EXPECT_TRUE(isTapDropped(cockpit.getEvents()));
}
