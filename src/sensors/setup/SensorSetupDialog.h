#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>

#include "gui/ModalLoop.h"
#include "gui/OwnedElement.h"
#include "gui/windows/LayoutForm.h"
#include "sensors/setup/SensorSetup.h"

class ICommonAppContext;

// Lets the pilot set the sensors up by hand, over the whole screen, and waits for him. What has been written
// to the configuration counts only when it returns true. The screen may turn meanwhile.
bool editSensorSetup(ICommonAppContext& context, IniFile& config, const SensorFactories& factories);

// The window that `editSensorSetup` opens, made for the current size of the screen. Its simple view uses one
// kind of sensor for everything, the advanced one has the full lists.
class SensorSetupDialog : private IModalForm {
 public:
  enum View { SIMPLE, ADVANCED };

  // All must outlive the dialog. `view` changes when the pilot opens the advanced view.
  SensorSetupDialog(ICommonAppContext& context, SensorSetup& setup, const SensorFactories& factories,
                    View& view);
  ModalLoop::End run() { return ModalLoop(&context, ModalLoop::ALLOW_RESIZE).run(*this); }
  bool isAccepted() const { return accepted; }

 private:
  irr::gui::IGUIElement* getWindow() override { return window.get(); }
  bool isVisible() const override { return window->isVisible(); }
  void processEvent(const irr::SEvent& event) override;

  template <class Element>
  Element* get(const std::string& id) const {
    return static_cast<Element*>(form->getElement(id));
  }
  void prepareElements();
  void listKinds(const SensorFactories& factories);
  void assignButtons();
  void onClick(const std::string& button, std::function<void()> action);

  void showView();
  void showSensors(int selected);
  void showDefault();
  void enableButtons();

  void useOnly();
  void add();
  void remove();
  void chooseDefault();
  void close(bool isAccepted);

  ICommonAppContext& context;
  irr::gui::IGUIEnvironment* const gui;
  SensorSetup& setup;
  View& view;
  OwnedElement<irr::gui::IGUIWindow> window;
  std::unique_ptr<LayoutForm> form;
  irr::gui::IGUIListBox *kinds, *sensors, *types;
  irr::gui::IGUIComboBox* supplier;                                       // of the selected type
  std::map<const irr::gui::IGUIElement*, std::function<void()>> actions;  // by their buttons
  bool accepted = false;
};
