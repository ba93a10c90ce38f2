/*
 * Turns finger positions and frame times into a pixel offset between -extent and 0. press notes
 * where finger and content stand, drag sets the offset from these two, and release picks rest or
 * coasting by the speed that update last measured. So update has to run during the drag: without
 * it the speed is still the 0 set by press.
 */
#include "gui/elements/scrolling/KineticScroll.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "gui/ScreenParameters.h"

double KineticScroll::getSlowestSpeed(const irr::core::dimension2du& screen) {
  constexpr double shareOfMeanSide = 0.02;
  return shareOfMeanSide * calculateMeanSide(screen);
}

bool KineticScroll::moveTo(double place) {
  // The extent mustn't be negative, since clamp needs a lower bound that isn't above the upper
  // one.
  const int before = std::exchange(offset, std::lround(std::clamp(place, double(-extent), 0.0)));
  return offset != before;
}

void KineticScroll::setExtent(int value) {
  extent = value;
  // An awaited position is applied again to the new length: 0.5 gives offset -100 at extent 200
  // and -200 at extent 400.
  moveTo(awaited ? -extent * *awaited : offset);
}

float KineticScroll::getPosition() const {
  if (awaited) return *awaited;
  return extent == 0 ? 0 : float(offset) / -extent;
}

void KineticScroll::setPosition(float position) {
  state = State::resting;
  awaited = position;
  moveTo(-extent * position);
}

void KineticScroll::press(int finger, double now) {
  state = State::dragging;
  awaited.reset();
  speed = push = 0;
  fingerAtPress = finger;
  offsetAtPress = sampledOffset = offset;
  sampleTime = now;
}

bool KineticScroll::drag(int finger) {
  push = finger - fingerAtPress;
  // Counted from the press, not from the last event. From offset -50, a push of 80 stops at 0, and
  // going back to a push of 40 gives -10.
  return moveTo(double(offsetAtPress) + push);
}

void KineticScroll::release(double now) {
  if (state != State::dragging) return;
  // A list without speed rests at once. If it counted as coasting, the next tap would only stop it.
  state = std::abs(speed) < slowestSpeed ? State::resting : State::coasting;
  releaseTime = now;
}

bool KineticScroll::update(double now) {
  // Positions are whole pixels: over shorter times they don't tell a finger's speed.
  constexpr double shortestSample = 0.033;
  const double elapsed = now - sampleTime;
  // sampleTime stays as it is on this return, so short frames add up until they make a usable
  // sample.
  if (state == State::resting || elapsed <= shortestSample) return false;

  const bool isMovedByItself = state == State::coasting && coast(now, elapsed);
  if (state == State::dragging) speed = (offset - sampledOffset) / elapsed;
  sampledOffset = offset;
  sampleTime = now;
  return isMovedByItself;
}

bool KineticScroll::coast(double now, double elapsed) {
  // Falls from 1 to 0 in the second after the release. Its cube slows the list softly: after half
  // a second an eighth of the speed is left.
  const double timeLeft = std::max(0.0, 1 - (now - releaseTime));
  const double currentSpeed = speed * timeLeft * timeLeft * timeLeft;
  const bool hasMoved = moveTo(offset + elapsed * currentSpeed);
  const bool isAtEnd = offset == 0 || offset == -extent;
  if (isAtEnd || std::abs(currentSpeed) < slowestSpeed) state = State::resting;
  return hasMoved;
}
