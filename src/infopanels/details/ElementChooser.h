#pragma once

#include <optional>

#include "dialogs/OkCancelDialog.h"

class IPlanningContext;
class SearchBoxHandler;

// Asks which element a details page shall show: one that the pilot searches for, or always his destination.
class ElementChooser : private OkCancelDialog {
 public:
  struct Choice {
    bool followsDestination = true;
    std::optional<int> index;  // counts while it doesn't
  };

  // Begins with that. Over a dialog, the panels behind needn't be drawn.
  ElementChooser(IPlanningContext& context, const Choice& shown, bool isOverDialog);
  // The search box lets go of its elements.
  ~ElementChooser() override;

  // Waits for the pilot. Nothing when he cancels.
  std::optional<Choice> choose();

 private:
  void showSearch();
  bool coversPanels() const override { return isOverDialog; }
  void processEvent(const irr::SEvent& event) override;
  std::wstring getComplaint() const override;

  SearchBoxHandler& search;
  bool isOverDialog;
  irr::gui::IGUICheckBox* destinationBox;
  irr::gui::IGUIStaticText* hint;  // in place of the search
  irr::gui::IGUIEditBox* name;
  irr::gui::IGUIListBox* results;
  irr::gui::IGUIButton *recent, *nearest;
};
