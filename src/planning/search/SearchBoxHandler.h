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
// for it. It works widgets that a dialog lays out:
//
//   search.init({.name = editBox, .results = listBox, .recent = button});   // each time the dialog is built
//   if (search.processEvent(event)) ...a leg was added: finish, and close...
//   if (const auto index = search.getSelectedChartElement()) search.finish();   // the pilot has chosen
//
// It keeps the widgets in memory until the next `init`, so they may be removed at any time. Main thread only.
class SearchBoxHandler {
 public:
  // Each may be missing.
  struct Widgets {
    irr::gui::IGUIEditBox* name = nullptr;
    irr::gui::IGUIListBox* results = nullptr;
    irr::gui::IGUIStaticText* distanceAndBearing = nullptr;
    irr::gui::IGUICheckBox* currentPosition = nullptr;  // in place of an element
    irr::gui::IGUIButton* recent = nullptr;
    irr::gui::IGUIButton* nearest = nullptr;
    irr::gui::IGUIButton* directAfterCurrent = nullptr;
    irr::gui::IGUIButton* directShortest = nullptr;  // where the plan grows least
    irr::gui::IGUIListBox* procedures = nullptr;
  };

  SearchBoxHandler(IPanelContext& context, ProcedureManager& plan);

  // Lists the element of that index, else the one that the current leg leads to, and makes the edit box ready
  // for typing. With `keepSelection` the procedure that was selected last stays so, where it is offered.
  void init(const Widgets& widgets, std::optional<int> preselected = std::nullopt,
            bool keepSelection = false);
  // True when a direct leg has been put into the flight plan.
  bool processEvent(const irr::SEvent& event);
  // Puts the selected element first among the recent ones.
  void finish();

  // Its index in the chart.
  std::optional<int> getSelectedChartElement() const;
  // Null without one. It holds until the next event or `init`.
  const IndicatedProcedure* getSelectedProcedure() const { return offers.getSelected(); }
  // Of the selected procedure, into that rectangle of the screen.
  void renderPreview(const irr::core::recti& place) const;

 private:
  void bind(const Widgets& newWidgets);
  void enableChoiceOfElement(bool isEnabled);
  bool processClick(const irr::gui::IGUIElement* button);
  void search(const wchar_t* query);
  void calculateDestination(std::optional<int> only = std::nullopt);
  std::vector<SearchResult> find(const std::wstring& query, std::optional<int> only) const;
  void calculateProcedures();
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
void focusTargetBox(irr::IrrlichtDevice* device, irr::gui::IGUIElement* box);
