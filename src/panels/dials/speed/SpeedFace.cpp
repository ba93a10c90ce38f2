/*
 * Builds ticks, coloured ranges and labels once, in the constructor, as three meshes around the
 * dial's centre, which draw then scales to the size it is given. Ticks and ranges are in units of
 * the radius. Labels are in the font's texels and need radiusInTexels, which placeLabels sets, to
 * come out at the same size. Without a font the labels are left out, in building as in drawing.
 */
#include "panels/dials/speed/SpeedFace.h"

#include <cmath>

#include "core/math/Angles.h"
#include "core/text/Strings.h"
#include "gui/EngineHelpers.h"
#include "gui/text/FlexibleFont.h"
#include "panels/IPanelContext.h"
#include "panels/dials/speed/SpeedScale.h"

using irr::f32;
using irr::core::rectf;
using irr::core::vector2df;
using irr::video::SColor;

namespace {

const SColor white(0xFFFFFFFF), red(0xFFC80028), blue(0xFF0080FF), green(0xFF007D32), yellow(0xFFFFE11F);
constexpr f32 longTick = 0.75f, shortTick = 0.85f;  // where the ticks begin, as a share of the radius

// The direction from the centre to the rim, for an angle clockwise from 12 o'clock.
vector2df getDirection(double angle) {
  const double radians = angle / degreesPerRadian;
  // Down is positive on the screen, hence the minus: 0 degrees give (0, -1), straight up, and 90
  // give (1, 0).
  return vector2df(std::sin(radians), -std::cos(radians));
}

// Visits the same speeds as addTicks and keeps those whose distance from the lowest is a multiple
// of labelStep units. A lowest speed of 40, a step of 10 and a labelStep of 20 give 40, 60, 80 and
// so on. The step must be at least 10 and labelStep not 0, because unit and labelStep are
// divisors.
std::vector<int> listLabelledSpeeds(const SpeedScale& scale, int labelStep) {
  const int unit = scale.getStep() / 10;
  std::vector<int> speeds;
  for (int speed = scale.getLowest(); speed <= scale.getHighest(); speed += scale.getStep() / 2)
    if ((speed - scale.getLowest()) / unit % labelStep == 0) speeds.push_back(speed);
  return speeds;
}

}  // namespace

SpeedFace::SpeedFace(IPanelContext* context, const SpeedScale& scale, int labelStep)
    : drawer(*context->getDrawer()), font(context->getFlexibleFont()) {
  // The materials must be set before addRanges runs, since addRange copies that of ranges.
  for (MeshBuffer2D* mesh : {&ticks, &ranges})
    set2DMaterialParams(mesh->Material, irr::video::ETC_CLAMP_TO_EDGE, irr::video::ETC_CLAMP_TO_EDGE,
                        drawer.getMaterialType());
  ticks.Material.setTexture(0, getPictureTexture(*context, "media/roundline.png"));
  addTicks(scale);
  addRanges(scale);
  if (font) addLabels(scale, labelStep);
}

void SpeedFace::draw(const vector2df& centre, f32 radius) {
  const vector2df origin(0, 0), scale(radius, radius);
  drawer.draw2DMeshBuffer(&ticks, centre, scale, 0, origin);
  drawer.draw2DMeshBuffer(&ranges, centre, scale, 0, origin);
  if (!font) return;
  // The corners are cut to whole pixels. The centre is therefore passed relative to the corner,
  // which keeps its fraction: a centre of 100.5 and a radius of 50 give corner 50 and offset 50.5.
  const irr::core::recti square(centre.X - radius, centre.Y - radius, centre.X + radius, centre.Y + radius);
  const vector2df corner(square.UpperLeftCorner.X, square.UpperLeftCorner.Y);
  font->drawFontMeshBuffer(labels, square, font->getDefaultSmoothingFactor(), font->getDefaultEdgeLevel(), 0,
                           SColor(0), nullptr, centre - corner, scale / radiusInTexels, 0, origin);
}

// ---- ticks ----

void SpeedFace::addTicks(const SpeedScale& scale) {
  const AircraftSpeeds& limits = scale.getLimits();
  const int step = scale.getStep();
  for (int speed = scale.getLowest(); speed <= scale.getHighest(); speed += step / 2)
    if (speed != limits.Vne && speed != limits.Vsse)
      addTick(scale.getAngle(speed), speed % step == 0 ? longTick : shortTick, white);
  // A limit of 0 or less counts as missing, such as a Vsse of -1. The loop above leaves both
  // limits out, so that no white tick lies under a coloured one.
  if (limits.Vne > 0) addTick(scale.getAngle(limits.Vne), longTick, red);
  if (limits.Vsse > 0) addTick(scale.getAngle(limits.Vsse), longTick, blue);
}

void SpeedFace::addTick(double angle, f32 innerRadius, SColor colour) {
  constexpr f32 outerRadius = 0.95f, pictureWidth = 27 / 128.0f;
  constexpr f32 used = 0.25f;  // share of the picture's width that holds the stroke
  const vector2df ahead = getDirection(angle), across = getDirection(angle + 90) * pictureWidth;
  const irr::u16 first = ticks.Vertices.size();
  // The corners go from the inner radius to the outer, and at both from the counter-clockwise side
  // to the clockwise one. Corners 1 and 2 are thus the diagonal that the two triangles share.
  for (const f32 radius : {innerRadius, outerRadius})
    for (const f32 side : {-used / 2, used / 2}) {
      const vector2df corner = ahead * radius + across * side;
      ticks.Vertices.push_back(flatVertex(corner.X, corner.Y, colour, vector2df(0.5f, 0.5f + side)));
    }
  for (const int corner : {0, 1, 2, 2, 1, 3}) ticks.Indices.push_back(first + corner);
}

// ---- ranges ----

void SpeedFace::addRanges(const SpeedScale& scale) {
  constexpr f32 wide = 30 / 256.0f, narrow = wide / 2;
  const AircraftSpeeds& limits = scale.getLimits();
  const auto add = [&](int from, int to, f32 width, SColor colour) {
    if (from < to) addRange(scale.getAngle(from), scale.getAngle(to), width, colour);
  };
  // White comes first and is twice as wide, so its inner half stays visible where green lies over
  // it.
  add(limits.Vso, limits.Vfe, wide, white);
  add(limits.Vs, limits.Vno, narrow, green);
  add(limits.Vno, limits.Vne, narrow, yellow);
}

void SpeedFace::addRange(double startAngle, double endAngle, f32 width, SColor colour) {
  constexpr f32 rim = 1.015f;     // the outer edge lies under the bezel
  constexpr f32 softEdge = 0.1f;  // of the width
  constexpr f32 angularStep = 5, quarter = 90;
  MeshBuffer2D arc;
  arc.Material = ranges.Material;
  // The width counts from radius 1, and the part beyond that is extra, so the inner edge lies at 1
  // - width: about 0.883 for a wide range.
  drawer.fillArcMeshBuffer(&arc, nullptr, vector2df(0, 0), rim, startAngle + quarter, endAngle + quarter,
                           angularStep, colour, width + rim - 1, 0, 1, true, softEdge);
  ranges.Material = arc.Material;
  ranges.append(arc.getVertices(), arc.getVertexCount(), arc.getIndices(), arc.getIndexCount());
}

// ---- labels ----

// If not all labels fit, smaller letters are tried first. If even those don't help, the letters keep their
// usual size and some labels are left out.
void SpeedFace::addLabels(const SpeedScale& scale, int labelStep) {
  constexpr irr::u32 usualLetter = 26, smallestLetter = 21;
  const std::vector<int> speeds = listLabelledSpeeds(scale, labelStep);
  // The loop ends at the largest size where every label fits, or at 20 if none from 26 to 21 will
  // do.
  irr::u32 letter = usualLetter;
  while (letter >= smallestLetter && placeLabels(scale, speeds, letter).size() < speeds.size()) --letter;
  // This must be the last call of placeLabels, as the places and radiusInTexels have to belong to
  // the same letter size.
  for (const Label& label : placeLabels(scale, speeds, letter >= smallestLetter ? letter : usualLetter))
    addLabel(label.text, label.place);
}

std::vector<SpeedFace::Label> SpeedFace::placeLabels(const SpeedScale& scale, const std::vector<int>& speeds,
                                                     irr::u32 letter) {
  constexpr irr::u32 radius = 128;
  // A font scale of 0.5 makes the radius 256 texels. Smaller letters lengthen it, which leaves
  // more room between labels.
  radiusInTexels = radius / font->calculateOptimalScale(L"O", {letter, letter}, -1);
  std::vector<Label> placed;
  for (const int speed : speeds) {
    const std::wstring text = convertToWString(speed);
    const rectf place = getLabelPlace(text, scale.getAngle(speed));
    // Compares with the last label kept, not the last speed: if 60 is dropped, 80 is tested
    // against 40.
    if (placed.empty() || !place.isRectCollided(placed.back().place)) placed.push_back({text, place});
  }
  return placed;
}

// The label's place just inside the ticks, whatever the text's shape.
rectf SpeedFace::getLabelPlace(const std::wstring& text, double angle) const {
  const irr::core::dimension2df size(
      font->getDimensionWithTabs(text.c_str(), font->getDefaultTabSize(), {1, 1}));
  const vector2df half(size.Width / 2, size.Height / 2);
  // No corner is farther from the label's centre than half the diagonal. With a radius of 256
  // texels and a label of 60 by 80, the centre lies 192 - 50 = 142 from the dial's.
  const vector2df centre = getDirection(angle) * (longTick * radiusInTexels - half.getLength());
  return rectf(centre - half, centre + half);
}

void SpeedFace::addLabel(const std::wstring& text, const rectf& place) {
  irr::core::matrix4 shift;
  shift.setTranslation({place.UpperLeftCorner.X, place.UpperLeftCorner.Y, 0});
  font->fillMeshBuffer(labels, text.c_str(), font->getDefaultTabSize(), false, white, 0, &shift,
                       font->getDefaultMaterialType(), true, true);
}
