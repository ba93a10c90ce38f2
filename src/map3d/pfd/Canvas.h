#pragma once

#include <array>
#include <map>
#include <string>

#include "engine/Engine.h"

class NinePatch;
class Drawer2D;
class FlexibleFont;
class ICommonAppContext;

inline irr::core::recti boxAround(const irr::core::vector2di& centre, const irr::core::dimension2di& size) {
  return {centre - irr::core::vector2di(size.Width / 2, size.Height / 2), size};
}

// The 2D drawing of a 3D view. Pixels count from the corner of the view's panel, which must be the driver's
// viewport, so that nothing is drawn beyond it.
class Canvas {
 public:
  enum Plate { FRAME, POINTER_BOX, ROUND_BOX, LABEL };
  enum Direction { RIGHT = 0, UP = 90, LEFT = 180, DOWN = 270 };
  static constexpr irr::u32 white = 0xFFFFFFFF, black = 0xFF000000, frameGrey = 0xFF808080,
                            lightGrey = 0xFFC0C0C0, symbolGrey = 0xFFDCDCDC, caution = 0xFFFFB000;
  // Text sizes, relative to the usual one.
  static constexpr float small = 0.72f, large = 1.4f;
  static constexpr int textMargin = 2;  // pixels that a text leaves free at each side of its box

  explicit Canvas(ICommonAppContext& context);
  // Must be called at the start of a frame.
  void setPanel(const irr::core::recti& onScreen);

  irr::core::dimension2di getSize() const { return panel.getSize(); }
  int getScreenHeight() const;
  float getScreenScale() const;  // the side of a square with the screen's area
  int getTextHeight() const { return textHeight; }
  irr::core::dimension2di measure(const std::wstring& text, float size = 1) const;
  // The size of the text with its margins.
  irr::core::dimension2di measureBox(const std::wstring& text, float size = 1) const;

  // Draws the text in the middle of the box, with smaller letters if it wouldn't fit.
  void drawText(const std::wstring& text, const irr::core::recti& box, irr::video::SColor colour,
                float size = 1);
  // Draws white letters with a dark border, readable on any part of the scene.
  void drawBareText(const std::wstring& text, const irr::core::vector2di& centre);
  void drawPlate(Plate plate, const irr::core::recti& box, irr::video::SColor colour);
  // Draws black letters on a light strip.
  void drawCaption(const std::wstring& text, const irr::core::recti& box);
  // Draws `figure` in black, with a small caption above it in the same box.
  void drawFigure(const std::wstring& caption, const std::wstring& figure, const irr::core::recti& box);

  void drawLine(const irr::core::vector2df& from, const irr::core::vector2df& to, float width,
                irr::video::SColor colour);
  void drawLineWithKeyline(const irr::core::vector2df& from, const irr::core::vector2df& to, float width,
                           irr::video::SColor colour);
  // A mark of a scale; `weight` times as thick as the usual one.
  void drawTick(const irr::core::vector2df& from, const irr::core::vector2df& to,
                irr::video::SColor colour = white, float weight = 1);
  // A triangle that fills the box.
  void drawPointer(const irr::core::recti& box, Direction direction, irr::video::SColor colour);

  // Draws media/NAME.png, turned counter-clockwise about the middle of its lower edge.
  void drawPicture(const std::string& name, const irr::core::recti& box, irr::video::SColor colour = white,
                   float degrees = 0);
  // The picture's width divided by its height; 1 if it is missing.
  float getShape(const std::string& name);

 private:
  irr::video::ITexture* getPicture(const std::string& name);
  void draw(const std::string& name, const irr::core::vector2df& place, const irr::core::dimension2df& size,
            float degrees, const irr::core::vector2df& pivot, irr::video::SColor colour);
  void drawStrip(const std::string& name, const irr::core::vector2df& from, const irr::core::vector2df& to,
                 float width, irr::video::SColor colour);

  ICommonAppContext& context;
  Drawer2D& drawer;
  std::array<const NinePatch*, 4> plates;
  std::map<std::string, irr::video::ITexture*> pictures;  // each is loaded when it is first needed
  irr::core::recti panel;
  FlexibleFont* font = nullptr;
  int textHeight = 0;
};
