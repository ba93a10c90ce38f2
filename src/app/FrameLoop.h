#pragma once

#include "engine/Engine.h"

class Context;
class IModalHost;
class PanelManager;
class SensorManager;

// The program's main loop: takes events, updates what is shown and draws it.
class FrameLoop {
 public:
  explicit FrameLoop(Context& context);
  // First asks the pilot for his preferences and his sensors, and offers data where he has none. Returns when
  // the window has been closed or somebody asked to exit.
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
  SensorManager& sensors;
  IModalHost& display;
  irr::video::SColor page;  // behind the panels
  int framesPerSecond = -1;
};
