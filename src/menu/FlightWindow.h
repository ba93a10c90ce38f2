#pragma once

#include "menu/EntriesWindow.h"

// The window of the "Menu" button: small pictures of the pages before and after the shown one, which turn to
// them, above the entries that are needed in flight.
class FlightWindow : public EntriesWindow {
 public:
  explicit FlightWindow(Menu& menu);

  void renderPreview() override;
  bool processEvent(const irr::SEvent::SGUIEvent& event) override;

 private:
  irr::gui::IGUIButton *previousPage, *nextPage;
};
