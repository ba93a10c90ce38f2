#pragma once

#include "core/text/Strings.h"
#include "dialogs/editor/IniSection.h"
#include "engine/Engine.h"

// An opaque colour as a settings form stores it. The standard one has the channels that the section lacks.
inline irr::video::SColor readColour(const IniSection& section, const std::string& key,
                                     irr::video::SColor standard) {
  const auto channel = [&](const char* name, irr::u32 usual) {
    return irr::u32(convertStringTo<int>(section.get(key + name, std::to_string(usual))));
  };
  return {255, channel(".R", standard.getRed()), channel(".G", standard.getGreen()),
          channel(".B", standard.getBlue())};
}
