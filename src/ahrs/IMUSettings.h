#pragma once

#include "ahrs/fusion/FusionSettings.h"
#include "core/ini/IniFile.h"

// The attitude sensor's section of the configuration.
struct IMUSettings {
  // Where the data comes from. Stored by name.
  enum ConfigMode { ASK_USER, GYROLUX, INTERNAL_AHRS, INTERNAL_GNSS_ONLY, EXT_GNSS_AND_AHRS, EXT_GNSS_ONLY };

  // A key that is missing has its usual value; without a mode the pilot is asked.
  static IMUSettings read(const IniFile& config, const std::string& section);
  // All keys that tune the fusion, with their usual values.
  static const IniFile::Section& getUsualTuning();
  // All keys that a setup profile writes: the usual tuning, and the given mode.
  static IniFile::Section getDefaultValues(ConfigMode mode);
  // The names of the estimation modes, in the order of the numbers that "lmodeSelected" stores.
  static std::vector<std::string> listModes();

  ConfigMode mode = ASK_USER;
  FusionSettings fusion;
};
