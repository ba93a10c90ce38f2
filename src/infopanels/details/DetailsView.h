#pragma once

#include <string>

#include "gui/OwnedElement.h"

class HypertextElement;
class IChartElement;
class IPlanningContext;

// The GUI elements of a details page, for one place on the screen. The name and the buttons are at the top,
// below them the frequencies and the sketch, and at the bottom the description and the weather.
class DetailsView {
 public:
  // With a window the view is a dialog in it, with an Ok and a procedure button. Without one it belongs to a
  // panel.
  DetailsView(IPlanningContext& context, const irr::core::recti& place, irr::gui::IGUIElement* window);

  irr::core::recti getPlace() const { return holder->getRelativePosition(); }
  void setVisible(bool visible) { holder->setVisible(visible); }
  // Null shows that no element is chosen.
  void showElement(const IChartElement* element);
  // The reports are hypertext, and empty when there are none.
  void showWeather(const std::string& reports);
  // Draws what lies behind the GUI elements. Call it in each frame, before the GUI is drawn.
  void drawBackground(const IChartElement* element) const;

  irr::gui::IGUIButton *labelButton = nullptr, *mapsButton = nullptr, *helpButton = nullptr;
  irr::gui::IGUIButton *procedureButton = nullptr, *okButton = nullptr;  // null in a panel

 private:
  void addButtons(bool isDialog);
  void addPanes(bool isDialog);
  irr::core::recti getCornerPlace() const;
  void showLabel(const IChartElement* element);
  void offerProcedure(bool isPossible);

  IPlanningContext& context;
  irr::gui::IGUIEnvironment* gui;
  int buttonWidth, buttonHeight;
  OwnedElement<irr::gui::IGUIElement> holder;
  irr::gui::IGUIListBox* frequencies = nullptr;
  HypertextElement *description = nullptr, *weather = nullptr;
  std::string weatherPage;  // the text that the pane shows
};
