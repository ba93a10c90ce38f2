#pragma once

#include <optional>

#include "engine/Ref.h"
#include "procedures/IProcedureFactory.h"

// The procedures that can be flown at a chart element, as the rows of a list box: by their labels, and
// "Direct" last.
class OfferList {
 public:
  explicit OfferList(const ProcedureFactories& factories) : factories(factories) {}

  // Empties it. Null for none: nothing is offered then.
  void bind(irr::gui::IGUIListBox* list);
  void clear();
  // Without an element, what is possible at the aircraft's own position. "Direct" is selected, unless the
  // pilot has selected another one when this element was last shown.
  void show(const IChartElement* element, std::optional<int> index);
  // What was selected last shall count for that element too.
  void carrySelectionTo(std::optional<int> index) { shownIndex = index; }

  // Null without one. It holds until the list is changed.
  const IndicatedProcedure* getSelected() const;

 private:
  void collect(const IChartElement* element, int index);

  const ProcedureFactories& factories;
  engine::Ref<irr::gui::IGUIListBox> box;
  std::vector<IndicatedProcedure> offers;  // one for each row
  std::optional<int> shownIndex;
  std::string selectedLabel;  // when it was last emptied
};
