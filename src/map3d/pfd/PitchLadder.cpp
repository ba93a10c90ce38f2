/*
 * Projects lines of equal pitch through the camera and keeps those that find room on the canvas.
 * The constructor works out the geometry and claims places for the numbers, and `draw` later
 * paints the stored lines and figures. Rungs are taken from the lowest angle upward, so a number
 * placed earlier can push out a later rung. Lines are cut only when drawn, because other texts may
 * claim room in between.
 */
#include "map3d/pfd/PitchLadder.h"

#include <algorithm>
#include <cmath>

#include "core/math/Angles.h"
#include "map3d/pfd/Pfd.h"
#include "map3d/scene/Camera.h"

using irr::core::vector2df;
using irr::core::vector3df;

namespace {

struct Rung {
  FreeRoom::Line getLine(float reach) const {
    return {middle - rightward * reach, middle + rightward * reach};
  }

  vector2df middle, rightward;  // `rightward` has length 1
};

// Finds the rung for that angle above the horizon, straight ahead of the nose. None if it isn't in front of
// the camera.
std::optional<Rung> findRung(const Camera& camera, double pitchDegrees) {
  const Matrix3x3::Vector ahead = camera.getAttitude().getForwardVector();
  const Matrix3x3 turn =
      createYawMatrix(std::atan2(ahead.X, ahead.Z)) * createPitchMatrix(-pitchDegrees / degreesPerRadian);
  const std::optional<vector2df> middle = camera.projectDirection(turn * vector3df(0, 0, 1));
  // A second point a little to the side gives the rung's slope on the screen, so the rungs follow
  // the roll.
  const std::optional<vector2df> beside = camera.projectDirection(turn * vector3df(0.1f, 0, 1));
  if (!middle || !beside) return std::nullopt;
  return Rung{*middle, (*beside - *middle).normalize()};
}

// Rungs must be at least a line of text apart, or they would look like a grid.
int getStepDegrees(const Canvas& canvas, const Camera& camera) {
  constexpr int finest = 5;
  const double pixels = camera.getFocalLength() * std::tan(finest / degreesPerRadian);
  return pixels < canvas.getTextHeight() ? 2 * finest : finest;
}

irr::core::vector2di toPixel(const vector2df& point) { return {int(point.X), int(point.Y)}; }

}  // namespace

PitchLadder::PitchLadder(const Pfd& pfd, const Camera& camera, FreeRoom& room) {
  const Canvas& canvas = pfd.canvas;
  // The half-length is the canvas diagonal, so the level line crosses the whole canvas at any roll
  // if its middle is on it.
  if (const std::optional<Rung> level = findRung(camera, 0))
    lines.push_back(level->getLine(float(std::hypot(canvas.getSize().Width, canvas.getSize().Height))));

  const int step = getStepDegrees(canvas, camera);
  // The outermost rungs stay one step from the vertical: -85 to 85 in steps of 5, -80 to 80 in
  // steps of 10.
  for (int degrees = step - 90; degrees < 90; degrees += step) {
    const std::optional<Rung> rung = findRung(camera, degrees);
    if (degrees == 0 || !rung || !room.isFree(boxAround(toPixel(rung->middle), {2, 2}))) continue;
    const bool hasFigure = degrees % (2 * step) == 0;
    const float reach = pfd.getSymbolSize() / (hasFigure ? 4.0f : 8.0f);
    if (!room.isClear(rung->getLine(reach))) continue;
    lines.push_back(rung->getLine(reach));
    if (!hasFigure) continue;
    const std::wstring text = std::to_wstring(std::abs(degrees)) + L'\u00B0';
    const irr::core::dimension2di size = canvas.measure(text);
    // The number's centre lies 0.65 of its width past the end, which leaves 0.15 of the width free
    // beside a level rung.
    const irr::core::vector2di centre = toPixel(rung->getLine(reach + 0.65f * size.Width).end);
    if (room.placeText({boxAround(centre, size)})) figures.push_back({text, centre});
  }
}

void PitchLadder::draw(Canvas& canvas, const FreeRoom& room) const {
  const float width = std::max(2.0f, std::trunc(0.004f * canvas.getSize().Height));
  for (const FreeRoom::Line& line : lines)
    for (const FreeRoom::Line& piece : room.interrupt(line))
      canvas.drawLineWithKeyline(piece.start, piece.end, width, Canvas::symbolGrey);
  for (const Figure& figure : figures) canvas.drawBareText(figure.text, figure.centre);
}
