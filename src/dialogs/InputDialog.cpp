#include "dialogs/InputDialog.h"

#include <algorithm>

#include "gui/ICommonAppContext.h"
#include "gui/input/KeysOnScreen.h"
#include "gui/skin/Skin.h"
#include "gui/text/WordWrap.h"
#include "gui/windows/PlainWindow.h"

using irr::core::dimension2di;
using irr::core::recti;

namespace {

// The places of the window's parts, counted from its corner. They lie one below the other, with a gap round
// each.
struct Layout {
  Layout(const ScreenParameters& screen, const std::wstring& label, irr::gui::IGUIFont* font);

  std::wstring label;
  recti window, labelPlace, editBox, cancelButton, okButton;
};

Layout::Layout(const ScreenParameters& screen, const std::wstring& text, irr::gui::IGUIFont* font) {
  const int rowHeight = screen.recommendedButtonHeight, gap = rowHeight / 4;
  const int width = screen.screenWidth * 3 / 4, left = gap, right = width - gap;
  label = makeWordWrappedText(text, irr::u32(right - left), font, true, true);

  int bottom = 0;
  const auto placeRow = [&](int height) {
    const int top = bottom + gap;
    bottom = top + height;
    return recti(left, top, right, bottom);
  };
  labelPlace = placeRow(int(font->getDimension(label.c_str()).Height));
  editBox = placeRow(rowHeight);
  cancelButton = okButton = placeRow(rowHeight);
  cancelButton.LowerRightCorner.X = (width - gap) / 2;
  okButton.UpperLeftCorner.X = (width + gap) / 2;

  const int height = bottom + gap, free = int(freeShareAboveKeys * screen.screenHeight);
  const int top = std::max(0, free - gap - height);
  window = recti(irr::core::position2di((screen.screenWidth - width) / 2, top), dimension2di(width, height));
}

}  // namespace

InputDialog addInputDialog(ICommonAppContext* context, const std::wstring& label, const std::wstring& text,
                           irr::s32 editType, bool withCancel, irr::gui::IGUIElement* parent) {
  irr::gui::IGUIEnvironment* gui = context->getIrrlichtDevice()->getGUIEnvironment();
  const Skin& skin = context->getSkin();
  const Layout layout(context->getScreen(), label, skin.getFont());

  InputDialog dialog{};
  dialog.window = addPlainWindow(gui, layout.window, true, parent);
  // Keeps the buttons on the screen when that turns.
  dialog.window->setAlignment(irr::gui::EGUIA_CENTER, irr::gui::EGUIA_CENTER, irr::gui::EGUIA_UPPERLEFT,
                              irr::gui::EGUIA_UPPERLEFT);
  gui->addStaticText(layout.label.c_str(), layout.labelPlace, false, false, dialog.window)
      ->setTextAlignment(irr::gui::EGUIA_CENTER, irr::gui::EGUIA_CENTER);
  dialog.editBox = gui->addEditBox(text.c_str(), layout.editBox, true, dialog.window, editType);
  if (withCancel)
    dialog.cancelButton =
        gui->addButton(layout.cancelButton, dialog.window, skin.getButtonStyle("redNormal"), L"Cancel");
  dialog.okButton = gui->addButton(layout.okButton, dialog.window, skin.getButtonStyle("greenNormal"), L"Ok");
  return dialog;
}
