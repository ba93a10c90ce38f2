#pragma once

#include <span>
#include <string>

#include "panels/IPanel.h"
#include "symbols/IMap3D.h"

class IniFile;

// What the pilot can change in a view's options window.
struct Map3DOptions : Layers3D {
  struct Switch {
    const char* key;       // in the configuration
    const char* checkBox;  // in the window's layout
    bool Map3DOptions::*value;
  };
  static std::span<const Switch> getSwitches();

  void write(IniFile& config, const std::string& section) const;

  bool renderTrueMagHeading = false;
  bool renderTrueAirspeed = true;  // stored and shown in the options; has no effect
};

// The settings in a 3D view's section of the configuration. The members' names are the keys.
struct Map3DSettings {
  // Missing keys count as 0. But a size or range of 0 would give no scale, so those keep the defaults below.
  static Map3DSettings read(const IniFile& config, const std::string& section);

  Map3DOptions options;
  bool useSkyBox = false;
  bool renderSpeedBar = true, renderAltBar = true, renderVSpeedBar = true, renderTrackBar = true;
  bool renderBank = true;
  double pfdVertRatio = 0.3;            // a vertical tape's width divided by its height
  int speedRange = 40, altRange = 400;  // in the pilot's units
  int trackRange = 40;                  // degrees
};

// The layers for that kind of flying. For the default kind these are the `configured` ones.
Layers3D getLayersFor(IPanel::FlyingProfile profile, const Layers3D& configured);
