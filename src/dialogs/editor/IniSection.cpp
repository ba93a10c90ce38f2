#include "dialogs/editor/IniSection.h"

#include "core/text/Strings.h"

irr::video::SColor IniSection::getColour(const std::string& key, irr::video::SColor standard) const {
  const auto channel = [&](const char* ending, irr::u32 usual) {
    return irr::u32(convertStringTo<int>(get(key + ending, std::to_string(usual))));
  };
  return {channel(".A", standard.getAlpha()), channel(".R", standard.getRed()),
          channel(".G", standard.getGreen()), channel(".B", standard.getBlue())};
}
