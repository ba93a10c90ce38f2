/*
 * Draws a button's background and icon in the style that the button's id selects from a growing
 * list. Names lead to indices in that list, and styleOf replaces a missing button or an unknown
 * index by the standard style. draw leaves the caption's colour in captionColour for the text that
 * is drawn next, so a pane and its caption have to be drawn in direct succession.
 */
#include "gui/skin/ButtonPanes.h"

#include "core/math/Rectangles.h"
#include "gui/draw/Drawer2D.h"
#include "gui/skin/StandardButtonStyles.h"

using irr::core::recti;
using irr::gui::IGUIElement;
using irr::video::ITexture;
using irr::video::SColor;

static const SColor white(0xFFFFFFFF), seeThroughWhite(0x80FFFFFF);

static SColor halved(SColor colour) {
  return SColor(colour.getAlpha(), colour.getRed() / 2, colour.getGreen() / 2, colour.getBlue() / 2);
}

ButtonPanes::ButtonPanes(Drawer2D* drawer, const NinePatch& raised, const NinePatch& pressed,
                         const GetPicture& getPicture)
    : drawer(drawer),
      raised(raised),
      pressed(pressed),
      flat(getPicture("media/button.png")),
      flatPressed(getPicture("media/button_pressed.png")),
      dropDownArrow(getPicture("media/dropDown.png")) {
  // Has to run before the search below, and has to add "stdNormal": styleOf relies on
  // standardStyle being a valid index.
  addStandardButtonStyles(*this, getPicture);
  standardStyle = unsigned(find("stdNormal"));
}

// Indices never shift, because styles are only appended. Adding a name again points it to the new
// style, while buttons with the old index keep the old one. References to styles may become
// invalid here, as the vector can move its elements.
int ButtonPanes::add(const std::string& name, const ButtonStyle& style) {
  styles.push_back(style);
  return indices[name] = int(styles.size()) - 1;
}

int ButtonPanes::find(const std::string& name) const {
  const auto index = indices.find(name);
  return index == indices.end() ? -1 : index->second;
}

const ButtonStyle& ButtonPanes::styleOf(const IGUIElement* button) const {
  // A negative id turns into a huge unsigned number, so it fails the range check below and gets
  // the standard style.
  const unsigned index = button ? unsigned(button->getID()) : standardStyle;
  return styles[index < styles.size() ? index : standardStyle];
}

// A button inside a combo box shows the arrow whatever icon its style has.
ITexture* ButtonPanes::iconOf(const IGUIElement* button) const {
  const IGUIElement* parent = button ? button->getParent() : nullptr;
  const bool opensList = parent && parent->getType() == irr::gui::EGUIET_COMBO_BOX;
  return opensList ? dropDownArrow : styleOf(button).icon;
}

void ButtonPanes::draw(const IGUIElement* button, const recti& rect, const recti* clip, bool isPressed) {
  const ButtonStyle& style = styleOf(button);
  const bool isEnabled = !button || button->isEnabled();
  drawBackground(style, rect, clip, isPressed, isEnabled);
  const int shift = isPressed ? 1 : 0;  // the icon moves with the pressed button
  // On a button from (0, 0) to (100, 40) the icon may fill (4, 4) to (96, 36), and one pixel
  // further right and down while pressed.
  drawIcon(iconOf(button), recti(rect.UpperLeftCorner + 4 + shift, rect.LowerRightCorner - 4 + shift), clip,
           isEnabled);

  // The colour is only kept for a button that will surely ask for it next. Otherwise another element would
  // get it.
  const bool hasCaption =
      button && button->getType() == irr::gui::EGUIET_BUTTON && isEnabled && button->getText()[0] != 0;
  captionColour = hasCaption ? style.textColour : std::nullopt;
}

void ButtonPanes::drawBackground(const ButtonStyle& style, const recti& rect, const recti* clip,
                                 bool isPressed, bool isEnabled) const {
  if (style.style == ButtonStyle::NINE_PATCH) {
    const SColor tint = style.colours ? style.colours->front() : white;
    (isPressed ? pressed : raised).drawButton(rect, clip, isEnabled || isPressed ? tint : halved(tint));
    return;
  }
  // The drawer keeps its colour between calls. A style without colours relies on finding white
  // there, which is why white is set again after drawing.
  if (style.colours) drawer->setColors(style.colours->data());
  drawer->draw(isPressed ? flatPressed : flat, rect, clip);
  drawer->setColor(white);
}

void ButtonPanes::drawIcon(ITexture* icon, const recti& room, const recti* clip, bool isEnabled) const {
  if (!icon) return;
  // Floating point, because the ratio of a 32 by 64 icon would be 0 in integers instead of 0.5.
  const irr::core::dimension2df size(icon->getSize());
  // Clamping keeps the filter from blending in pixels of the opposite edge at the icon's border.
  // The shared drawer gets its repeat mode back afterwards.
  drawer->setTextureWrap(irr::video::ETC_CLAMP, irr::video::ETC_CLAMP);
  drawer->setColor(isEnabled ? white : seeThroughWhite);
  drawer->draw(icon, fitRatio(room, size.Width / size.Height), clip);
  drawer->setColor(white);
  drawer->setTextureWrap(irr::video::ETC_REPEAT, irr::video::ETC_REPEAT);
}
