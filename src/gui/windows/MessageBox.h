#pragma once

#include <string>

#include "engine/Engine.h"
#include "gui/windows/MessageLayout.h"

// The message box of the whole program: a notice with one button, or a question with two.
//
// Create it with `new` and forget it: it belongs to the tree of elements, and removes itself when the pilot
// has answered. The answer is a GUI event to the program's event receiver, EGET_MESSAGEBOX_YES or
// EGET_MESSAGEBOX_NO, whose caller is the box. Compare that pointer and never follow it: the box is gone when
// the event is read.
class MessageBox : public irr::gui::IGUIElement {
 public:
  // The box takes at most these shares of the screen's width and height. A null caption means that there is
  // no such button; without the positive button there is none at all. The ids choose the buttons' styles, -1
  // the usual one.
  MessageBox(irr::IrrlichtDevice* device, const std::wstring& text, irr::f32 widthFraction = 0.75f,
             irr::f32 heightFraction = 0.75f, const wchar_t* positiveCaption = L"Ok",
             const wchar_t* negativeCaption = nullptr, irr::s32 positiveId = -1, irr::s32 negativeId = -1,
             bool modal = true, irr::gui::EGUI_ALIGNMENT horizontal = irr::gui::EGUIA_CENTER,
             irr::gui::EGUI_ALIGNMENT vertical = irr::gui::EGUIA_CENTER);

  // A box is laid out for one screen size. Unless this is switched off, it closes at the first event after
  // the size has changed.
  void setCloseOnScreenResize(bool close) { closesOnScreenResize = close; }

  // False once the pilot has answered.
  bool isWaiting() const { return isOpen; }
  // Replaces the text, and makes room for it. The upper left corner stays.
  void setMessage(const std::wstring& text);

  // These two close the box with that answer.
  void OnPositive();
  void OnNegative();

  bool OnEvent(const irr::SEvent& event) override;
  void OnPostRender(irr::u32 time) override;

 private:
  irr::gui::IGUIButton* addButton(const irr::core::recti& place, const std::wstring& caption, irr::s32 id);
  bool handleAnswer(const irr::SEvent& event);
  // Closes the box with the answer "no", or with "yes" when that is the only button. Without buttons there is
  // no answer.
  void dismiss();
  void answer(irr::gui::EGUI_EVENT_TYPE type, irr::gui::IGUIButton* button);
  void close();
  bool isOutdated() const;

  irr::video::IVideoDriver* driver;
  irr::core::dimension2du screenSize;
  MessageLayout::Content content;
  irr::core::dimension2di limit;
  bool isOpen = true, closesOnScreenResize = true;
  irr::gui::IGUIWindow* window = nullptr;
  irr::gui::IGUIStaticText* message = nullptr;
  irr::gui::IGUIButton *positiveButton = nullptr, *negativeButton = nullptr;
};
