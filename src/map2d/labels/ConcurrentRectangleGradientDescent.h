#pragma once

#include <optional>
#include <stop_token>

#include "core/threads/ParallelFunction.h"
#include "map2d/labels/RectangleGradientDescent.h"

// Runs the descent and the jumps after it on a worker, which has the rectangles to itself: its owner never
// waits for it, and may go at any time.
class ConcurrentRectangleGradientDescent {
 public:
  ~ConcurrentRectangleGradientDescent() { abort(); }

  // In place of a run that is going on. False when there is no thread for it.
  bool start(RectangleGradientDescent descent, const RectangleGradientDescent::Settings& settings,
             double timeLimitSeconds);
  // That run gives no result.
  void abort();
  // From the start until its result is taken.
  bool isRunning() const { return isAwaited; }
  // The turned rectangles, once, when the run has ended.
  std::optional<RectangleGradientDescent> takeResult();

 private:
  ThreadPool pool{1};
  ParallelFunction<RectangleGradientDescent> run;
  std::stop_source stop;
  bool isAwaited = false;
};
