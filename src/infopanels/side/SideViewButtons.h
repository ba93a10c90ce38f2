#pragma once

#include <list>
#include <optional>

#include "gui/OwnedElement.h"

class IPanelContext;

// The side view's buttons. A tap on the view shows them, and they disappear when they aren't used for a
// while.
class SideViewButtons {
 public:
  enum Button { ZOOM_IN, RESET, ZOOM_OUT, EXTENT, FULL_SCREEN };

  explicit SideViewButtons(IPanelContext& context);

  // Shows the buttons. When they are shown already, they stay longer.
  void show();
  void hide();
  // Places the buttons along the panel's right edge. Call it once a frame.
  void update(const irr::core::recti& panel, int width, bool isExtended, bool isFullScreen);
  std::optional<Button> findClicked(const irr::SEvent& event) const;

 private:
  std::list<OwnedElement<irr::gui::IGUIButton>> buttons;  // in the order of `Button`
  std::optional<double> shownAt;
};
