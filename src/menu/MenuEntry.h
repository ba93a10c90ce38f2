#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/Engine.h"

class Menu;
class MenuWindow;

using CreateMenuWindow = std::unique_ptr<MenuWindow> (*)(Menu& menu);
template <class Window>
std::unique_ptr<MenuWindow> createMenuWindow(Menu& menu) {
  return std::make_unique<Window>(menu);
}

// One thing that the pilot can do from the menu. The entry either acts at once, which may include a dialog,
// or opens a window, and its button then closes it again.
struct MenuEntry {
  enum Place {
    PAGES,   // on the bar, always below the panels
    TOOLS,   // on the bar; on an upright screen above the panels
    FLIGHT,  // in the window of the "Menu" button: what is needed in the air
    SETUP,   // in the window of the gear: what is set up on the ground
  };
  Place place;
  std::string style;  // of the button, which may have an icon: a skin's style without its "Normal"
  std::wstring caption;
  std::function<void()> act;
  CreateMenuWindow window = nullptr;
  bool isShown = true;
};

// All entries in their order on the screen. They depend on the program's state, so a window asks for them
// whenever it opens.
std::vector<MenuEntry> listMenuEntries(Menu& menu);

struct MenuButton {
  irr::gui::IGUIButton* button;  // owned by the row or the window
  MenuEntry entry;
};

// The entry whose button was clicked; null for other events.
const MenuEntry* findClicked(const std::vector<MenuButton>& buttons, const irr::SEvent::SGUIEvent& event);
