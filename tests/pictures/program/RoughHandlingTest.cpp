// The real program in a shaking cockpit: a hand that hits anything, and a sensor that sends nonsense.
#include <gtest/gtest.h>

#include <limits>
#include <random>

#include "app/StandardConfig.h"
#include "core/ini/IniFile.h"
#include "support/NetworkDevice.h"
#include "support/Paths.h"
#include "support/Program.h"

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
  std::mt19937 random{7};  // the same way every time
  Size size = sizes[0];
};

// All kinds of records with that number in each place, and one that is cut short.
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

}  // namespace
