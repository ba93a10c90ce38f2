// The settings form in the whole program, with the on-screen keyboard.
#include <deque>

#include "app/Context.h"
#include "core/ini/IniFile.h"
#include "core/time/Timing.h"
#include "dialogs/editor/EditSection.h"
#include "gui/IModalHost.h"
#include "gui/input/InputSystem.h"
#include "gui/input/KeyEvents.h"
#include "support/Devices.h"
#include "support/Finger.h"
#include "support/Pictures.h"
#include "support/Program.h"

namespace {

using Step = std::function<void(const irr::video::IImage& screen)>;

// The program while the pilot works a dialog: one step after each frame, whose picture he sees.
class Pilot : public Context, private IModalHost {
 public:
  Pilot(irr::IrrlichtDevice* device, const ProgramHome& home)
      : Context(device, (home / "velmora").c_str()), device(device) {}

  std::deque<Step> steps;

 private:
  IModalHost* getModalHost() override { return this; }
  void beginModal() override {}
  void endModal() override {}
  void processModalEvent(const irr::SEvent&) override {}
  void updateSensors() override {}
  void renderPanels() override {}
  void renderOverlays() override { getInputSystem().render(); }

  void endFrame() override {
    const auto screen = engine::adopt(engine::grabFrame(device->getVideoDriver()));
    Context::endFrame();
    if (steps.empty()) return;
    const Step step = steps.front();
    steps.pop_front();
    step(*screen);
  }

  irr::IrrlichtDevice* device;
};

TEST(EditSectionPicture, IsWorkedWithTheKeysOnTheScreen) {
  const ProgramHome home;
  const auto device = createWindowDevice(1280, 720);
  Pilot pilot(device.get(), home);
  const auto tapAt = [&](int x, int y) -> Step { return [=, &device](auto&) { tap(device.get(), x, y); }; };
  const Step wait = [](auto&) { delay(300); };  // a number is marked a moment after the touch
  const Step typeLetter = [&](auto&) { typeKey(device.get(), irr::KEY_KEY_X, L'x'); };
  const Step lookAtKeys = [](auto& screen) {
    EXPECT_TRUE(shows(screen, {{340, 460, 0xC8C8C8}, {1000, 200, 0x283C4E}}));
  };
  // The colour is half transparent: half green, half the dark and light checks below it.
  const Step lookAtColour = [](auto& screen) {
    EXPECT_TRUE(shows(screen, {{344, 80, 0x40BF40}, {359, 80, 0x7FFF7F}}, 2));
  };
  pilot.steps = {tapAt(900, 57),  // the number, then the keys 7 and Enter
                 wait,
                 lookAtKeys,
                 tapAt(400, 475),
                 typeLetter,
                 tapAt(880, 615),
                 wait,
                 wait,
                 tapAt(630, 127),  // the colour, then Ok twice, which a new form takes after half a second
                 wait,
                 lookAtColour,
                 wait,
                 wait,
                 tapAt(790, 350),
                 wait,  // the form is there again
                 wait,
                 wait,
                 tapAt(1005, 686)};

  IniFile config;
  EXPECT_TRUE(
      editSection(&pilot, &config, "", L"port,Port:,4000,INT;area,Area,0\\,255\\,0\\,128,COLOR_RGBA;"));
  EXPECT_TRUE(pilot.steps.empty());
  EXPECT_EQ(config.toString(), "area.A = 128\narea.B = 0\narea.G = 255\narea.R = 0\nport = 7\n\n");
}

}  // namespace
