#pragma once

#include <cstddef>
#include <functional>

// Runs job(0) to job(count - 1) on at most `mostThreads` threads. Meanwhile the caller's thread calls `watch`
// some twenty times a second, with the number of finished jobs and of threads. Once a job or `watch` has
// returned false, no further job is started and the result is false. All jobs have ended when the function
// returns.
bool runParallelPass(std::size_t count, int mostThreads, const std::function<bool(std::size_t)>& job,
                     const std::function<bool(std::size_t finished, int threads)>& watch);
