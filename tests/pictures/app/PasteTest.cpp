#include <gtest/gtest.h>

#include "app/EventReceiver.h"
#include "support/Devices.h"

namespace {

// The engine's edit box damages the memory beside its text when it pastes other letters.
TEST(EventReceiver, LetsTheEnginePasteOnlyPlainLetters) {
  const auto device = createWindowDevice();
  EventReceiver events(device.get(), 10);
  irr::SEvent paste;
  paste.EventType = irr::EET_KEY_INPUT_EVENT;
  paste.KeyInput = {0, irr::KEY_KEY_V, true, false, true};
  device->getOSOperator()->copyToClipboard("Zurich");
  EXPECT_FALSE(events.OnEvent(paste));
  device->getOSOperator()->copyToClipboard("Zürich");
  EXPECT_TRUE(events.OnEvent(paste));
}

}  // namespace
