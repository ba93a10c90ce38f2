#pragma once

#include <memory>
#include <string>

#include "terrain/levels/IRebuildScreen.h"

// What the chart needs of the application. It is called while the chart is still being made, too.
class IChartHost {
 public:
  enum Cancel { UNSTOPPABLE, CANCELLABLE };

  virtual ~IChartHost() = default;

  // Between the steps of a load, so that the window stays alive.
  virtual void processWindowEvents() = 0;
  // For a long work, as long as the object lives.
  virtual std::unique_ptr<IRebuildScreen> openProgress(Cancel cancel) = 0;
  // In a box that he closes when he has time. Returns at once.
  virtual void tellPilot(const std::wstring& text) = 0;

  // Indices that were kept name other elements from now on.
  virtual void OnChartIndicesChanged() = 0;
  // One of the pilot's elements was added, changed or removed.
  virtual void OnCustomElementsChanged() = 0;
};
