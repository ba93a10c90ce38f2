/*
 * Runs functions on other threads and checks when their results arrive and what stays alive.
 * Promises act as gates: a function blocks until the test opens its gate, so the order of events
 * doesn't depend on the speed of the machine. The use count of a shared pointer tells whether a
 * function's captures still exist.
 */
#include <gtest/gtest.h>

#include <future>
#include <set>

#include "core/threads/ParallelFunction.h"
#include "core/threads/ThreadPool.h"
#include "core/threads/Timeouts.h"
#include "core/time/Timing.h"
#include "support/Program.h"

namespace {

TEST(ThreadPool, AnIdleWorkerIsUsedBeforeANewOneIsStarted) {
  ThreadPool pool(1);
  // Two functions at the same time; gives the threads that they ran on.
  const auto runTwo = [&] {
    std::promise<std::thread::id> first, second;
    std::promise<void> end;
    const std::shared_future<void> ended = end.get_future();
    // Both functions hold their threads until the end is signalled, so one worker can't run them
    // in turn.
    for (std::promise<std::thread::id>* thread : {&first, &second})
      EXPECT_TRUE(pool.startThreadedFunction([thread, ended] {
        thread->set_value(std::this_thread::get_id());
        ended.wait();
      }));
    const std::set threads{first.get_future().get(), second.get_future().get()};
    end.set_value();
    return threads;
  };
  const auto threads = runTwo();
  EXPECT_EQ(threads.size(), 2u);
  // A worker that is still finishing could count as busy, and the second run would then start a
  // third thread.
  EXPECT_TRUE(waitUntil([&] { return !pool.hasRunningThreads(); }));
  EXPECT_EQ(runTwo(), threads);
}

TEST(ThreadPool, DoesntWaitForAFunctionThatStillRuns) {
  std::promise<void> end;
  const auto used = std::make_shared<int>(0);
  {
    ThreadPool pool(0);
    EXPECT_TRUE(pool.startThreadedFunction([used, ended = end.get_future().share()] { ended.wait(); }));
  }
  // One pointer is the test's own, the other is in the function, which still waits though its pool
  // is gone.
  EXPECT_EQ(used.use_count(), 2);
  end.set_value();
  EXPECT_TRUE(waitUntil([&] { return used.use_count() == 1; }));
}

TEST(ParallelFunction, GivesItsResultWhenItHasFinished) {
  ThreadPool pool(1);
  // Without a pool the function has to behave in the same way.
  for (ThreadPool* place : {&pool, static_cast<ThreadPool*>(nullptr)}) {
    std::promise<int> value;
    ParallelFunction<int> function;
    EXPECT_TRUE(function.isFinished());
    EXPECT_TRUE(function.execute([given = value.get_future().share()] { return given.get(); }, place));
    // Refused while the first function runs; the 42 below shows that its result is not replaced by
    // 0.
    EXPECT_FALSE(function.execute([] { return 0; }, place));
    EXPECT_EQ(function.waitForFinish(0.01), nullptr);
    value.set_value(42);
    ASSERT_NE(function.waitForFinish(10), nullptr);
    EXPECT_EQ(*function.waitForFinish(0), 42);
    EXPECT_TRUE(function.execute([] { return 43; }, place));
  }
}

TEST(ParallelFunction, OutlivesItsOwnerWithAllThatItUses) {
  std::promise<void> end;
  const auto used = std::make_shared<int>(1);
  {
    ParallelFunction<std::shared_ptr<int>> function;
    EXPECT_TRUE(function.execute([used, ended = end.get_future().share()] {
      ended.wait();
      return used;
    }));
    const double begin = getSecs();
    testing::internal::CaptureStdout();
    EXPECT_EQ(function.waitForFinish(0), nullptr);
    EXPECT_EQ(function.waitForFinish(0.05), nullptr);
    // The two waits in vain give one message in all, spelled exactly like this.
    EXPECT_EQ(testing::internal::GetCapturedStdout(), "timoutOccured in parallel function.\n");
    EXPECT_LT(getSecs() - begin, 5);
  }
  EXPECT_EQ(used.use_count(), 2);
  end.set_value();
  // The result holds the pointer too, so it must also be freed once its owner is gone.
  EXPECT_TRUE(waitUntil([&] { return used.use_count() == 1; }));
}

TEST(Timeouts, TheCallerWaitsOnlySoLong) {
  EXPECT_TRUE(executeLambdaWithTimeout(20, [] {}));
  // Shared, because the function still waits at the gate after the call has given up on it.
  const auto gate = std::make_shared<std::promise<void>>();
  EXPECT_FALSE(executeLambdaWithTimeout(0.01, [gate] { gate->get_future().wait(); }));
  gate->set_value();

  EXPECT_TRUE(executeWithTimeout(20, [](std::stop_token) {}));
  // The loop ends through the token alone, so the timeout has to request the stop.
  EXPECT_FALSE(executeWithTimeout(0.01, [](std::stop_token stop) {
    while (!stop.stop_requested()) std::this_thread::yield();
  }));
}

}  // namespace
