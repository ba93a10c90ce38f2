#pragma once

#include <optional>

#include "chart/elements/IChartElement.h"
#include "gui/OwnedElement.h"

class IPanelContext;
class IPlanningContext;

// Asks which type of element the pilot wants to add to the chart, and whether at the cross or at the
// aircraft. It is on the screen for as long as it lives.
class CreateWindow {
 public:
  struct Wish {
    std::optional<IChartElement::Type> type;  // none when he wants nothing
    ChartPosition position;
  };

  CreateWindow(IPanelContext& context, const ChartPosition& marked);

  // Nothing while he goes on choosing.
  std::optional<Wish> processEvent(const irr::SEvent& event);
  // Needs the window no more, and waits in the element's form.
  static void carryOut(IPlanningContext& context, const Wish& wish);

 private:
  void addTypes();
  void choosePlace(bool isAtAircraft);

  IPanelContext& context;
  ChartPosition marked;
  std::optional<ChartPosition> chosen;  // none at an aircraft whose position isn't known
  OwnedElement<irr::gui::IGUIWindow> window;
  irr::gui::IGUIComboBox* types;
  irr::gui::IGUICheckBox *atMarked, *atAircraft;
  irr::gui::IGUIStaticText* positionText;
  irr::gui::IGUIButton *createButton, *closeButton;
};
