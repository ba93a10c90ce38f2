/*
 * Hands the rectangles to a pool of one thread, and picks up the result later by asking without
 * waiting. `isAwaited` tells whether a result is still wanted.
 */
#include "map2d/labels/ConcurrentSolver.h"

#include <chrono>

bool ConcurrentSolver::start(RectangleGradientDescent descent,
                             const RectangleGradientDescent::Settings& settings, double timeLimitSeconds) {
  using Clock = std::chrono::steady_clock;
  abort();
  // The old source has just been told to stop, and its token would end the new run at once.
  stop = {};
  const auto deadline = Clock::now() + std::chrono::duration<double>(timeLimitSeconds);
  auto solve = [descent = std::move(descent), settings, deadline, token = stop.get_token()]() mutable {
    descent.optimize(settings, [&] { return token.stop_requested() || Clock::now() >= deadline; });
    // A run that reaches its deadline still makes the jumps; only an aborted one skips them.
    if (!token.stop_requested()) descent.jumpToFreePlaces(settings.useAnchors);
    return std::move(descent);
  };
  return isAwaited = run.execute(std::move(solve), &pool);
}

void ConcurrentSolver::abort() {
  stop.request_stop();
  run = {};
  isAwaited = false;
}

std::optional<RectangleGradientDescent> ConcurrentSolver::takeResult() {
  const RectangleGradientDescent* result = isAwaited ? run.waitForFinish(0) : nullptr;
  if (!result) return std::nullopt;
  isAwaited = false;
  return *result;
}
