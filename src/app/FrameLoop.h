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
  // Asks the pilot for his preferences and his sensors, offers to install data if there is none, and then
  // runs frames until the window is closed or an exit is requested.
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
  irr::video::SColor background;  // behind the panels
  int framesPerSecond = -1;
};
