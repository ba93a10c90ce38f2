#pragma once

#include <optional>
#include <vector>

#include "core/math/ChartPosition.h"
#include "gui/OwnedElement.h"
#include "symbols/IChartElementRenderer.h"

class AggregateGUIElement;
class IPlanningContext;

// Offers a place on the map to fly to, and all elements near it that can be flown to, the nearest first. The
// list is on the screen as long as this object lives.
class DirectToList {
 public:
  enum Action { CLOSE, INFO, DIRECT, INSERT };
  struct Choice {
    Action action;
    ChartPosition position;
    std::optional<int> element;  // none if the place itself was chosen
  };

  DirectToList(IPlanningContext& context, const ChartPosition& position);

  // No value while the pilot is still choosing.
  std::optional<Choice> processEvent(const irr::SEvent& event) const;
  // Carries out the choice, which may open a dialog and wait for it. The list may be deleted before.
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
