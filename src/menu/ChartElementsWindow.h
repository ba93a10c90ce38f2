#pragma once

#include <optional>

#include "menu/FormWindow.h"

class IChartElement;

// The window in which the pilot adds, changes and removes his own chart elements.
class ChartElementsWindow : public FormWindow {
 public:
  explicit ChartElementsWindow(Menu& menu);

  void update() override;
  void renderPreview() override;
  bool processEvent(const irr::SEvent::SGUIEvent& event) override;

 private:
  int getMarkedIndex() const { return -1 - list->getSelected(); }
  // Null while no line is marked.
  const IChartElement* getMarked() const;
  void fillList(int indexToMark);
  void add();
  void edit(int type, std::optional<int> index);
  void askToRemove();

  irr::gui::IGUIListBox* list;
};
