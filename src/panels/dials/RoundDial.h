#pragma once

#include <optional>
#include <string>

#include "engine/Engine.h"
#include "gui/draw/SparsePicture.h"
#include "panels/IPanel.h"

class IPanelContext;

// How a picture lies on a dial. With these defaults it covers the face, and a needle points to 12 o'clock.
struct DialLayer {
  irr::f32 angle = 0;                // degrees, counter-clockwise
  irr::core::vector2df shift{0, 0};  // right and down, as shares of the square's side
  irr::f32 size = 1;                 // as a share of the face's size
  irr::video::SColor tint{0xFFFFFFFF};
};

// A round instrument in the largest square that its panel has room for. Each dial tells in drawDial what it
// shows.
//
// When neither SensorManager::getData nor the dial's own fallbacks give data, the dial leaves out all that
// moves and calls drawNoData.
class RoundDial : public IPanel {
 public:
  void render(irr::core::recti viewport) final;
  void OnPageChange() override;

 protected:
  // The face's side, as a share of the square's.
  static constexpr irr::f32 faceShare = 512.0f / 610;

  explicit RoundDial(IPanelContext* context);
  // The picture of a layer, such as "media/alt_100.png".
  SparsePicture loadPicture(const std::string& path) const;

  // Draws the dial from the lowest layer up, with the functions below.
  virtual void drawDial() = 0;

  void drawLayer(SparsePicture& picture, const DialLayer& layer = {}) const;
  // A picture of the whole square: the dial with its surroundings.
  void drawFullLayer(SparsePicture& picture, irr::video::SColor tint = 0xFFFFFFFF) const;
  // The ring round every dial.
  void drawBezel() { drawFullLayer(bezel); }
  // Hides what lies round the face behind the background's colour.
  void drawSurroundings() { drawFullLayer(surroundings, background); }
  // A blank face, for a dial that has no picture of its own, or whose moving face can't be drawn without
  // data.
  void drawEmptyFace() { drawLayer(emptyFace); }
  // Draws with the skin's font. `place` is the text's centre, right and down from the square's corner, as
  // shares of its side.
  void drawText(const std::wstring& text, irr::core::vector2df place,
                irr::video::SColor colour = 0xFFFFFFFF) const;
  // Like drawText, with smaller letters where the text would be wider than `width`, a share of the square's
  // side.
  void drawTextWithin(irr::f32 width, const std::wstring& text, irr::core::vector2df place,
                      irr::video::SColor colour = 0xFFFFFFFF) const;
  void drawNoData(irr::core::vector2df place = {0.5f, 0.5f}) const { drawText(L"n/A", place); }

  // Converts shares of the square's side to a point on the screen.
  irr::core::vector2df getPlace(const irr::core::vector2df& shares) const;
  // Where the dial was last drawn; empty after the page has been turned.
  const irr::core::recti& getPanel() const { return panel; }
  const irr::core::recti& getSquare() const { return square; }

  // Sets the background and the outline of a dial that lies over other panels. With null it is an ordinary
  // dial again. Only dials that support this make the function public.
  void setStyle(irr::video::SColor background, const irr::video::SColor* outline);
  bool isOverlay() const { return outline.has_value(); }

  IPanelContext& context;

 private:
  void drawOutline() const;

  SparsePicture bezel, surroundings, emptyFace;
  irr::core::recti panel, square;
  irr::video::SColor background;
  std::optional<irr::video::SColor> outline;
};
