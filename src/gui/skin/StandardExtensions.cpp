/*
 * Registers one skin extension for each element id from 0 to 11, by which an element chooses how
 * it is drawn. Panes come from a table, scroll bars are either plain or framed with button
 * pictures, and id 8 is a mere outline. The ids are a contract with the forms, so changing one
 * alters the look of the elements that carry it.
 */
#include "gui/skin/StandardExtensions.h"

#include "gui/elements/scrolling/ScrollBarImageSkinExtension.h"
#include "gui/skin/OutlineSkinExtension.h"

using irr::video::ITexture;
using irr::video::SColor;

namespace {

using GetPicture = std::function<ITexture*(const std::string& path)>;

// The skin takes over the extension, so callers pass a fresh `new` and must not delete it.
void add(IExtendableSkin& skin, unsigned id, ISkinExtension* extension) {
  skin.registerExtension(std::unique_ptr<ISkinExtension>(extension), id);
}

void addPanes(IExtendableSkin& skin, const GetPicture& getPicture) {
  struct Pane {
    unsigned id;
    bool highlight;
    // Without a picture no pane is drawn, though a background colour may still be given.
    ITexture* picture = nullptr;
    std::optional<SColor> background = std::nullopt;
  };
  ITexture* const well = getPicture("media/sunkenPaneBgAlpha.png");
  const Pane panes[] = {
      {2, true, well},
      {3, false, well},
      {noPane, false},
      {5, true},
      {6, true, nullptr, SColor(0xFF2B4055)},
      {7, true, nullptr, SColor(0xFF1D2C39)},
      {9, false, getPicture("media/sunkenPaneBg.png")},
  };
  for (const Pane& pane : panes) {
    // Derived from the picture, so the two can't disagree: id 3 draws its pane without a
    // highlight, id 5 has a highlight alone, and noPane has neither.
    const bool drawPane = pane.picture != nullptr;
    add(skin, pane.id,
        new AggregateSkinExtension(&skin, pane.highlight, drawPane, pane.picture, pane.background, false));
  }
}

void addScrollBars(IExtendableSkin& skin, const GetPicture& getPicture) {
  constexpr float screenFraction = 0.1f, trackFraction = 0.3f;  // of the thumb's length
  const SColor white(0xFFFFFFFF), grey(0xFF606060), darkGrey(0xFF2C303E);
  add(skin, 1, new ScrollBarSkinExtension(&skin, {white, SColor(0xFFC4C6C9)}, screenFraction, trackFraction));

  ITexture* const raised = getPicture("media/button_normal.png");
  ITexture* const sunken = getPicture("media/button_normal_pressed.png");
  const auto addFramed = [&](unsigned id, const ScrollBarSkinExtension::Colours& colours) {
    // The length and the corner shares are the same for both framed bars, which differ in nothing
    // but their id and colours.
    constexpr float thumbLength = 0.09f, cornerOfPicture = 0.33f, cornerOfScreen = 0.01f, widening = 0;
    add(skin, id,
        new ScrollBarImageSkinExtension(&skin, colours, thumbLength, trackFraction, skin.getDrawer2D(),
                                        cornerOfPicture, cornerOfScreen, widening, raised, sunken));
  };
  addFramed(darkScrollBar, {grey, darkGrey});
  addFramed(11, {white, white});
}

}  // namespace

void addStandardExtensions(IExtendableSkin& skin, const GetPicture& getPicture) {
  add(skin, 0, new IAggregatableSkinExtension(&skin, true, false));
  addPanes(skin, getPicture);
  add(skin, 8, new OutlineSkinExtension(&skin));
  addScrollBars(skin, getPicture);
}
