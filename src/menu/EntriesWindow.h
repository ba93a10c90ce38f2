#pragma once

#include "menu/MenuEntry.h"
#include "menu/MenuWindow.h"

// The window of the "Menu" button: small pictures of the pages before and after the shown one, which turn to
// them, and the entries that aren't on the bar.
class EntriesWindow : public MenuWindow {
 public:
  explicit EntriesWindow(Menu& menu);

  void renderPreview() override;
  bool processEvent(const irr::SEvent::SGUIEvent& event) override;

 private:
  struct Layout;
  EntriesWindow(Menu& menu, const Layout& layout, const std::vector<MenuEntry>& entries);

  irr::gui::IGUIButton *previousPage, *nextPage;
  std::vector<MenuButton> buttons;
};
