#pragma once

// The flight situation, as far as the fixes tell it.
class ReferenceState {
 public:
  enum State { UNKNOWN, MOVING, LOST_WHILE_MOVING, SLOW };

  // Once a pass. Whether the aircraft is slow is known from the last fix, however bad or old.
  State update(bool isFixUsable, bool isSlow, double now) {
    constexpr double longestFlight = 18000;  // seconds for which the last speed is believed
    if (isFixUsable || (isSlow && state != UNKNOWN)) {
      state = isSlow ? SLOW : MOVING;
      lastKnown = now;
    } else if (state != UNKNOWN) {
      state = now - lastKnown > longestFlight ? UNKNOWN : LOST_WHILE_MOVING;
    }
    return state;
  }

 private:
  State state = UNKNOWN;
  double lastKnown = 0;
};
