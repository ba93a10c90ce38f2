#pragma once

#include <condition_variable>
#include <functional>
#include <mutex>
#include <optional>
#include <thread>
#include <vector>

#include "terrain/TerrainSurvey.h"

// The terrain's thread and what it shares: work goes in, results come out. It sleeps while there is no work.
class TerrainWorker {
 public:
  using Results = TerrainSurvey::Results;

  TerrainWorker(const std::string& folder, int cacheSize);
  ~TerrainWorker();

  // The situation replaces one that the thread hasn't seen yet.
  void addWork(const TerrainSurvey::Situation& situation, std::vector<Job<HeightProfile>> profiles,
               std::vector<Job<TerrainImage>> images);
  // Has the thread read all tiles again, also those that it couldn't read before.
  void readAgain();
  Results takeResults();
  // Adds these requests for images, and returns the finished ones.
  std::vector<Job<TerrainImage>> exchangeImages(std::vector<Job<TerrainImage>> images);
  // The thread builds a mesh only into a spare one; it starts with one of each kind.
  void giveSpareMeshes(std::optional<TerrainMesh> near, std::optional<TerrainMesh> wide);

  void setPauseRequest(bool pause);
  bool isPaused() const;
  // Waits until the thread is between two passes.
  void waitUntilIdle();
  // Calls `use` while the thread is paused. Only then may another thread touch the survey.
  void whilePaused(const std::function<void(TerrainSurvey&)>& use);

 private:
  void runThread();
  std::optional<TerrainSurvey::Work> waitForWork();
  void publish(Results fresh);

  TerrainSurvey survey;

  mutable std::mutex mutex;  // guards all members below, except the thread
  std::condition_variable changed;
  TerrainSurvey::Work work;
  Results results;
  bool hasWork = false, isWorking = false, pauseRequest = false, exitRequest = false;

  std::thread thread;
};
