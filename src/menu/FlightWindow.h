#pragma once

#include "menu/EntriesWindow.h"

// The window of the "Menu" button. At the top are small pictures of the previous and the next page, which
// turn to that page. Below them are the entries that are needed in flight.
class FlightWindow : public EntriesWindow {
 public:
  explicit FlightWindow(Menu& menu);

  void renderPreview() override;
  bool processEvent(const irr::SEvent::SGUIEvent& event) override;

 private:
  irr::gui::IGUIButton *previousPage, *nextPage;
};
