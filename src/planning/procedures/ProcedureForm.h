#pragma once

#include <memory>
#include <string>

#include "gui/ModalLoop.h"
#include "gui/OwnedElement.h"
#include "gui/windows/LayoutForm.h"

class IPlanningContext;

// A dialog about a procedure. It fills the screen, so a small horizon and compass are shown over it. It has a
// button to go back, which the back key presses too, and one for its page of the manual.
class ProcedureForm : protected IModalForm {
 protected:
  ProcedureForm(IPlanningContext& context, std::string helpPage);
  ~ProcedureForm() override;

  // ---- Building it: from a layout, or by hand ----

  // Loads "media/GUI/<name>.gui", or its counterpart for an upright screen.
  void loadLayout(const std::string& name);
  template <class Element = irr::gui::IGUIElement>
  Element* get(const std::string& id) const {
    return static_cast<Element*>(layout->getElement(id));
  }
  // The list box, with rows that are high enough for a finger.
  irr::gui::IGUIListBox* getList(const std::string& id) const;
  irr::core::recti getPlace(const std::string& id) const { return layout->getSpecialRectangle(id); }
  irr::gui::IGUIElement* setStyle(irr::gui::IGUIElement* button, const char* style) const;
  void addLabel(const wchar_t* text, const irr::core::recti& place,
                irr::gui::EGUI_ALIGNMENT alignment = irr::gui::EGUIA_LOWERRIGHT);
  // Adds a button to the bottom row, between these two edges.
  irr::gui::IGUIElement* addButton(const wchar_t* caption, int left, int right, const char* style = "");

  // ---- Running it ----

  ModalLoop::End wait(ModalLoop::ResizeLock resizeLock = ModalLoop::HOLD_RESIZE_LOCK);
  void close() { window->setVisible(false); }
  // Shows or hides the horizon and the compass. Call this after another dialog has hidden them.
  void showInstruments(bool shown);
  // Handles all GUI events except clicks on the back and the help button.
  virtual void handle(const irr::SEvent& event) = 0;

  irr::gui::IGUIElement* getWindow() override { return window.get(); }

  static constexpr int margin = 10;
  IPlanningContext& context;
  irr::gui::IGUIEnvironment* const gui;
  const int width, height, rowHeight;
  irr::gui::IGUIElement *backButton = nullptr, *helpButton = nullptr;
  // The instruments are in the upper right corner, unless the layout has other places for them.
  irr::core::recti attitudePlace, compassPlace;

 private:
  bool isVisible() const override { return window->isVisible(); }
  bool coversPanels() const override { return true; }
  void processEvent(const irr::SEvent& event) override;

  std::string helpPage;
  OwnedElement<irr::gui::IGUIWindow> window;
  std::unique_ptr<LayoutForm> layout;
};
