#pragma once

#include <functional>

#include "gui/ScreenParameters.h"

// What yieldAndUpdate tells about the screen. Modal loops end on anything but SCREEN_UNCHANGED.
enum ScreenState {
  SCREEN_UNCHANGED = 0,
  SCREEN_CHANGED = 1,         // everything has just been rebuilt for a new size
  SCREEN_CHANGE_PENDING = 2,  // the size still changes, or somebody holds the resize lock
};

// The per-frame service that the frame loop and every modal loop call.
class IFrameService {
 public:
  virtual ~IFrameService() = default;

  // Once a frame: delivers finished background work, keeps frames 36 ms apart and applies a new screen size.
  virtual ScreenState yieldAndUpdate() = 0;
  // Shows the frame that was drawn since the driver's beginScene. Call it in place of the driver's endScene.
  virtual void endFrame() = 0;

  // While somebody holds the lock, a new screen size waits. Grabs and drops nest.
  virtual void grabResizeLock() = 0;
  virtual void dropResizeLock() = 0;
  virtual bool isResizeLocked() const = 0;

  // Called at each applied screen change, in the order of the handles. Gives the handle for removal.
  virtual int addResizeCallback(std::function<void()> callback) = 0;
  virtual void removeResizeCallback(int handle) = 0;

  // The reference stays valid; its values follow each applied screen change.
  virtual const ScreenParameters& getScreen() const = 0;
};
