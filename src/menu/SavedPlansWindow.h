#pragma once

#include <optional>
#include <vector>

#include "menu/FormWindow.h"

class ProcedureManager;

// The window with the saved flight plans. The pilot saves the present plan under a name, or loads or deletes
// a saved one.
class SavedPlansWindow : public FormWindow {
 public:
  explicit SavedPlansWindow(Menu& menu);

  void update() override;
  bool processEvent(const irr::SEvent::SGUIEvent& event) override;

 private:
  std::optional<std::string> getChosenName() const;
  void askToSave();
  void askToDelete(const std::string& name);

  ProcedureManager& plan;
  irr::gui::IGUIListBox* list;
  std::vector<std::string> names;  // in the order of the list's rows
};
