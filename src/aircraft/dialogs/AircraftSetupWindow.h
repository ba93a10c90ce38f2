#pragma once

#include <functional>
#include <optional>

#include "gui/OwnedElement.h"

class AircraftManager;
class ICommonAppContext;

// The window in which the pilot chooses, adds, edits and deletes his aircraft, while the panels go on round
// it. OK saves his changes, Cancel takes them back. Until then the window stays, also when the screen turns.
class AircraftSetupWindow {
 public:
  // `onSettled` is called after OK, and after a Cancel that takes changes back: what was built meanwhile may
  // use the figures of an aircraft that no longer counts.
  AircraftSetupWindow(ICommonAppContext* context, AircraftManager& manager, std::function<void()> onSettled);
  ~AircraftSetupWindow();

  void setSetupVisible();
  // Takes each event of the frame loop. May run a dialog.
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
  void close();

  ICommonAppContext* context;
  irr::gui::IGUIEnvironment* gui;
  AircraftManager& manager;
  std::function<void()> onSettled;
  int resizeCallback;

  // The elements below exist while the window does.
  std::optional<OwnedElement<irr::gui::IGUIWindow>> window;
  irr::gui::IGUIComboBox* chooser = nullptr;
  irr::gui::IGUIButton *deleteButton = nullptr, *editButton = nullptr, *newButton = nullptr;
  irr::gui::IGUIButton *cancelButton = nullptr, *helpButton = nullptr, *okButton = nullptr;
  // The message box whose answer is awaited; null when there is none. The reference keeps a newer box from
  // getting the same address.
  engine::Ref<irr::gui::IGUIElement> box;
  bool isAskingToDelete = false;
  bool hasChanges = false;
};
