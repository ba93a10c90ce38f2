/*
 * Declares an element that turns its text into a mesh at layout and keeps that for drawing.
 */
#pragma once

#include "dialogs/hypertext/elements/IDocElement.h"
#include "gui/draw/MeshBuffer2D.h"

namespace hypertext {

// A text in UTF-8, broken into lines that fit the width.
class TextElement : public IDocElement {
 public:
  TextElement(irr::video::IVideoDriver* driver, std::string text) : driver(driver), text(std::move(text)) {}

  irr::core::recti layOutForWidth(const Style& style, int width) override;
  void render(const irr::core::vector2di& corner, const irr::core::recti& clip, const Touch& touch) override;
  std::string toHTML() const override;
  void print(int depth) const override;

 private:
  // Needs the style with a font to be set first, since it takes font, colour and alignment from
  // there.
  void fillMesh(const std::wstring& lines);

  irr::video::IVideoDriver* driver;
  std::string text;
  Style style;
  irr::core::recti place;
  MeshBuffer2D mesh;
  // Size of the mesh's text, measured with the same tab size that fillMesh used.
  irr::core::dimension2du meshSize;
};

}  // namespace hypertext
