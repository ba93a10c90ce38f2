/*
 * Gives the engine's elements their look by drawing them with tinted nine-patch pictures and by
 * answering their requests for colours and sizes. The private constructor loads the pictures,
 * registers the extensions, saves the engine's colours before setting new ones, and finally
 * derives the sizes from the screen, as OnScreenChanged does again later. Most draw methods pick a
 * picture by name, while button panes go to `buttons`. That object also links two separate calls:
 * drawing a button's pane settles which caption colour the next request for the button text gets.
 */
#include "gui/skin/Skin.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "gui/EngineHelpers.h"
#include "gui/ScreenParameters.h"
#include "gui/draw/Drawer2D.h"
#include "gui/skin/StandardExtensions.h"

using irr::f32;
using irr::s32;
using irr::u32;
using irr::core::dimension2di;
using irr::core::position2di;
using irr::core::recti;
using irr::core::vector2df;
using irr::gui::EGUI_DEFAULT_COLOR;
using irr::gui::IGUIElement;
using irr::video::SColor;

namespace {

const SColor white(0xFFFFFFFF);

// Clamping comes before the conversion, since a channel has only 8 bits: 200 times 1.5 is 300 and
// becomes 255. Fractions are cut off.
u32 scaled(u32 channel, f32 factor) { return u32(std::clamp(f32(channel) * factor, 0.0f, 255.0f)); }

// The first column is the key by which the drawing methods ask, the second the picture's file
// name, so "bNormal" reads media/button_normal.png. Several methods fetch their key with `at`,
// which throws when it is absent, so a row can't be renamed or removed without changing them.
std::map<std::string, NinePatch> loadNinePatches(Drawer2D* drawer, const Skin::MediaPath& getMediaPath) {
  const struct {
    const char *name, *file;
    f32 cornerShare, screenShare;
  } patches[] = {
      {"bNormal", "button_normal", 0.18f, 0.012f},
      {"bPressed", "button_normal_pressed", 0.18f, 0.012f},
      {"sunkenPane", "sunkenPaneBg", 0.33f, 0.01f},
      {"guiRectangle", "guiRectangle", 0.4f, 0.015f},
      {"sunkenPaneFlat", "sunkenPaneFlat", 0.33f, 0.01f},
      {"windowBg", "windowBg", 0.4f, 0.1f},
      {"windowShadow", "windowShadow", 0.4f, 0.1f},
      {"pfdRect", "pfdRect", 0.3f, 0.05f},
      {"pfdLabel", "pfdLabel", 0.3f, 0.05f},
      {"pfdLabel2", "pfdLabel2", 0.3f, 0.05f},
      {"labelBg", "labelBg", 0.3f, 0.05f},
      {"label3DBg", "label3DBg", 0.1f, 0.05f},
      {"drawing", "drawing", 0.22f, 0.05f},
  };
  std::map<std::string, NinePatch> loaded;
  for (const auto& patch : patches) {
    const std::string path = getMediaPath("media/" + std::string(patch.file) + ".png");
    loaded.emplace(patch.name, NinePatch(drawer, path, patch.cornerShare, patch.screenShare));
  }
  return loaded;
}

// All four edges count as inside: for an area from 0 to 10, a place at 10 is accepted and one at
// 11 is not.
bool isOnOrInside(const recti& area, const position2di& place) {
  return place.X >= area.UpperLeftCorner.X && place.Y >= area.UpperLeftCorner.Y &&
         place.X <= area.LowerRightCorner.X && place.Y <= area.LowerRightCorner.Y;
}

}  // namespace

// Joins the path function and the driver into one texture loader, which the private constructor
// uses for the tick and hands to the buttons and the extensions.
Skin::Skin(engine::Ref<irr::gui::IGUISkin> parent, Drawer2D* drawer, const MediaPath& getMediaPath)
    : Skin(std::move(parent), drawer, getMediaPath, [&](const std::string& path) {
        return getPictureTexture(drawer->getDevice()->getVideoDriver(), getMediaPath(path));
      }) {}

// Members are initialised in the order of their declaration, not of this list. `ninePatches` must
// therefore stay declared before `buttons`, whose constructor is given two of its entries.
Skin::Skin(engine::Ref<irr::gui::IGUISkin> parent, Drawer2D* drawer, const MediaPath& getMediaPath,
           const ButtonPanes::GetPicture& getPicture)
    : IExtendableSkin(std::move(parent), drawer),
      driver(drawer->getDevice()->getVideoDriver()),
      ninePatches(loadNinePatches(drawer, getMediaPath)),
      buttons(drawer, ninePatches.at("bNormal"), ninePatches.at("bPressed"), getPicture),
      tick(getPicture("media/tick.png")),
      getMediaPath(getMediaPath) {
  addStandardExtensions(*this, getPicture);
  setEngineColours();
  setColor("bg", SColor(0xFF40465B));
  setColor("window", SColor(0xFF283C4E));
  OnScreenChanged();
}

IItemSelectIconSource Skin::getItemSelectIconSource() const {
  const auto load = [this](const std::string& name) {
    return getPictureTexture(driver, getMediaPath("media/" + name + ".png"));
  };
  return {load("ascending"), load("descending"), load("mkdir"), load("file"), load("folder")};
}

void Skin::setEngineColours() {
  // This must come before the calls below, which overwrite the colours being saved.
  // setGUIBrightness starts from the saved ones, so it also replaces the colours set here.
  for (u32 i = 0; i < engineColours.size(); ++i) engineColours[i] = getColor(EGUI_DEFAULT_COLOR(i));
  setColor(irr::gui::EGDC_BUTTON_TEXT, white);
  setColor(irr::gui::EGDC_GRAY_TEXT, SColor(0xFF808080));
  setColor(irr::gui::EGDC_3D_HIGH_LIGHT, SColor(0xFF545C78));
  setColor(irr::gui::EGDC_HIGH_LIGHT, SColor(0xFF0092D1));
  setColor(irr::gui::EGDC_WINDOW_SYMBOL, white);
  setColor(irr::gui::EGDC_SCROLLBAR, SColor(0xFF40465B));
  setColor(irr::gui::EGDC_EDITABLE, SColor(0xFF545C78));
  setColor(irr::gui::EGDC_FOCUSED_EDITABLE, SColor(0xFF757E9F));
}

SColor Skin::getColor(EGUI_DEFAULT_COLOR colour) const {
  // The caption colour is taken only for the button text, because taking it changes `buttons`. A
  // request for another colour between a button's pane and its text thus doesn't use it up.
  const auto captionColour =
      colour == irr::gui::EGDC_BUTTON_TEXT ? buttons.takeCaptionColour() : std::nullopt;
  return captionColour.value_or(IExtendableSkin::getColor(colour));
}

SColor Skin::getColor(const std::string& name) const {
  const auto colour = colours.find(name);
  return colour == colours.end() ? getColor(irr::gui::EGDC_3D_HIGH_LIGHT) : colour->second;
}

void Skin::setColor(const std::string& name, SColor colour) { colours[name] = colour; }

// The pointer stays valid as long as the skin, since the map is filled once in the constructor and
// a std::map doesn't move its entries.
const NinePatch* Skin::getNinePatch(const std::string& name) const {
  const auto patch = ninePatches.find(name);
  return patch == ninePatches.end() ? nullptr : &patch->second;
}

void Skin::drawStandardButton(const recti& rect, const recti* clip, bool pressed, SColor tint) const {
  ninePatches.at(pressed ? "bPressed" : "bNormal").drawButton(rect, clip, tint);
}

void Skin::OnScreenChanged() {
  // Sizes are shares of the screen's mean side, so that they are the same for a finger on wide, square and
  // upright screens.
  const dimension2di screen(driver->getScreenSize());
  const double meanSide = calculateMeanSide(driver->getScreenSize());
  // The other element sizes follow from this one. With a mean side of 1012 the button is 50 high,
  // the check box 50 * 6 / 10 = 30 wide, and the tick 30 * 64 / 50 = 38, which the lowest bit
  // turns into 39. Multiplying before dividing keeps the integer arithmetic from losing the
  // fraction early.
  const s32 buttonHeight = s32(meanSide * 0.049410625);
  const s32 checkBoxWidth = buttonHeight * 6 / 10;
  tickSize = checkBoxWidth * 64 / 50 | 1;  // odd, so that its middle lies on a pixel

  setSize(irr::gui::EGDS_CHECK_BOX_WIDTH, checkBoxWidth);
  setSize(irr::gui::EGDS_BUTTON_WIDTH, s32(std::lround(meanSide * 0.12649)));
  setSize(irr::gui::EGDS_BUTTON_HEIGHT, buttonHeight);
  setSize(irr::gui::EGDS_WINDOW_BUTTON_WIDTH, buttonHeight);  // also the width of a combo box's button
  setSize(irr::gui::EGDS_SCROLLBAR_SIZE, checkBoxWidth);
  setSize(irr::gui::EGDS_TEXT_DISTANCE_X, buttonHeight / 7);  // between a text and the rim of its field
  setSize(irr::gui::EGDS_MESSAGE_BOX_GAP_SPACE, 10);
  setSize(irr::gui::EGDS_MESSAGE_BOX_MIN_TEXT_WIDTH, screen.Width / 8);
  setSize(irr::gui::EGDS_MESSAGE_BOX_MAX_TEXT_WIDTH, screen.Width / 2);
  setSize(irr::gui::EGDS_MESSAGE_BOX_MIN_TEXT_HEIGHT, screen.Height / 8);
  setSize(irr::gui::EGDS_MESSAGE_BOX_MAX_TEXT_HEIGHT, screen.Height / 2);
}

void Skin::setGUITransparency(int alpha) {
  for (u32 i = 0; i < engineColours.size(); ++i) {
    // The colour is read from the parent skin, not with this class's getColor, which could give a
    // single button's caption colour for the button text and so make it the general one.
    SColor colour = getParentSkin()->getColor(EGUI_DEFAULT_COLOR(i));
    colour.setAlpha(u32(alpha));
    setColor(EGUI_DEFAULT_COLOR(i), colour);
  }
}

void Skin::setGUIBrightness(f32 factor) {
  for (u32 i = 0; i < engineColours.size(); ++i) {
    // Starting from the saved colours keeps repeated calls from adding up: a factor of 0.5 given
    // twice still means half, not a quarter.
    const SColor base = engineColours[i];
    // The alpha is the current one, so a transparency set earlier outlasts a change of brightness.
    const u32 alpha = getParentSkin()->getColor(EGUI_DEFAULT_COLOR(i)).getAlpha();
    setColor(EGUI_DEFAULT_COLOR(i), SColor(alpha, scaled(base.getRed(), factor),
                                           scaled(base.getGreen(), factor), scaled(base.getBlue(), factor)));
  }
}

void Skin::draw3DButtonPaneStandard(IGUIElement* element, const recti& rect, const recti* clip) {
  buttons.draw(element, rect, clip, false);
}

void Skin::draw3DButtonPanePressed(IGUIElement* element, const recti& rect, const recti* clip) {
  buttons.draw(element, rect, clip, true);
}

void Skin::draw3DSunkenPane(IGUIElement* element, SColor background, bool flat, bool, const recti& rect,
                            const recti* clip) {
  // List boxes get the sunken picture even when they ask for a flat pane. The element may be null,
  // which counts as no list box.
  const bool isListBox = element && element->getType() == irr::gui::EGUIET_LIST_BOX;
  ninePatches.at(flat && !isListBox ? "sunkenPaneFlat" : "sunkenPane").drawButton(rect, clip, background);
}

recti Skin::draw3DWindowBackground(IGUIElement* element, bool drawTitleBar, SColor titleBarColour,
                                   const recti& rect, const recti* clip, recti* checkClientArea) {
  // A caller that passes `checkClientArea` wants to know the room inside the window, so neither
  // shadow nor background may be drawn for it here.
  const bool isOnlyMeasured = checkClientArea != nullptr;
  // A window that covers the screen needs no shadow.
  const bool coversScreen = rect == recti({0, 0}, driver->getScreenSize());
  // The shadow goes first, so that the window's background then covers all of it but the part that
  // sticks out.
  if (!isOnlyMeasured && !coversScreen) drawWindowShadow(rect);
  if (drawTitleBar)
    return IExtendableSkin::draw3DWindowBackground(element, drawTitleBar, titleBarColour, rect, clip,
                                                   checkClientArea);
  const SColor colour = getColor("window");
  if (isOnlyMeasured)
    *checkClientArea = rect;
  else if (coversScreen)
    driver->draw2DRectangle(colour, rect, clip);
  else
    ninePatches.at("windowBg").drawButton(rect, clip, colour);
  // The engine takes the result as the place for the title's text, and without a title bar there
  // is none.
  return recti(0, 0, 0, 0);
}

void Skin::drawWindowShadow(const recti& window) const {
  // `shadowShare` is the share of the picture by which its shadow reaches beyond the window.
  constexpr double cornerShare = 0.4, shadowShare = 0.063477;
  const NinePatch& shadow = ninePatches.at("windowShadow");
  // Dividing the corner's size by its share gives the size of the whole scaled picture. A corner
  // of 40 means a picture of 100, and the shadow reaches 6 pixels beyond the window. `cornerShare`
  // must equal the share given for "windowShadow" in loadNinePatches.
  const s32 offset = s32(shadow.getCorner(window.getSize()) / cornerShare * shadowShare);
  // Only the lower right corner moves, so the shadow shows on the right and below.
  shadow.drawButton(recti(window.UpperLeftCorner, window.LowerRightCorner + offset));
}

void Skin::drawIcon(IGUIElement* element, irr::gui::EGUI_DEFAULT_ICON icon, const position2di position,
                    u32 startTime, u32 currentTime, bool loop, const recti* clip) {
  if (icon != irr::gui::EGDI_CHECK_BOX_CHECKED) {
    IExtendableSkin::drawIcon(element, icon, position, startTime, currentTime, loop, clip);
    return;
  }
  // The drawer isn't given the clip, so the tick is drawn whole or not at all, depending on its
  // position alone.
  if (clip && !isOnOrInside(*clip, position)) return;
  Drawer2D* drawer = getDrawer2D();
  // Clamping keeps the filter from mixing texels of the opposite edge into the tick's rim. The
  // drawer is shared, so repeating is set again afterwards for whatever is drawn next.
  drawer->setTextureWrap(irr::video::ETC_CLAMP, irr::video::ETC_CLAMP);
  drawer->draw(tick, position, dimension2di(tickSize, tickSize), 0, vector2df(0.5f, 0.5f));
  drawer->setTextureWrap(irr::video::ETC_REPEAT, irr::video::ETC_REPEAT);
}

void Skin::draw2DRectangle(IGUIElement*, const SColor& colour, const recti& rect, const recti* clip) {
  ninePatches.at("guiRectangle").drawButton(rect, clip, colour);
}
