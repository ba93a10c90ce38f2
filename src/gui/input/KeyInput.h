#pragma once

#include "gui/ICommonAppContext.h"
#include "gui/input/IInput.h"

// Leaves typing to a real keyboard, or to the operating system's keyboard on the screen.
class KeyInput : public IInput {
 public:
  explicit KeyInput(ICommonAppContext* context) : context(context) {}
  void render() override {}
  bool processEvent(const irr::SEvent&) override { return true; }
  void OnSelect() override { context->setSoftInputVisibility(true); }
  void OnDeselect() override { context->setSoftInputVisibility(false); }
  void setColor(irr::video::SColor) override {}

 private:
  ICommonAppContext* context;
};
