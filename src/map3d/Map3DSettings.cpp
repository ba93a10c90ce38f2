/*
 * Reads a 3D view's settings from its configuration section, writes the pilot's options back and
 * chooses the layers for a kind of flying. One table links each option's key, check box and
 * member, so reading, writing and the options window go through the same list. A new option needs
 * an entry there to take part in all three.
 */
#include "map3d/Map3DSettings.h"

#include <algorithm>

#include "core/ini/IniFile.h"
#include "core/text/Strings.h"

std::span<const Map3DOptions::Switch> Map3DOptions::getSwitches() {
  // Static, because the returned span only points to the table. The check boxes' names don't all
  // follow from the keys, as the last entry shows.
  static constexpr Switch switches[] = {
      {"terrain", "cterrain", &Map3DOptions::terrain},
      {"lowObstacles", "clowObstacles", &Map3DOptions::lowObstacles},
      {"privateAirports", "cprivateAirports", &Map3DOptions::privateAirports},
      {"heliports", "cheliports", &Map3DOptions::heliports},
      {"glider", "cglider", &Map3DOptions::glider},
      {"closed", "cclosed", &Map3DOptions::closed},
      {"lowIFR", "clowIFR", &Map3DOptions::lowIFR},
      {"highIFR", "chighIFR", &Map3DOptions::highIFR},
      {"standAlone", "cstandAlone", &Map3DOptions::standAlone},
      {"renderTrueMagHeading", "crenderTrueMagHeading", &Map3DOptions::renderTrueMagHeading},
      {"renderTrueAirspeed", "ctrueairspeed", &Map3DOptions::renderTrueAirspeed},
  };
  return switches;
}

// Stores only the switches in the table. The sky box, the tapes and their ranges aren't touched in
// the section.
void Map3DOptions::write(IniFile& config, const std::string& section) const {
  for (const Switch& it : getSwitches()) config.set(section, it.key, this->*it.value ? "1" : "0");
}

Map3DSettings Map3DSettings::read(const IniFile& config, const std::string& section) {
  const auto isOn = [&](const char* key) { return convertStringTo<int>(config.get(section, key)) != 0; };
  // A range above `most` would need too many marks.
  const auto readSize = [&]<class Number>(const char* key, Number& value, Number most) {
    // Zero, negative and missing values leave the default in place: a trackRange of 0 stays 40,
    // while 720 becomes 360.
    const Number stored = convertStringTo<Number>(config.get(section, key));
    if (stored > 0) value = std::min(stored, most);
  };
  Map3DSettings settings;
  for (const Map3DOptions::Switch& it : Map3DOptions::getSwitches())
    settings.options.*it.value = isOn(it.key);
  settings.useSkyBox = isOn("useSkyBox");
  settings.renderSpeedBar = isOn("renderSpeedBar");
  settings.renderAltBar = isOn("renderAltBar");
  settings.renderVSpeedBar = isOn("renderVSpeedBar");
  settings.renderTrackBar = isOn("renderTrackBar");
  settings.renderBank = isOn("renderBank");
  // The limit is written as 10.0 because it must have the same type as the value; a plain 10
  // wouldn't compile.
  readSize("pfdVertRatio", settings.pfdVertRatio, 10.0);
  readSize("speedRange", settings.speedRange, 1000);
  readSize("altRange", settings.altRange, 10000);
  readSize("trackRange", settings.trackRange, 360);
  return settings;
}

// Layers that aren't named here take the defaults of Layers3D, not the configured values. GLIDER,
// for example, turns on private airports and glider sites and turns off both kinds of IFR fixes.
Layers3D getLayersFor(IPanel::FlyingProfile profile, const Layers3D& configured) {
  if (profile == IPanel::DEFAULT) return configured;
  return {.privateAirports = profile == IPanel::GLIDER,
          .glider = profile == IPanel::GLIDER,
          .lowIFR = profile == IPanel::IFR,
          .highIFR = profile == IPanel::IFR_HIGH};
}
