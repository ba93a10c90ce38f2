#pragma once

#include <functional>
#include <optional>

#include "gui/OwnedElement.h"

class AircraftManager;
class ICommonAppContext;

// Where the pilot chooses, adds, edits and deletes his aircraft, while the panels go on round it. OK saves
// what he has done, Cancel takes it back; until then the window stays, also when the screen turns.
class AircraftSetupWindow {
 public:
  // `onSettled` follows each OK, and a Cancel that takes something back: what was built meanwhile has the
  // figures of an aircraft that no longer counts.
  AircraftSetupWindow(ICommonAppContext* context, AircraftManager& manager, std::function<void()> onSettled);
  ~AircraftSetupWindow();

  void setSetupVisible();
  // Of the frame loop's events. May run a dialog.
  void processEvent(const irr::SEvent& event);

 private:
  void build();
  void listAircraft();
  void showChange();
  void tell(const wchar_t* phrase);
  void awaitAnswer(const irr::SEvent& event);
  void askToDelete();
  void edit();
  void add();
  void save();
  void cancel();

  ICommonAppContext* context;
  irr::gui::IGUIEnvironment* gui;
  AircraftManager& manager;
  std::function<void()> onSettled;
  int resizeCallback;

  // The elements are there while the window is.
  std::optional<OwnedElement<irr::gui::IGUIWindow>> window;
  irr::gui::IGUIComboBox* chooser = nullptr;
  irr::gui::IGUIButton *deleteButton = nullptr, *editButton = nullptr, *newButton = nullptr;
  irr::gui::IGUIButton *cancelButton = nullptr, *helpButton = nullptr, *okButton = nullptr;
  // Until its answer has come. It is held, so that no other box gets its address.
  engine::Ref<irr::gui::IGUIElement> box;
  bool isAskingToDelete = false;
  bool hasChanges = false;
};
