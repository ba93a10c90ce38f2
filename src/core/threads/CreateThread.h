#pragma once

#include <functional>
#include <thread>

// Starts the function on a new thread. False when the system gives none; `thread` is then not joinable.
bool createThread(std::thread& thread, std::function<void()> function);

// The same for a thread that nobody waits for.
bool createDetachedThread(std::function<void()> function);
