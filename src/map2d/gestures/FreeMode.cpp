/*
 * Turns finger input into movements of a map that has left the aircraft. A press starts a pan, and
 * its release becomes either a tap, which may start a `shift` to the tapped point, or a `glide` at
 * the finger's last speed. `update` must then be called repeatedly, since it moves the map along
 * and calls `follow` after five idle seconds.
 */
#include "map2d/gestures/FreeMode.h"

#include <algorithm>

using irr::core::vector2df;

void FreeMode::press(const vector2df& point, double now) {
  if (view.getMode() == MapView::TRACK_UP) return;
  // The first tap only shows the buttons, and a tap on a gliding map only stops it.
  doesTapCentre = view.isFree() && !glide;
  endPan();
  glide.reset();
  shift.reset();
  view.setMode(MapView::PANNING);
  pressed = sampled = {point, now};
  speed = vector2df();
  keepAlive(now);
}

void FreeMode::move(const vector2df& point, double now) {
  view.setPan(point - pressed.point);
  sampleSpeed(point, now);
}

void FreeMode::release(const vector2df& point, double now) {
  if (isTap(point, now)) {
    // A tap may wobble by a few pixels, and this takes that movement back.
    view.setPan({0, 0});
    endPan();
    const vector2df centre = view.toPanel(view.getProjection().centre);
    if (doesTapCentre) shift = Shift{view.getOffset(), view.getOffset() + view.toOffset(centre - point), now};
  } else {
    move(point, now);
    endPan();
    // The glide counts from the last speed sample, not from `now`, so the time since then isn't
    // lost.
    glide = Glide{view.getOffset(), speed, sampled.time};
    updateGlide(now);
  }
}

void FreeMode::endPan() {
  view.settle();
  if (view.getMode() == MapView::PANNING) view.setMode(MapView::FREE);
}

bool FreeMode::isTap(const vector2df& point, double now) const {
  constexpr double farthestShare = 0.015, longestSeconds = 1;
  // On a panel 800 high a tap may move by up to 12 pixels.
  return point.getDistanceFrom(pressed.point) <= farthestShare * view.getPanel().getHeight() &&
         now - pressed.time < longestSeconds;
}

// All events of a frame arrive at almost the same time, so the speed can't be measured between them.
void FreeMode::sampleSpeed(const vector2df& point, double now) {
  constexpr double shortestSeconds = 0.01;
  // A release 1 ms after the last move keeps the speed measured before, instead of dividing by a
  // tiny time.
  if (now - sampled.time <= shortestSeconds) return;
  speed = (point - sampled.point) / irr::f32(now - sampled.time);
  sampled = {point, now};
}

void FreeMode::centreOnAircraft(double now) {
  view.settle();
  glide.reset();
  shift = Shift{view.getOffset(), MapView::Offset(), now};
  keepAlive(now);
}

void FreeMode::follow() {
  // A shift still running is completed at once, so that the map doesn't stay halfway.
  if (shift && view.isFree()) view.setOffset(shift->to);
  shift.reset();
  glide.reset();
  if (!view.isFree()) return;
  view.settle();
  view.setMode(MapView::NORTH_UP);
}

void FreeMode::update(double now) {
  constexpr double idleSeconds = 5;
  if (!view.isFree() || now - lastInput > idleSeconds) return follow();
  if (shift) updateShift(now);
  if (glide) updateGlide(now);
}

// The glide slows evenly, and would end after a second.
void FreeMode::updateGlide(double now) {
  const double seconds = now - glide->start;
  const irr::f32 fastest = view.getScreenScale(), slowest = 0.1f * fastest;
  // After a second the left side is negative, so the glide ends before the formula below could
  // move the map back.
  if ((1 - seconds) * glide->speed.getLength() <= slowest) return glide.reset();
  const vector2df limited(std::clamp(glide->speed.X, -fastest, fastest),
                          std::clamp(glide->speed.Y, -fastest, fastest));
  // The speed falls as 1 - t, so the way is t - t²/2 times the speed. At 200 pixels per second
  // that is 75 pixels after half a second, and 100 at most.
  view.setOffset(glide->from + view.toOffset(limited * irr::f32(seconds - seconds * seconds / 2)));
}

void FreeMode::updateShift(double now) {
  constexpr double shiftSeconds = 0.3;
  const double time = std::clamp((now - shift->start) / shiftSeconds, 0.0, 1.0);
  // A quarter of the time gives a share of 0.16, half of it 0.5, and the end exactly 1, so the map
  // arrives at `to`.
  const double share = (3 - 2 * time) * time * time;  // starts and ends gently
  view.setOffset(shift->from * (1 - share) + shift->to * share);
  if (time == 1) shift.reset();
}
