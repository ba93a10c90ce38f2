#pragma once

#include <functional>
#include <memory>
#include <string>

#include "terrain/levels/IProgressScreen.h"

// What the chart needs of the application. It is also called while the chart is still being made.
class IChartHost {
 public:
  enum Cancel { UNSTOPPABLE, CANCELLABLE };

  virtual ~IChartHost() = default;

  // Called between the steps of a load, so that the window stays alive.
  virtual void processWindowEvents() = 0;
  // Opens a progress screen for a long work. It stays open as long as the returned object lives.
  virtual std::unique_ptr<IProgressScreen> openProgress(Cancel cancel) = 0;
  // Shows the text in a box that the pilot closes when he has time. Returns at once.
  virtual void tellPilot(const std::wstring& text) = 0;
  // The same for what happens in flight, where no box may cover the instruments: the text is shown as a
  // message, until the pilot taps it or the next call. An empty one ends it.
  virtual void warnPilot(const std::wstring& text) = 0;

  // From now on, indices that were kept from earlier name other elements.
  virtual void OnChartIndicesChanged() = 0;
  // The pilot is about to change that element of his. What this returns is called once it has changed, and
  // not at all when it can't be stored.
  virtual std::function<void()> prepareElementChange(int /*index*/) {
    return [] {};
  }
  // The same for an element that he is about to remove.
  virtual std::function<void()> prepareElementRemoval(int /*index*/) {
    return [] {};
  }
  // One of the pilot's elements was added, changed or removed.
  virtual void OnCustomElementsChanged() = 0;
  // Elements are there again that couldn't be read for a while.
  virtual void OnElementsReadAgain() = 0;
};
