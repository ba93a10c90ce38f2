#pragma once

#include "engine/Engine.h"

// A way to type into the edit box that has the focus.
class IInput {
 public:
  virtual ~IInput() = default;

  // Called once a frame while this way to type is shown.
  virtual void render() = 0;
  // False when the event has been used, and must not be passed on.
  virtual bool processEvent(const irr::SEvent& event) = 0;
  virtual void OnSelect() = 0;    // called before it is shown
  virtual void OnDeselect() = 0;  // called after it has been hidden
  virtual void setColor(irr::video::SColor colour) = 0;
  // Whether this way to type suits edit boxes of that EditType.
  virtual bool isPreferredInput(int /*editType*/) const { return false; }
};
