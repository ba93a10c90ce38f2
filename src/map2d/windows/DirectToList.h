#pragma once

#include <optional>
#include <vector>

#include "core/math/ChartPosition.h"
#include "gui/OwnedElement.h"
#include "symbols/IChartElementRenderer.h"

class AggregateGUIElement;
class IPlanningContext;

// Offers a place on the map to fly to, and all near it that can be flown to, the nearest first. It is on the
// screen for as long as it lives.
class DirectToList {
 public:
  enum Action { CLOSE, INFO, DIRECT, INSERT };
  struct Choice {
    Action action;
    ChartPosition position;
    std::optional<int> element;  // none for the place itself
  };

  DirectToList(IPlanningContext& context, const ChartPosition& position);

  // Nothing while he goes on choosing.
  std::optional<Choice> processEvent(const irr::SEvent& event) const;
  // Needs the list no more, and may wait in a dialog.
  static void carryOut(IPlanningContext& context, const Choice& choice);

 private:
  struct Row {
    IChartElementRenderer::Titles titles;
    ChartPosition position;
    std::optional<int> element;
  };

  static std::vector<Row> findRows(IPlanningContext& context, const ChartPosition& position);
  DirectToList(IPlanningContext& context, const std::vector<Row>& rows);
  AggregateGUIElement& addList(const irr::core::recti& place, bool hasScrollBar);
  void addRow(AggregateGUIElement& list, const Row& row, float share);

  IPlanningContext& context;
  irr::gui::IGUIEnvironment* gui;
  OwnedElement<irr::gui::IGUIWindow> window;
  std::vector<std::pair<const irr::gui::IGUIElement*, Choice>> buttons;
};
