#pragma once

#include <optional>

#include "engine/Engine.h"

// Keeps taps from a page that were meant for what lay there before. A page is new until half a second after
// its first frame. Meanwhile two kinds of presses don't count:
// - those within a button's height of the one that has brought the page, as they belong to a double tap;
// - those that decide something, which nobody can have read yet: on coloured buttons, tiles, and the answers
//   to a question. Keys wait too, except for typing.
// All others count at once. Where only a part has changed, a double tap is over sooner, so that the pilot can
// delete one row after the other.
class EarlyTaps {
 public:
  enum News {
    PAGE,  // a page has opened, shows something else, or is there again since another one has closed
    PART,  // a small part has changed where the pilot taps: the keys on the screen, the marked row
  };
  // Whoever changes what the pilot sees tells the program's event receiver by this call.
  static void tell(irr::gui::IGUIEnvironment* gui, News news = PAGE);

  explicit EarlyTaps(irr::IrrlichtDevice* device) : device(device) {}

  // True for the event that `tell` has sent.
  bool takeNews(const irr::SEvent& event);
  // To be called after each frame.
  void OnFrameShown();
  // Whether the event belongs to the second tap of a double tap, from the press to the release, or is the
  // click of a press that is older than the page. To be asked before the keys on the screen, which the tap
  // may also hit.
  bool isSecondTap(const irr::SEvent& event);
  // Whether the event would decide something on a page that is new.
  bool isHasty(const irr::SEvent& event) const;

 private:
  irr::IrrlichtDevice* device;
  bool isDown = false, isHeldBack = false;  // the finger that is on the screen now
  bool isPressOld = false;                  // the page has changed under the finger
  std::optional<irr::core::vector2di> latestPress, opener;
  struct Change {
    bool isNew = false;
    std::optional<double> firstFrame;  // seconds
  };
  Change changes[2];       // the latest one of each kind of news
  double latestFrame = 0;  // seconds
};
