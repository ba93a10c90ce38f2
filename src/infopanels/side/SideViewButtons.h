#pragma once

#include <list>
#include <optional>

#include "gui/OwnedElement.h"

class IPanelContext;

// The side view's buttons. A tap brings them up, and they go by themselves when they aren't used.
class SideViewButtons {
 public:
  enum Button { ZOOM_IN, RESET, ZOOM_OUT, EXTENT, FULL_SCREEN };

  explicit SideViewButtons(IPanelContext& context);

  // Also begins their time anew.
  void show();
  void hide();
  // Once a frame: along the panel's right edge.
  void update(const irr::core::recti& panel, int width, bool isExtended, bool isFullScreen);
  std::optional<Button> findClicked(const irr::SEvent& event) const;

 private:
  std::list<OwnedElement<irr::gui::IGUIButton>> buttons;  // in the order of their names above
  std::optional<double> shownAt;
};
