#pragma once

#include <optional>
#include <vector>

#include "gui/ModalLoop.h"
#include "gui/OwnedElement.h"
#include "planning/Preferences.h"

// Asks for the kind of flying and the chart's style, and has the terms of use accepted.
class PreferenceDialog : private IModalForm {
 public:
  enum Occasion {
    START,  // at the start: can't be cancelled, and stays open when the screen's size changes
    MENU,
  };

  PreferenceDialog(ICommonAppContext& context, const Preferences& proposed, Occasion occasion);

  // No value when the pilot cancels or closes the program.
  std::optional<Preferences> run();

 private:
  using Buttons = std::vector<irr::gui::IGUIButton*>;
  class Rows;

  irr::gui::IGUIElement* getWindow() override { return window->get(); }
  bool isVisible() const override { return window->get()->isVisible(); }
  void processEvent(const irr::SEvent& event) override;

  void build();
  void addHeading(const wchar_t* phrase, const irr::core::recti& place);
  irr::gui::IGUIButton* addButton(const wchar_t* phrase, const irr::core::recti& place, const char* style);
  Buttons addChoices(const std::vector<const wchar_t*>& phrases, const irr::core::recti& row);
  irr::gui::IGUICheckBox* addCheckBox(const wchar_t* phrase, const irr::core::recti& place, bool isChecked);
  void showChoices();
  void showTerms();

  ICommonAppContext& context;
  irr::gui::IGUIEnvironment* gui;
  Occasion occasion;
  Preferences chosen;
  bool isConfirmed = false;

  std::optional<OwnedElement<irr::gui::IGUIWindow>> window;
  std::optional<OwnedElement<irr::gui::IGUIElement>> terms;  // may have closed itself already
  Buttons profiles, styles;
  irr::gui::IGUICheckBox *accept = nullptr, *remember = nullptr;
  irr::gui::IGUIButton *read = nullptr, *cancel = nullptr, *ok = nullptr;
};

// Opens the dialog at the program's start, unless the pilot has accepted the terms and wants his choice to be
// remembered.
void startPreferenceDialog(IPlanningContext& context);
// Opens the dialog in any case.
void changePreferences(IPlanningContext& context);
