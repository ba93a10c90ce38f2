#pragma once

#include <optional>
#include <vector>

#include "menu/FormWindow.h"

class ProcedureManager;

// The flight plans that the pilot has saved, by their names. He saves the present one here, loads one, or
// deletes one.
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
  std::vector<std::string> names;  // row by row
};
