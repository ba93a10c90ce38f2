#pragma once

#include <optional>

#include "engine/Engine.h"

// The motion of a list that a finger pushes: it follows the finger, coasts for up to a second after it has
// left, and stops at both ends. Lengths are pixels along the list, times are seconds.
class KineticScroll {
 public:
  // Coasting ends below that speed.
  explicit KineticScroll(double slowestSpeed) : slowestSpeed(slowestSpeed) {}
  // The speed at which a list stands still for the eye.
  static double getSlowestSpeed(const irr::core::dimension2du& screen);

  // How much longer the content is than the view. What shows stays where it is, as far as the ends allow.
  void setExtent(int extent);
  int getExtent() const { return extent; }
  // Where the content begins: 0 at the start, -extent at the end.
  int getOffset() const { return offset; }
  // 0 at the start, 1 at the end.
  float getPosition() const;
  // Ends all motion. Until the content has been shown, the position holds for every new extent.
  void setPosition(float position);
  void onShown() { awaited.reset(); }

  void press(int finger, double now);
  // True when that moved the content.
  bool drag(int finger);
  // How far the finger is from where it went down.
  int getPush() const { return push; }
  void release(double now);
  // Once a frame: measures the finger's speed, or coasts on. True when that moved the content.
  bool update(double now);

  bool isDragging() const { return state == State::dragging; }
  bool isCoasting() const { return state == State::coasting; }

 private:
  enum class State { resting, dragging, coasting };

  bool moveTo(double place);
  bool coast(double now, double elapsed);

  double slowestSpeed;
  int extent = 0, offset = 0;
  std::optional<float> awaited;  // a position that hasn't been shown yet
  State state = State::resting;
  int fingerAtPress = 0, offsetAtPress = 0, push = 0;
  double speed = 0, releaseTime = 0;
  int sampledOffset = 0;
  double sampleTime = 0;
};
