#pragma once

#include <optional>

#include "engine/Engine.h"

// The motion of a list that a finger pushes. The list follows the finger, coasts for up to a second after the
// finger has left it, and stops at both ends. Lengths are pixels along the list, times are seconds.
class KineticScroll {
 public:
  // Coasting ends below that speed.
  explicit KineticScroll(double slowestSpeed) : slowestSpeed(slowestSpeed) {}
  // The speed at which a list stands still for the eye.
  static double getSlowestSpeed(const irr::core::dimension2du& screen);

  // How much longer the content is than the view. The offset stays the same, as far as the new ends allow.
  void setExtent(int extent);
  int getExtent() const { return extent; }
  // Where the content begins: 0 at the start, -extent at the end.
  int getOffset() const { return offset; }
  // 0 is the start, 1 the end.
  float getPosition() const;
  // Ends all motion. Until onShown is called, the position is kept whenever the extent changes.
  void setPosition(float position);
  void onShown() { awaited.reset(); }

  void press(int finger, double now);
  // True when the content has moved.
  bool drag(int finger);
  // How far the finger has moved since it went down.
  int getPush() const { return push; }
  void release(double now);
  // Call it once a frame: measures the finger's speed, or lets the content coast on. True when coasting has
  // moved the content.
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
