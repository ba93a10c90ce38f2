#include "app/Context.h"
#include "gui/input/EditType.h"
#include "gui/input/InputSystem.h"
#include "support/Devices.h"
#include "support/Pictures.h"
#include "support/Program.h"

namespace {

TEST(InputSystemPicture, ShowsKeysAndTheText) {
  const ProgramHome home;
  const auto device = createWindowDevice(1280, 720);
  Context context(device.get(), (home / "velmora").c_str());
  irr::gui::IGUIEnvironment* gui = device->getGUIEnvironment();
  gui->setFocus(gui->addEditBox(L"I", {600, 10, 900, 50}, true, nullptr, STRING_EDIT));

  const auto image = drawFrame(device.get(), 0xFF000000, [&] { context.getInputSystem().render(); });
  constexpr int key = 0xC8C8C8, frame = 0x646464, symbol = 0x000000;
  EXPECT_TRUE(shows(*image, {{130, 440, key},
                             {129, 450, frame},     // of the key "w"
                             {640, 702, symbol},    // the blank, in the middle of its key
                             {1046, 675, symbol},   // enter
                             {20, 340, 0x9D9D9D},   // the strip with the text lets the page shine through
                             {640, 342, symbol},    // the text
                             {640, 300, 0x000000},  // the page
                             {150, 20, key}}));     // the key that changes the way to type
}

}  // namespace
