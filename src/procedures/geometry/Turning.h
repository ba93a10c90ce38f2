#pragma once

// How an aircraft turns.
struct Turning {
  double knots = 0;
  double degreesPerSecond = 0;

  bool isPossible() const { return knots > 0 && degreesPerSecond > 0; }
  double getRadius() const;  // metres
};
