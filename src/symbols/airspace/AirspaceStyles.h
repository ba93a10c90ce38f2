#pragma once

#include <optional>
#include <string>

#include "engine/Engine.h"
#include "symbols/Style2D.h"

class AirspaceElement;

// How the edge of a class of airspace is drawn.
struct AirspaceStyle {
  // The style for the airspace's class. A class that no table lists gets a plain white line.
  static const AirspaceStyle& of(const AirspaceElement& airspace, Style2D style);

  const char* strip;  // the picture's name in media
  irr::video::SColor color;
  float patternScale;  // larger is finer
  float width;         // 1 is a usual line
  bool joined;         // the pattern runs on round the corners
  // Whether an airspace that begins at the surface is filled.
  bool shadeSurface = false;
  irr::video::SColor fillColor = 0x80FF6B3D;
  // The colour of a thin border round a line that would else vanish on its ground.
  std::optional<irr::video::SColor> keyline = std::nullopt;
};

// The kind of a regulated airspace (class "RAS"): the last word of its name. Empty when that is the only word
// or has more than 19 letters.
std::string extractRASLocalType(const std::string& name);
