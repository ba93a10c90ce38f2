#pragma once

// Estimates how long a task will still take from its progress so far (0 to 1), in which the latest speed
// counts most. Times are seconds of any clock, the same for all calls.
class RemainingTimeCalculator {
 public:
  RemainingTimeCalculator(double startProgress, double startTime, double minimumInterval);

  // Samples without progress, or sooner than the minimum interval after the last one, are left out.
  void update(double progress, double time);
  bool hasRemainingTime() const;
  double getRemainingTime() const { return remainingTime; }

 private:
  void updateRate(double sampleRate, double sampleTime);

  double lastProgress, lastTime, minimumInterval;
  double remainingTime = 0;
  double rate = 0;  // progress per second
  double rateTime = 0;
  bool hasRate = false;
};
