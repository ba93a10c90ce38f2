#include "planning/search/OfferList.h"

#include <algorithm>

#include "chart/elements/AirportElement.h"
#include "core/text/Strings.h"

void OfferList::bind(irr::gui::IGUIListBox* list) {
  clear();
  box = engine::Ref<irr::gui::IGUIListBox>::share(list);
  clear();
}

void OfferList::clear() {
  if (const ProcedureOffer* selected = getSelected()) selectedLabel = selected->label;
  offers.clear();
  if (box) box->clear();
}

void OfferList::show(const IChartElement* element, std::optional<int> index) {
  clear();
  if (!box) return;
  if (const auto* airport = elementAs<AirportElement>(element); airport && !airport->elevationFeet) {
    box->addItem(L"Error: No elevation available.");
    return;
  }
  collect(element, index.value_or(0));
  for (const ProcedureOffer& offer : offers) box->addItem(convertUtf8ToWString(offer.label).c_str());

  const auto earlier = std::ranges::find(offers, selectedLabel, &ProcedureOffer::label);
  const bool isKept = index == shownIndex && earlier != offers.end();
  box->setSelected(isKept ? int(earlier - offers.begin()) : int(offers.size()) - 1);
  shownIndex = index;
}

// Of two offers with the same label, the one of the later factory counts.
void OfferList::collect(const IChartElement* element, int index) {
  std::map<std::string, ProcedureOffer> byLabel;
  for (const auto& factory : factories)
    if (factory)
      for (const ProcedureOffer& offer : factory->getPossibleProcedures(element, index))
        byLabel[offer.label] = offer;
  for (auto& [label, offer] : byLabel) offers.push_back(std::move(offer));
  std::ranges::stable_partition(offers, [](const ProcedureOffer& offer) { return offer.label != "Direct"; });
}

const ProcedureOffer* OfferList::getSelected() const {
  const int row = box ? box->getSelected() : -1;
  return row >= 0 && row < std::ssize(offers) ? &offers[row] : nullptr;
}
