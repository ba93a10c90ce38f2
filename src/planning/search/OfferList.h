#pragma once

#include <optional>

#include "engine/Ref.h"
#include "procedures/IProcedureFactory.h"

// The procedures that can be flown at a chart element, as the rows of a list box: in the order of their
// labels, with "Direct" last.
class OfferList {
 public:
  explicit OfferList(const ProcedureFactories& factories) : factories(factories) {}

  // Uses this list box from now on, and empties it. With null nothing is offered.
  void bind(irr::gui::IGUIListBox* list);
  void clear();
  // Lists the procedures for the element, or those at the aircraft's own position when it is null. "Direct"
  // is selected, unless the pilot had selected another one when this element was last shown.
  void show(const IChartElement* element, std::optional<int> index);
  // Lets the procedure that was selected last be selected for that element too.
  void carrySelectionTo(std::optional<int> index) { shownIndex = index; }

  // Null while none is selected. The pointer is valid until the list changes.
  const ProcedureOffer* getSelected() const;

 private:
  void collect(const IChartElement* element, int index);

  const ProcedureFactories& factories;
  engine::Ref<irr::gui::IGUIListBox> box;
  std::vector<ProcedureOffer> offers;  // one for each row
  std::optional<int> shownIndex;
  std::string selectedLabel;  // when the list was last emptied
};
