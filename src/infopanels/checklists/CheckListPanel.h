#pragma once

#include <optional>

#include "infopanels/checklists/CheckListView.h"
#include "panels/IPanel.h"

// The check lists of the pilot's aircraft, to read and to change. Each change is saved at once. Nothing is
// ticked off: the pilot moves the marked row himself.
class CheckListPanel : public IPanel {
 public:
  explicit CheckListPanel(IPanelContext* context) : context(*context) {}

  void render(irr::core::recti viewport) override;
  bool processEvent(const irr::SEvent& event) override;
  std::string getName() const override { return "CheckListPanel"; }
  void OnPageChange() override { OnHideGUI(); }
  void OnHideGUI() override;

 private:
  void add();
  void edit();
  void askToRemove();
  void remove();
  void save(int indexToMark);

  IPanelContext& context;
  std::optional<CheckListView> view;  // made when the panel is first drawn
  std::optional<OwnedElement<irr::gui::IGUIElement>> question;
};
