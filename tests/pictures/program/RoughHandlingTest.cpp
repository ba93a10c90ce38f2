// The real program under rough conditions: random taps, and a sensor that sends nonsense.
#include <gtest/gtest.h>

#include <limits>
#include <random>

#include "app/StandardConfig.h"
#include "core/ini/IniFile.h"
#include "core/time/Timing.h"
#include "support/GDL90Device.h"
#include "support/MenuTaps.h"
#include "support/NetworkDevice.h"
#include "support/OwnNetwork.h"
#include "support/Paths.h"
#include "support/Pictures.h"
#include "support/Program.h"
#include "support/ReadyHome.h"

namespace {

class RoughHand {
 public:
  explicit RoughHand(Program& program) : program(program) {}

  void act() {
    const int kind = choose(20);
    if (kind < 5)
      tapMenuBar();
    else if (kind < 11)
      program.click(choose(size.Width), choose(size.Height));
    else if (kind < 14)
      program.drag(choose(size.Width), choose(size.Height), choose(size.Width), choose(size.Height));
    else if (kind < 19)
      program.pressKey(keys[choose(std::size(keys))]);
    else
      resize(sizes[choose(std::size(sizes))]);
  }

 private:
  static constexpr const char* keys[] = {"Return", "Escape", "Tab", "BackSpace", "Left", "Down",
                                         "Next",   "ctrl+a", "a",   "9",         "minus"};
  static constexpr struct Size {
    int Width, Height;
  } sizes[] = {{800, 480}, {480, 700}, {300, 200}, {1200, 700}};

  int choose(std::size_t count) { return int(random() % count); }
  void tapMenuBar() {
    constexpr int halfButton = 10;
    const bool isAtTop = size.Height > size.Width && choose(2);
    program.click(choose(size.Width), isAtTop ? halfButton : size.Height - halfButton);
  }
  void resize(const Size& newSize) {
    size = newSize;
    program.resizeWindow(size.Width, size.Height);
  }

  Program& program;
  // The random taps are the same in each run; --gtest_random_seed gives others.
  std::mt19937 random{7u + GTEST_FLAG_GET(random_seed)};
  Size size = sizes[0];
};

// All kinds of records with that number in each field, and one that is cut short.
Bytes createNonsense(double number) {
  Bytes datagram;
  for (int type = 0; type <= 20; ++type) {
    const Bytes payload =
        image(number, number, number, number, number, number, number, number, number, -1, -1);
    datagram = datagram + SDatPart{type, 0, 1, payload}.toBytes();
  }
  datagram.resize(datagram.size() - 5);
  return datagram;
}

TEST(ProgramRoughHandling, LeavesEverythingInOrder) {
  const ProgramHome home;
  const int port = freeUdpPort();
  IniFile config = createStandardConfig(buildFolder() + "media/defaults/");
  config.set("P0", "FactoryIndex", "10");  // the slip indicator, which the standard pages lack
  config.set("P0", "drawText", "1");
  config.set("", "SensorCount", "2");
  for (int type = 0; type <= 20; ++type) config.set("", std::string("D").append(std::to_string(type)), "1");
  config.set("S1", "FactoryIndex", "2");
  config.set("S1", "bindPort", std::to_string(port));
  ASSERT_TRUE(config.save(home / "data/config.ini"));
  Program program(home, {"800", "480"});
  ASSERT_TRUE(program.waitForWindow());

  NetworkDevice device;
  RoughHand hand(program);
  constexpr double numbers[] = {std::numeric_limits<double>::quiet_NaN(), -1e300, 0, 1e9};
  for (int step = 0; step < 150; ++step) {
    device.send(port, createNonsense(numbers[step / 10 % std::size(numbers)]));
    hand.act();
  }
  EXPECT_EQ(program.close(), 0) << program.output();
}

// The two kinds that the standard pages lack.
void addOtherPanels(const std::string& configFile) {
  IniFile config(configFile);
  int count = std::stoi(config.get("", "PanelCount"));
  for (const auto& [kind, left, right] : {std::tuple("10", "0", "0.2"), {"14", "0.2", "0.4"}}) {
    const std::string section = std::string("P").append(std::to_string(count++));
    config.set(section, "FactoryIndex", kind);
    config.set(section, "ViewPortSX", left);
    config.set(section, "ViewPortTX", right);
    config.set(section, "ViewPortTY", "0.3");
  }
  config.set("", "PanelCount", std::to_string(count));
  config.save(configFile);
}

// Each tap goes beside a caption, as soon as the button has its colour there.
bool loadTheSavedPlan(Program& program) {
  constexpr Dot savedPlans{760, 380, 0x474747}, firstPlan{615, 275, 0x222530}, load{770, 268, 0x448800};
  if (!tapMenuEntry(program, L"proc")) return false;
  const auto tap = [&](const Dot& dot, const Dot& beside) {
    if (!program.waitForPicture([&](const auto& image) { return bool(shows(image, {dot, beside})); }))
      return false;
    program.click(dot.x, dot.y);
    return true;
  };
  constexpr Dot noSavedPlansButton{760, 380, 0x283C4E};
  return tap(savedPlans, firstPlan) && tap(firstPlan, noSavedPlansButton) && tap(load, noSavedPlansButton);
}

TEST(ProgramRoughHandling, LeavesAFlightWithAPlanInOrder) {
  SKIP_WITHOUT_OWN_NETWORK();  // a random tap may choose any sensor or forwarder
  const int port = freeUdpPort();
  const ReadyHome home(port);
  addOtherPanels(home / "data/config.ini");
  Program program(home, {"800", "480"});
  ASSERT_TRUE(program.waitForWindow());
  ASSERT_TRUE(loadTheSavedPlan(program));

  GDL90Device device(port);
  RoughHand hand(program);
  constexpr int steps = 300;
  for (int step = 0; step < steps; ++step) {
    // Eastwards across the islands, and down into them.
    const double share = double(step) / steps;
    gdl90::Aircraft aircraft{0.4 * share - 0.2, 0.05, 4000 * (1 - share), 100, 90, -500};
    device.fly(aircraft, step % 60 - 30);
    aircraft.longitude += 0.02;
    aircraft.address = 0x111111;
    device.send({gdl90::traffic(aircraft)});
    hand.act();
    delay(step % 50 ? 40 : 1200);  // usually one frame; sometimes long enough to apply a new size
  }
  EXPECT_EQ(program.close(), 0) << program.output();
}

}  // namespace
