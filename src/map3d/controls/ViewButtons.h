#pragma once

#include <cstdint>
#include <deque>
#include <optional>

#include "gui/OwnedElement.h"

class ICommonAppContext;

// The column of buttons at a view's right edge, which a tap brings up for a few seconds.
class ViewButtons {
 public:
  enum Button { ALTIMETER, ZOOM_IN, CENTRE, ZOOM_OUT, OPTIONS, HELP };  // from the top

  explicit ViewButtons(ICommonAppContext& context);

  // Shows the buttons, or lets them stay for another few seconds.
  void show(const irr::core::recti& panel, std::uint64_t nowMilliseconds);
  void hide();
  bool isShown() const { return shownAt.has_value(); }
  bool isIdle(std::uint64_t nowMilliseconds) const;
  // The button that is this element. The element may be deleted already: it is only compared.
  std::optional<Button> find(const irr::gui::IGUIElement* element) const;

 private:
  ICommonAppContext& context;
  std::deque<OwnedElement<irr::gui::IGUIButton>> buttons;
  std::optional<std::uint64_t> shownAt;
};
