/*
 * Mixes a colour in a dialog with a text box and a slider for each channel. The sliders hold the
 * truth: typed numbers are carried over to them, their moves are written back into the boxes, and
 * getColour() puts the bytes together from them alone. render() asks for that colour whenever it
 * draws, so the sample follows the sliders without being told. choose() reads it once more after
 * the pilot has accepted.
 */
#include "dialogs/editor/ColorSelector.h"

#include <algorithm>

#include "core/math/Rectangles.h"
#include "core/text/Strings.h"
#include "gui/EngineHelpers.h"
#include "gui/draw/Drawer2D.h"
#include "gui/input/EditType.h"
#include "gui/input/KeysOnScreen.h"

using irr::core::recti;
using irr::video::SColor;

namespace {

// The window has five rows: four for the channels and the last one for the buttons. A row is twice as high as
// the gap below it.
constexpr int rowCount = 5, margin = 20;

// A place in the window: from `left` to `right` in twelfths of the width, and over `rows` rows from the first
// one.
recti placeInGrid(const recti& window, int left, int right, int firstRow, int rows = 1) {
  // A row takes two lines and the gap below it one; the last row has no gap, which leaves 3 * 5 -
  // 1 = 14 lines. In a window 320 high a line is 20, so row 1 reaches from 20 + 3 * 20 = 80 to 20
  // + 5 * 20 = 120.
  const int width = window.getWidth(), height = window.getHeight() - 2 * margin, lines = 3 * rowCount - 1;
  const int firstLine = 3 * firstRow, lastLine = 3 * (firstRow + rows) - 1;
  return recti(left * width / 12, margin + firstLine * height / lines, right * width / 12,
               margin + lastLine * height / lines);
}

// The window's place: in the middle of the screen, or higher when the keys on the screen would cover the
// channels there.
recti placeWindow(ICommonAppContext* context) {
  const irr::core::dimension2di screen(context->getIrrlichtDevice()->getVideoDriver()->getScreenSize());
  const irr::core::dimension2di size(std::min(screen.Width, 6 * context->getRecommendedButtonWidth()),
                                     std::min(screen.Height, 8 * context->getRecommendedButtonHeight()));
  const recti channels = placeInGrid(recti({0, 0}, size), 0, 12, 0, rowCount - 1);
  // The furthest down that the window's top may lie with the channels still above the keys. If a
  // window 400 high has its channels end at 302 and the keys begin at 500, the top is 198 instead
  // of the middle's 300 on a screen 1000 high.
  const int highest = int(freeShareAboveKeys * screen.Height) - channels.LowerRightCorner.Y;
  const int top = std::max(0, std::min((screen.Height - size.Height) / 2, highest));
  return recti(irr::core::position2di((screen.Width - size.Width) / 2, top), size);
}

}  // namespace

ColorSelector::ColorSelector(ICommonAppContext* context, SColor colour, bool withAlpha)
    : OkCancelDialog(context, placeWindow(context)),
      pattern(getPictureTexture(context->getIrrlichtDevice()->getVideoDriver(),
                                context->getPath("media/alpha_back.png"))) {
  // The order of these calls is the order of the rows, since addChannel() takes its row from the
  // number of channels so far.
  addChannel(L"R: ", 16, colour.getRed());
  addChannel(L"G: ", 8, colour.getGreen());
  addChannel(L"B: ", 0, colour.getBlue());
  if (withAlpha) addChannel(L"A: ", 24, colour.getAlpha());
  const recti window = getWindow()->getRelativePosition();
  addButtons(placeInGrid(window, 2, 5, rowCount - 1), placeInGrid(window, 7, 10, rowCount - 1));
}

void ColorSelector::addChannel(const wchar_t* name, int shift, irr::u32 value) {
  const recti window = getWindow()->getRelativePosition();
  const auto place = [&, row = int(channels.size())](int left, int right) {
    return placeInGrid(window, left, right, row);
  };
  gui->addStaticText(name, place(4, 5), false, false, getWindow())
      ->setTextAlignment(irr::gui::EGUIA_LOWERRIGHT, irr::gui::EGUIA_CENTER);
  const std::wstring text = std::to_wstring(value);
  irr::gui::IGUIEditBox* box = gui->addEditBox(text.c_str(), place(5, 6), true, getWindow(), INT_EDIT);
  irr::gui::IGUIScrollBar* slider = gui->addScrollBar(true, place(6, 11), getWindow());
  // The maximum comes first, because Irrlicht cuts a position to the slider's range.
  slider->setMax(255);
  slider->setSmallStep(1);
  slider->setPos(irr::s32(value));
  channels.push_back({shift, box, slider});
}

std::optional<SColor> ColorSelector::choose() { return run() ? std::optional(getColour()) : std::nullopt; }

SColor ColorSelector::getColour() const {
  SColor colour(0xFF000000);
  for (const Channel& channel : channels) {
    // The byte is emptied first: alpha starts as 0xFF, and a mere OR with 0x40 would leave it at
    // 0xFF.
    colour.color &= ~(0xFFu << channel.shift);
    colour.color |= irr::u32(channel.slider->getPos()) << channel.shift;
  }
  return colour;
}

void ColorSelector::processEvent(const irr::SEvent& event) {
  OkCancelDialog::processEvent(event);
  if (event.EventType != irr::EET_GUI_EVENT) return;
  for (const Channel& channel : channels) {
    if (event.GUIEvent.Caller == channel.box && event.GUIEvent.EventType == irr::gui::EGET_EDITBOX_CHANGED)
      channel.slider->setPos(convertWStringTo<int>(channel.box->getText()));
    if (event.GUIEvent.Caller == channel.slider &&
        event.GUIEvent.EventType == irr::gui::EGET_SCROLL_BAR_CHANGED)
      channel.box->setText(std::to_wstring(channel.slider->getPos()).c_str());
  }
}

void ColorSelector::render() {
  OkCancelDialog::render();
  const recti window = getWindow()->getAbsolutePosition();
  // The grid counts from the window's corner, while drawing needs places on the screen.
  const recti square = fitSquare(placeInGrid(window, 1, 3, 0, 3) + window.UpperLeftCorner);
  if (pattern) context->getDrawer()->draw(pattern, square, nullptr);
  context->getIrrlichtDevice()->getVideoDriver()->draw2DRectangle(getColour(), square);
}
