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
    std::optional<int> index;  // only used when the destination isn't followed
  };

  // Begins with the choice that is shown now. `isOverDialog` tells that a dialog covers the panels, which
  // then needn't be drawn.
  ElementChooser(IPlanningContext& context, const Choice& shown, bool isOverDialog);
  // Takes the widgets back from the shared search box handler.
  ~ElementChooser() override;

  // Waits for the pilot. Returns nothing when he cancels.
  std::optional<Choice> choose();

 private:
  void showSearch();
  bool coversPanels() const override { return isOverDialog; }
  void processEvent(const irr::SEvent& event) override;
  std::wstring getComplaint() const override;

  SearchBoxHandler& search;
  bool isOverDialog;
  irr::gui::IGUICheckBox* destinationBox;
  irr::gui::IGUIStaticText* hint;  // shown in place of the search
  irr::gui::IGUIEditBox* name;
  irr::gui::IGUIListBox* results;
  irr::gui::IGUIButton *recent, *nearest;
};
