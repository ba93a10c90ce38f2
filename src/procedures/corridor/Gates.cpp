/*
 * Places gates at even distances along a course, starting from the aircraft and going both ways.
 * The course becomes straight pieces in metres, with the aircraft's position as the origin and the
 * altitude as Y. The piece nearest over ground tells how far the aircraft has come. Gates are
 * added outwards from there, so that the limits cut off the farthest ones.
 */
#include "procedures/corridor/Gates.h"

#include "core/math/Angles.h"
#include "core/math/Geodesy.h"
#include "procedures/ProcedureSettings.h"

using irr::core::vector3df;

namespace {

// A straight part of the course, between two of its points.
struct Piece {
  float getLength() const { return from.position.getDistanceFrom(to.position); }
  Gate getGate(float metres) const {
    const float share = getLength() > 0 ? metres / getLength() : 0;
    // The direction turns the shorter way: halfway from 350 to 10 degrees the difference is 20 and
    // not -340, which gives 0 and not 180.
    return {from.position + (to.position - from.position) * share,
            float(Angle0to360(from.direction + share * Angle180(to.direction - from.direction))),
            from.highlight || to.highlight};
  }
  vector3df getClosestPoint(const vector3df& point) const {
    // A steep piece may have no length once its heights are dropped, and the line has no direction
    // to project on then.
    if (getLength() == 0) return from.position;
    return irr::core::line3df(from.position, to.position).getClosestPoint(point);
  }
  float getDistanceOverGround() const {
    Piece flat = *this;
    // Heights are left out, so an aircraft far above or below the course still finds the piece
    // under or over it. The empty point is the origin, where the aircraft is.
    flat.from.position.Y = flat.to.position.Y = 0;
    return flat.getClosestPoint({}).getLength();
  }

  Gate from, to;
};

std::vector<Piece> getPieces(const CourseList& course, const ChartPosition& origin) {
  const auto place = [&](const CourseElement& point) {
    return Gate{toLocalFrameFloat(origin, point.position, float(point.altitudeMetres)),
                float(point.direction), point.highlight};
  };
  constexpr float shortestMetres = 0.0001f;
  std::vector<Piece> pieces;
  // Points that coincide give no piece. A course with fewer than two distinct points thus yields
  // an empty list.
  for (std::size_t i = 1; i < course.size(); ++i)
    if (const Piece piece{place(course[i - 1]), place(course[i])}; piece.getLength() > shortestMetres)
      pieces.push_back(piece);
  return pieces;
}

// The piece's end gets no gate here, because the next piece begins with one.
void addGates(std::vector<Gate>& gates, std::size_t most, const Piece& piece, int first, float spacing) {
  // A piece of 2000 metres with a spacing of 800 gets gates at 0, 800 and 1600 if `first` is 0.
  // The count starts anew on each piece.
  for (int i = first; i * spacing < piece.getLength() && gates.size() < most; ++i)
    gates.push_back(piece.getGate(i * spacing));
}

}  // namespace

irr::core::matrix4 Gate::getTransform(const vector3df& size) const {
  // The right-hand matrix works first: the model is scaled along its own axes, then turned, then
  // moved.
  return irr::core::matrix4().setRotationDegrees({0, direction, 0}).setTranslation(position) *
         irr::core::matrix4().setScale(size);
}

Gates placeGates(const CourseList& course, const ChartPosition& aircraft, double altitudeMetres,
                 const GateRules& rules) {
  const std::vector<Piece> pieces = getPieces(course, aircraft);
  if (pieces.empty()) return {};
  const auto nearest = std::ranges::min_element(pieces, {}, &Piece::getDistanceOverGround);
  const float spacing = rules.spacingMetres;
  const float flown =
      nearest->getClosestPoint({0, float(altitudeMetres), 0}).getDistanceFrom(nearest->from.position);
  // With 1900 metres flown and a spacing of 800 this is 2, so the next gate ahead stands at 2400
  // and the nearest behind at 1600.
  const int passed = int(flown / spacing);

  Gates gates;
  for (auto piece = nearest; piece != pieces.end(); ++piece)
    addGates(gates.ahead, rules.mostAhead, *piece, piece == nearest ? passed + 1 : 0, spacing);
  // addGates leaves out the end of a piece, and after the last one no other piece begins there.
  // The course's end therefore gets its own gate if there is room.
  if (gates.ahead.size() < rules.mostAhead)
    gates.ahead.push_back(pieces.back().getGate(pieces.back().getLength()));

  for (int i = passed; i >= 0 && gates.behind.size() < rules.mostBehind; --i)
    gates.behind.push_back(nearest->getGate(i * spacing));
  // Walks back from the piece before the nearest one. Its ends are swapped so that distances count
  // from the aircraft's side, while each end keeps its direction and the gates still face along
  // the course.
  for (auto piece = std::make_reverse_iterator(nearest); piece != pieces.rend(); ++piece)
    addGates(gates.behind, rules.mostBehind, {piece->to, piece->from}, 0, spacing);
  return gates;
}

vector3df getGateSize(const ProcedureSettings& settings) {
  constexpr float uncheckedMetres = 33, depth = 66;
  // The tolerance applies to either side and is doubled: 15.24 metres give an opening of 30.48. A
  // side that isn't checked has a fixed size. CourseCorridor compares this size with its mesh, so
  // a changed setting leads to a new one.
  return {settings.checkCourse ? float(2 * settings.positionToleranceMetres) : uncheckedMetres,
          settings.checkAltitude ? float(2 * settings.altitudeToleranceMetres) : uncheckedMetres, depth};
}
