#pragma once

#include <deque>
#include <optional>

#include "engine/Engine.h"
#include "gui/OwnedElement.h"

class ICommonAppContext;

// The buttons along the right edge of a free map. They are on the screen as long as this object lives.
class MapButtons {
 public:
  // The buttons from the top down. "Next" stands left of the first.
  enum Button { DIRECT, INFO, CREATE, ZOOM_IN, CENTER, ZOOM_OUT, OPTIONS, HELP, NEXT };

  MapButtons(ICommonAppContext& context, const irr::core::recti& panel);

  // Fits the buttons to the selection: `count` elements lie under the cross. If the current one can be flown
  // to, the first button leads there.
  void showSelection(std::size_t count, bool canBeFlownTo);
  std::optional<Button> findClicked(const irr::SEvent& event) const;
  // The button's place on the screen.
  irr::core::recti getPlace(Button button) const { return buttons[button]->getAbsolutePosition(); }

 private:
  std::deque<OwnedElement<irr::gui::IGUIButton>> buttons;
  int directStyle, procedureStyle;
};
