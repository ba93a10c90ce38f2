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
  // A colour that is stored with a key for each channel. Channels that the section lacks are taken from
  // `standard`.
  irr::video::SColor getColour(const std::string& key, irr::video::SColor standard) const;
  // The same for a colour without alpha: it is opaque, whatever alpha is stored.
  irr::video::SColor getOpaqueColour(const std::string& key, irr::video::SColor standard) const {
    return getColour(key, standard).color | 0xFF000000;
  }

  IniFile& config;
  std::string name;
};
