#pragma once

#include <cstdint>
#include <optional>

#include "infopanels/details/DetailsView.h"
#include "infopanels/details/ElementChooser.h"
#include "panels/IPanel.h"

// All that is known of one chart element: the one to which the current leg leads, or one that the pilot has
// chosen. The content is built when the element changes, not in each frame.
class DetailsPanel : public IPanel {
 public:
  enum Ending { OPEN, CLOSED, TO_PROCEDURE };

  // With a window the panel is a dialog in it, which the pilot can end.
  explicit DetailsPanel(IPlanningContext* context, irr::gui::IGUIElement* window = nullptr);

  // Shows this element and no longer the destination.
  void setChartElement(int index);
  std::optional<int> getShownIndex() const { return shownIndex; }
  Ending getEnding() const { return ending; }

  void render(irr::core::recti viewport) override;
  bool processEvent(const irr::SEvent& event) override;
  std::string getName() const override { return "Details"; }
  void OnPageChange() override { OnHideGUI(); }
  void OnHideGUI() override;
  void OnChartChanged() override;
  void OnProcedureChanged() override;
  void OnFISDataChanged(bool) override { weatherMinute.reset(); }

 private:
  const IChartElement* getShownElement() const;
  std::string describeWeather() const;
  void chooseElement();
  void openWebMap();

  IPlanningContext& context;
  irr::gui::IGUIElement* window;
  ElementChooser::Choice choice;
  std::optional<int> shownIndex;
  std::optional<DetailsView> view;  // made when the panel is first drawn
  bool isElementStale = true;
  std::optional<std::int64_t> weatherMinute;  // when the weather's text was made, which tells its age
  Ending ending = OPEN;
};
