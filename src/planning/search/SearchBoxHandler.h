#pragma once

#include <optional>
#include <vector>

#include "engine/Ref.h"
#include "planning/search/ChartSearch.h"
#include "planning/search/OfferList.h"
#include "planning/search/RecentElements.h"

class IPanelContext;
class ProcedureManager;

// Lets the pilot find a chart element, by name or among the recent and the nearest ones, and pick a procedure
// for it. It handles widgets that a dialog has laid out:
//
//   search.init({.name = editBox, .results = listBox, .recent = button});   // each time the dialog is built
//   if (search.processEvent(event)) ...a leg was added: finish, and close...
//   if (const auto index = search.getSelectedChartElement()) search.finish();   // the pilot has chosen
//
// The handler keeps the widgets in memory until the next `init`, so a dialog may remove them at any time.
// Main thread only.
class SearchBoxHandler {
 public:
  // Each of these may be null.
  struct Widgets {
    irr::gui::IGUIEditBox* name = nullptr;
    irr::gui::IGUIListBox* results = nullptr;
    irr::gui::IGUIStaticText* distanceAndBearing = nullptr;
    irr::gui::IGUICheckBox* currentPosition = nullptr;  // the aircraft's, in place of an element
    irr::gui::IGUIButton* recent = nullptr;
    irr::gui::IGUIButton* nearest = nullptr;
    irr::gui::IGUIButton* directAfterCurrent = nullptr;
    irr::gui::IGUIButton* directShortest = nullptr;  // inserts the leg where the plan grows least
    irr::gui::IGUIListBox* procedures = nullptr;
  };

  SearchBoxHandler(IPanelContext& context, ProcedureManager& plan);

  // Lists the preselected element, or else the one to which the current leg leads, and makes the edit box
  // ready for typing. With `keepSelection` the procedure that was selected last is selected again, where it
  // is offered.
  void init(const Widgets& widgets, std::optional<int> preselected = std::nullopt,
            bool keepSelection = false);
  // True when a direct leg has been put into the flight plan.
  bool processEvent(const irr::SEvent& event);
  // Puts the selected element first among the recent ones.
  void finish();

  // The selected element's index in the chart.
  std::optional<int> getSelectedChartElement() const;
  // Null while no procedure is selected. The pointer is valid until the next event or `init`.
  const ProcedureOffer* getSelectedProcedure() const { return offers.getSelected(); }
  // Draws a preview of the selected procedure into that rectangle of the screen.
  void renderPreview(const irr::core::recti& place) const;

 private:
  void bind(const Widgets& newWidgets);
  void enableChoiceOfElement(bool isEnabled);
  bool processClick(const irr::gui::IGUIElement* button);
  void search(const wchar_t* query);
  void updateResults(std::optional<int> only = std::nullopt);
  std::vector<SearchResult> find(const std::wstring& query, std::optional<int> only) const;
  void updateOffers();
  void showDistanceAndBearing(const IChartElement* element) const;
  const IChartElement* getElement(std::optional<int> index) const;
  bool isAtCurrentPosition() const { return widgets.currentPosition && widgets.currentPosition->isChecked(); }

  IPanelContext& context;
  ProcedureManager& plan;
  RecentElements recent;
  OfferList offers;
  Widgets widgets;
  std::vector<engine::Ref<irr::gui::IGUIElement>> keptWidgets;
  std::vector<SearchResult> results;  // one for each row
};

// Gives an edit box the focus with all its text selected, so that typing replaces it.
void focusAndSelectAll(irr::IrrlichtDevice* device, irr::gui::IGUIElement* box);
