#pragma once

#include <optional>

#include "engine/Engine.h"

// Keeps taps from a page that were meant for what lay there before. A page is new until half a second after
// its first frame. Meanwhile two kinds of presses don't count:
// - those within a button's height of the one that has brought the page, as they belong to a double tap;
// - those that decide something, which nobody can have read yet: on coloured buttons, tiles, and the answers
//   to a question. Keys wait too, except for typing.
// All others count at once.
class EarlyTaps {
 public:
  enum News {
    PAGE,  // a page has opened, shows something else, or is there again since another one has closed
    KEYS,  // only the keys on the screen have come or gone
  };
  // Whoever changes what the pilot sees tells the program's event receiver by this call.
  static void tell(irr::gui::IGUIEnvironment* gui, News news = PAGE);

  explicit EarlyTaps(irr::IrrlichtDevice* device) : device(device) {}

  // True for the event that `tell` has sent.
  bool takeNews(const irr::SEvent& event);
  // To be called after each frame.
  void OnFrameShown();
  // Whether the event belongs to the second tap of a double tap, from the press to the release. To be asked
  // before the keys on the screen, which the tap may also hit.
  bool isSecondTap(const irr::SEvent& event);
  // Whether the event would decide something on a page that is new.
  bool isHasty(const irr::SEvent& event) const;

 private:
  irr::IrrlichtDevice* device;
  bool isNew = false, isPageNew = false;
  bool isHeldBack = false;  // the finger that is on the screen now
  std::optional<irr::core::vector2di> latestPress, opener;
  std::optional<double> firstFrame;  // seconds, as the next
  double latestFrame = 0;
};
