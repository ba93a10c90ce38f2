#pragma once

#include <string>

#include "dialogs/markup/AMLGUIElement.h"

// A window with a markup page and a button that closes it.
//
// Create it with `new` and give it a page: it belongs to the tree of elements, and removes itself when the
// pilot closes it. The device's back key opens the previous page.
class AMLBox : public irr::gui::IGUIElement {
 public:
  // The box takes these shares of the screen; one that doesn't fill it can be dragged. For `ids`,
  // `navButtons` and `language` see AMLGUIElement. The closing button's id chooses its style, -1 the usual
  // one.
  AMLBox(ICommonAppContext* context, const AMLGUIElement::Ids& ids,
         const AMLGUIElement::NavButtons* navButtons, const std::string& language, irr::f32 widthFraction,
         irr::f32 heightFraction, const wchar_t* closeText, irr::s32 closeButtonId, bool modal);

  // Open a page. False when it has a fault.
  bool gotoFile(const std::string& path) { return page->gotoFile(path); }
  bool setCode(const std::string& code) { return page->setCode(code); }

  bool OnEvent(const irr::SEvent& event) override;
  void OnPostRender(irr::u32 time) override;

 private:
  void layOut();

  ICommonAppContext* context;
  irr::core::dimension2df share;  // of the screen's size
  bool modal;
  irr::core::dimension2di screenSize;  // the size that the box was laid out for
  irr::gui::IGUIWindow* window;
  irr::gui::IGUIButton* closeButton = nullptr;
  AMLGUIElement* page;
};
