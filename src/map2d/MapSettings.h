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
  // The fields for the settings editor.
  static const wchar_t* const editorFields;

  // Missing keys mean off or 0, except for towns, peaks and the size of texts, which have defaults.
  static MapSettings read(const IniFile& config, const std::string& section);
  void write(IniFile& config, const std::string& section) const;

  bool operator==(const MapSettings&) const = default;

  MapLayers layers;
  IArea::RasterKind rasterKind = IArea::AUTOMATIC;
  bool drawNose = true;
  int noseLength = 10;  // in kilometres for a pilot with metric units, else in nautical miles
  int airspacesBelowFeet = 10000;
  int trafficFilterFeet = 0;  // hides traffic that is farther above or below; below 1 all is shown
  float textSize = 1;
};

// The layers for that kind of flying. For the default kind these are the `configured` ones.
MapLayers getProfileLayers(IPanel::FlyingProfile profile, const MapLayers& configured);
