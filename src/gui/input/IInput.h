#pragma once

#include "engine/Engine.h"

// A way to type into the edit box that has the focus.
class IInput {
 public:
  virtual ~IInput() = default;

  // Once a frame while it is shown.
  virtual void render() = 0;
  // False when it has used the event up.
  virtual bool processEvent(const irr::SEvent& event) = 0;
  virtual void OnSelect() = 0;    // before it is shown
  virtual void OnDeSelect() = 0;  // after it has been hidden
  virtual void setColor(irr::video::SColor colour) = 0;
  // Whether it suits boxes of that EditType.
  virtual bool isPreferredInput(int /*editType*/) const { return false; }
};
