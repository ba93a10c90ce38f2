#pragma once

#include <string>

#include "core/ini/IniFile.h"

// The section that a form edits.
struct IniSection {
  std::string get(const std::string& key, const std::string& standard) const {
    const IniFile& unchanged = config;
    return unchanged.get(name, key, standard);
  }
  void set(const std::string& key, const std::string& value) const { config.set(name, key, value); }

  IniFile& config;
  std::string name;
};
