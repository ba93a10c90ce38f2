#pragma once

#include "menu/EntriesWindow.h"
#include "menu/MenuPhrases.h"

// The window of the gear: what is set up on the ground.
class SetupWindow : public EntriesWindow {
 public:
  explicit SetupWindow(Menu& menu) : EntriesWindow(menu, menuPhrase(L"SETUP"), MenuEntry::SETUP) {}
};
