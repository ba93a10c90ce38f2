/*
 * Turns a finger's way across a panel into a new place for it. The constructor decides from the
 * first touch which edges move; `follow` then computes each place afresh from the starting one, so
 * the limits of earlier moves leave no trace.
 */
#include "panels/setup/PanelGrip.h"

#include <algorithm>

PanelPlace getMiddle(const PanelPlace& place, double share) {
  const ScreenPoint centre = place.getCenter(),
                    half(place.getWidth() * share / 2, place.getHeight() * share / 2);
  return {centre - half, centre + half};
}

PanelGrip::PanelGrip(const PanelPlace& panel, const ScreenPoint& finger)
    : start(panel), startOfFinger(finger), isInCentre(getMiddle(panel, centreShare).isPointInside(finger)) {
  const PanelPlace middle = getMiddle(panel, middleShare);
  // Chooses at most one edge per axis. With edges at 100 and 300 the first moves for a finger up
  // to 150, the second from 250 on.
  const auto choose = [](double place, double first, double second) {
    return Ends{place <= first, place > first && place >= second};
  };
  x = choose(finger.X, middle.UpperLeftCorner.X, middle.LowerRightCorner.X);
  y = choose(finger.Y, middle.UpperLeftCorner.Y, middle.LowerRightCorner.Y);
  const bool isInMiddle = !x.first && !x.second && !y.first && !y.second;
  // With no edge chosen nothing would move; both edges of both axes stand for the whole panel.
  if (isInMiddle) x = y = {true, true};
}

PanelPlace PanelGrip::follow(const ScreenPoint& finger, double smallest, const PanelPlace& page) {
  isInCentre = isInCentre && getMiddle(start, centreShare).isPointInside(finger);
  if (isInCentre) return start;

  PanelPlace place = start;
  const auto drag = [smallest](Ends moving, double& first, double& second, double way) {
    const double oldFirst = first, oldSecond = second;
    if (moving.first) first += way;
    if (moving.second) second += way;
    if (moving.first && moving.second) return;
    // With edges at 100 and 300 and `smallest` 30, the first edge stops at 270. If they are only
    // 10 apart, it can't move inwards at all.
    if (moving.first) first = std::min(first, std::max(oldFirst, oldSecond - smallest));
    if (moving.second) second = std::max(second, std::min(oldSecond, oldFirst + smallest));
  };
  ScreenPoint way = finger - startOfFinger;
  const ScreenPoint roomBefore = page.UpperLeftCorner - start.UpperLeftCorner,
                    roomBehind = page.LowerRightCorner - start.LowerRightCorner;
  // Only moving edges are held to the page. For a panel 40 pixels from its left edge, a way of -60
  // becomes -40.
  if (x.first) way.X = std::max(way.X, roomBefore.X);
  if (y.first) way.Y = std::max(way.Y, roomBefore.Y);
  if (x.second) way.X = std::min(way.X, roomBehind.X);
  if (y.second) way.Y = std::min(way.Y, roomBehind.Y);
  drag(x, place.UpperLeftCorner.X, place.LowerRightCorner.X, way.X);
  drag(y, place.UpperLeftCorner.Y, place.LowerRightCorner.Y, way.Y);
  return place;
}
