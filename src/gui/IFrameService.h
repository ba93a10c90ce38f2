#pragma once

#include <functional>

#include "gui/ScreenParameters.h"

// What yieldAndUpdate tells about the screen.
enum ScreenState {
  SCREEN_UNCHANGED = 0,
  SCREEN_CHANGED = 1,         // everything has just been rebuilt for a new size
  SCREEN_CHANGE_PENDING = 2,  // the size still changes, or the resize lock is held
};

// The per-frame service that the frame loop and every modal loop call.
class IFrameService {
 public:
  virtual ~IFrameService() = default;

  // Call it once a frame: delivers finished background work, keeps frames 36 ms apart and applies a new
  // screen size.
  virtual ScreenState yieldAndUpdate() = 0;
  // Shows the frame that was drawn since the driver's beginScene. Call it in place of the driver's endScene.
  virtual void endFrame() = 0;

  // While the lock is held, a new screen size isn't applied. Each grab needs its own drop.
  virtual void grabResizeLock() = 0;
  virtual void dropResizeLock() = 0;
  virtual bool isResizeLocked() const = 0;

  // The callbacks are called whenever a new screen size has been applied, in the order of their handles.
  // Gives the callback's handle, with which it can be removed.
  virtual int addResizeCallback(std::function<void()> callback) = 0;
  virtual void removeResizeCallback(int handle) = 0;

  // The reference stays valid, and its values change when a new screen size is applied.
  virtual const ScreenParameters& getScreen() const = 0;
};
