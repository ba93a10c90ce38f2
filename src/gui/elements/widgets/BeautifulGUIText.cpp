/*
 * Draws a text from a mesh that is kept between frames. layOut fills the mesh and its size for one
 * font and remembers that font; the setters here forget it, so that the next drawing or
 * getMeshBuffer builds the mesh anew. The font is fetched from the skin each time, so a change of
 * font there has the same effect. drawText takes the place as a parameter, which lets
 * BeautifulCheckBox leave room for its square.
 */
#include "gui/elements/widgets/BeautifulGUIText.h"

#include "gui/text/FontScale.h"

using irr::f32;
using irr::core::recti;
using irr::video::SColor;

BeautifulGUIText::BeautifulGUIText(const wchar_t* text, SColor colour, f32 italicGradient,
                                   const irr::core::matrix4* transform, bool centreX, bool centreY,
                                   irr::gui::IGUIEnvironment* environment, f32 recommendedSpace, irr::s32 id,
                                   f32 scale, void* data, irr::gui::IGUIElement* parent,
                                   const recti& rectangle)
    : IAggregatableGUIElement(environment, recommendedSpace, 1, recommendedSpace, 1, false, false, id, data,
                              parent, rectangle),
      colour(colour),
      italicGradient(italicGradient),
      centreX(centreX),
      centreY(centreY),
      scale(scale) {
  setName("BeautifulGUIText");
  // The matrix is copied, so the caller's needn't outlive the constructor.
  if (transform) this->transform = *transform;
  Text = text;
}

void BeautifulGUIText::setText(const wchar_t* text) {
  IAggregatableGUIElement::setText(text);
  font = nullptr;
}

void BeautifulGUIText::setColor(SColor value) {
  colour = value;
  // The colour is built into the mesh, so a new one takes effect only after a new layout.
  font = nullptr;
}

void BeautifulGUIText::setItalicGradient(f32 gradient) {
  italicGradient = gradient;
  font = nullptr;
}

void BeautifulGUIText::setCenter(bool x, bool y) {
  centreX = x;
  centreY = y;
  // centreX goes into the mesh and needs the new layout; centreY is read when drawing.
  font = nullptr;
}

FlexibleFont* BeautifulGUIText::getFont() const {
  // Null when the skin's font is of another kind; then nothing is laid out or drawn.
  return dynamic_cast<FlexibleFont*>(Environment->getSkin()->getFont());
}

const MeshBuffer2D& BeautifulGUIText::getMeshBuffer() {
  // Without a fitting font the mesh is returned as it was last filled.
  layOut(getFont());
  return mesh;
}

void BeautifulGUIText::layOut(FlexibleFont* current) {
  if (!current || current == font) return;
  font = current;
  // Empties the arrays but keeps their memory for the new letters.
  mesh.Vertices.set_used(0);
  mesh.Indices.set_used(0);
  const irr::s32 tabSize = current->getDefaultTabSize();
  // The mesh is built without `scale`, which comes in at drawing.
  current->fillMeshBuffer(mesh, getText(), tabSize, centreX, colour, italicGradient,
                          transform ? &*transform : nullptr, current->getDefaultMaterialType(), true, true);
  // The size is that of the font's lines, not of the letters' outlines, so that neighbouring texts stand on
  // one line.
  size = transform ? get2DDimensionFromMeshBuffer(mesh)
                   : current->getDimensionWithTabs(getText(), tabSize, {1, 1});
}

void BeautifulGUIText::drawBackground() { drawText(AbsoluteRect); }

void BeautifulGUIText::drawText(const recti& place) {
  FlexibleFont* current = getFont();
  if (!current) return;
  layOut(current);
  // Made after layOut, which measures at a scale of 1, and kept alive until the mesh is drawn.
  const FontScale scaled(*current, scale);
  current->drawFontMeshBuffer(mesh, size, place, centreX, centreY, &AbsoluteClippingRect);
}
