#pragma once

#include "engine/Engine.h"

class Context;
class IModalHost;
class PanelManager;

// The program's main loop: takes events, updates what is shown and draws it.
class FrameLoop {
 public:
  explicit FrameLoop(Context& context);
  // Returns when the window has been closed or somebody asked to exit.
  void run();
  // One pass of the loop.
  void runFrame();

 private:
  void handleEvents();
  void drawFrame();
  void drawFrameRate();
  void updateFrameRate();

  Context& context;
  irr::IrrlichtDevice* device;
  irr::video::IVideoDriver* driver;
  PanelManager& panels;
  IModalHost& display;
  irr::video::SColor page;  // behind the panels
  int framesPerSecond = -1;
};
