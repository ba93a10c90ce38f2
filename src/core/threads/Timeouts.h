// Work for which the caller waits only so long.
#pragma once

#include <functional>
#include <stop_token>

class ThreadPool;

// Runs the function on a worker of the pool, or without a pool on a new thread. True when it has returned in
// time. Otherwise it goes on by itself, and whatever it has captured by reference must live until it returns.
bool executeLambdaWithTimeout(double seconds, std::function<void()> function, ThreadPool* pool = nullptr);

// The same for a function that can be stopped: at the time-out it is asked to stop, and waited for. No thread
// is ever killed, since it might hold a lock.
bool executeWithTimeout(double seconds, const std::function<void(std::stop_token)>& function);
