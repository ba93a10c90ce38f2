#pragma once

#include <optional>

#include "chart/elements/IChartElement.h"
#include "gui/OwnedElement.h"

class IPanelContext;
class IPlanningContext;

// Asks which type of element the pilot wants to add to the chart, and whether at the cross or at the
// aircraft. The window is on the screen as long as this object lives.
class CreateWindow {
 public:
  struct Wish {
    std::optional<IChartElement::Type> type;  // none when the pilot wants no element
    ChartPosition position;
  };

  CreateWindow(IPanelContext& context, const ChartPosition& marked);

  // No value while the pilot is still choosing.
  std::optional<Wish> processEvent(const irr::SEvent& event);
  // Opens the form of the new element, and waits until the pilot has closed it. The window may be deleted
  // before.
  static void carryOut(IPlanningContext& context, const Wish& wish);

 private:
  void addTypes();
  void choosePlace(bool isAtAircraft);

  IPanelContext& context;
  ChartPosition marked;
  std::optional<ChartPosition> chosen;  // none if the aircraft's position was chosen but isn't known
  OwnedElement<irr::gui::IGUIWindow> window;
  irr::gui::IGUIComboBox* types;
  irr::gui::IGUICheckBox *atMarked, *atAircraft;
  irr::gui::IGUIStaticText* positionText;
  irr::gui::IGUIButton *createButton, *closeButton;
};
