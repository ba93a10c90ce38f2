#pragma once

#include <optional>
#include <stop_token>

#include "core/threads/ParallelFunction.h"
#include "map2d/labels/RectangleGradientDescent.h"

// Runs RectangleGradientDescent on a worker thread, which gets its own copy of the rectangles. The owner
// never waits for the thread, and may be deleted at any time.
class ConcurrentSolver {
 public:
  ~ConcurrentSolver() { abort(); }

  // Starts a run, and aborts the one before. False when no thread could be started.
  bool start(RectangleGradientDescent descent, const RectangleGradientDescent::Settings& settings,
             double timeLimitSeconds);
  // Ends the run without a result.
  void abort();
  // True from the start of a run until its result is taken.
  bool isRunning() const { return isAwaited; }
  // The result, given once when the run has ended.
  std::optional<RectangleGradientDescent> takeResult();

 private:
  ThreadPool pool{1};
  ParallelFunction<RectangleGradientDescent> run;
  std::stop_source stop;
  bool isAwaited = false;
};
