#pragma once

#include <string>

#include "gui/OwnedElement.h"

class CHyperTextElement;
class IChartElement;
class IPlanningContext;

// The elements of a details page, for one place on the screen. Above stand the name and the buttons, below
// them frequencies and sketch, below those description and weather.
class DetailsView {
 public:
  // With a window it is a dialog in there, and has an Ok and a procedure button; without, it is a panel's.
  DetailsView(IPlanningContext& context, const irr::core::recti& place, irr::gui::IGUIElement* window);

  irr::core::recti getPlace() const { return holder->getRelativePosition(); }
  void setVisible(bool visible) { holder->setVisible(visible); }
  // Null for none.
  void showElement(const IChartElement* element);
  // As hypertext; empty for none.
  void showWeather(const std::string& reports);
  // What lies below the elements: in each frame, before the GUI.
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
  CHyperTextElement *description = nullptr, *weather = nullptr;
  std::string weatherPage;  // as the pane has it
};
