#pragma once

#include <string>

#include "core/ini/IniFile.h"
#include "engine/Engine.h"

// The section that a form edits.
struct IniSection {
  std::string get(const std::string& key, const std::string& standard) const {
    const IniFile& unchanged = config;
    return unchanged.get(name, key, standard);
  }
  void set(const std::string& key, const std::string& value) const { config.set(name, key, value); }
  // A colour as a form stores it, a key for each channel. The standard one has those that the section lacks.
  irr::video::SColor getColour(const std::string& key, irr::video::SColor standard) const;
  // For a field without alpha, whatever is stored for that.
  irr::video::SColor getOpaqueColour(const std::string& key, irr::video::SColor standard) const {
    return getColour(key, standard).color | 0xFF000000;
  }

  IniFile& config;
  std::string name;
};
