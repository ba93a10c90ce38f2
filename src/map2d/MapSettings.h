#pragma once

#include <array>
#include <string>

#include "chart/IArea.h"
#include "panels/IPanel.h"
#include "symbols/MapLayers.h"

class IniFile;

// What the pilot chooses for a map, as its section of the configuration holds it.
struct MapSettings {
  struct Layer {
    const char* key;
    bool MapLayers::*isOn;
    const char* checkBox;  // in the layouts of the options window
  };
  static const std::array<Layer, 24> allLayers;
  // As the settings editor takes them.
  static const wchar_t* const editorFields;

  // What the section lacks is off or 0, but for towns, peaks and the size of texts.
  static MapSettings read(const IniFile& config, const std::string& section);
  void write(IniFile& config, const std::string& section) const;

  bool operator==(const MapSettings&) const = default;

  MapLayers layers;
  IArea::BgType bgType = IArea::AUTOMATIC;
  bool drawNose = true;
  int noseLength = 10;  // in kilometres or nautical miles, after the pilot's unit
  int airspacesBelowFeet = 10000;
  int trafficFilterFeet = 0;  // traffic so far above or below is left out; below 1: none is
  float textSize = 1;
};

// The layers for that kind of flying; `configured` for the default.
MapLayers getProfileLayers(IPanel::OptimizedSettings profile, const MapLayers& configured);
