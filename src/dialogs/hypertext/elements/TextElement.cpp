/*
 * Breaks a text into lines, keeps them as a mesh and draws that mesh in each frame. layOutForWidth
 * does the costly part: it wraps the text, fills the mesh and computes the place. render only
 * moves the result to the corner, so a new width, style or colour shows only after another layout.
 */
#include "dialogs/hypertext/elements/TextElement.h"

#include <algorithm>
#include <cstdio>

#include "core/text/Strings.h"
#include "dialogs/hypertext/elements/StyledBox.h"
#include "gui/text/FontScale.h"
#include "gui/text/WordWrap.h"

using irr::core::recti;

namespace hypertext {

recti TextElement::layOutForWidth(const Style& wanted, int width) {
  style = wanted;
  // Without a font the element has no height, and render leaves before it touches the mesh.
  if (!style.font) return place = recti(0, 0, width, 0);

  const FontScale size(*style.font, style.scale);
  const int frame = style.hasFrame ? 2 * frameWidth : 0;
  // The frame takes its room from the text. On a width below the frame's the limit is 0, not
  // negative.
  const std::wstring lines =
      makeWordWrappedText(convertUtf8ToWString(text), std::max(0, width - frame), style.font, false, false);
  fillMesh(lines);
  const irr::core::dimension2di needed(style.font->getDimension(lines.c_str()));
  const int taken = std::min(needed.Width + frame, width), height = needed.Height + frame;
  if (!style.isCentred) return place = recti(0, 0, taken, height);
  // A text of 200 in a frame of 6 takes 206, and on a width of 500 lies from 147 to 353.
  return place = recti(width / 2 - taken / 2, 0, width / 2 + taken / 2, height);
}

void TextElement::fillMesh(const std::wstring& lines) {
  constexpr irr::s32 tabSize = 4;
  // Drops the lines of an earlier layout, as the same mesh is filled again.
  mesh.Vertices.set_used(0);
  mesh.Indices.set_used(0);
  style.font->fillMeshBuffer(mesh, lines.c_str(), tabSize, style.isCentred, style.colour, 0, nullptr,
                             style.font->getDefaultMaterialType(), true, true);
  meshSize = style.font->getDimensionWithTabs(lines.c_str(), tabSize, {1, 1});
}

void TextElement::render(const irr::core::vector2di& corner, const recti& clip, const Touch& touch) {
  recti box = place + corner;
  if (!style.font || !box.isRectCollided(clip)) return;
  if (style.hasBackground) driver->draw2DRectangle(chooseBackground(style, box, touch), box, &clip);
  if (style.hasFrame) {
    drawFrame(driver, style, box, clip);
    // Shrinks the box by the room that layOutForWidth added for the frame.
    box = recti(box.UpperLeftCorner + frameWidth, box.LowerRightCorner - frameWidth);
  }
  const FontScale size(*style.font, style.scale);
  style.font->drawFontMeshBuffer(mesh, meshSize, box, style.isCentred, false, &clip);
}

std::string TextElement::toHTML() const {
  if (text.empty()) return "<br>";
  std::string html;
  // Going byte by byte is fine for UTF-8: bytes of longer characters lie above ASCII and never
  // match these cases.
  for (const char byte : text) switch (byte) {
      case '\n':
        html += "<br>";
        break;
      case '"':
        html += "&quot;";
        break;
      case '&':
        html += "&amp;";
        break;
      case '<':
        html += "&lt;";
        break;
      case '>':
        html += "&gt;";
        break;
      default:
        html += byte;
    }
  return html;
}

void TextElement::print(int depth) const {
  std::printf("%sTEXT: %s\n", std::string(depth, '-').c_str(), text.c_str());
}

}  // namespace hypertext
