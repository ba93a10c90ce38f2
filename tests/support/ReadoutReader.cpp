/*
 * Tells whether a screenshot shows a text by drawing that text again and comparing the two
 * pictures. The configuration gives the place of each read-out's value, and the comparison looks a
 * place up by its type, so the places must be loaded first.
 */
#include "support/ReadoutReader.h"

#include <cstdlib>

#include "core/ini/IniFile.h"
#include "gui/ScreenParameters.h"
#include "gui/text/FittedText.h"
#include "panels/manager/PanelPlace.h"
#include "panels/readouts/ReadoutFrame.h"
#include "support/Pictures.h"

void ReadoutReader::loadPlaces(const std::string& configFile, int page) {
  const IniFile config(configFile);
  const irr::core::dimension2du screen = device->getVideoDriver()->getScreenSize();
  const int menuHeight = calculateScreenDependentParams(screen).recommendedButtonHeight;
  // Panels are laid out in the height that is left without the menu's buttons.
  const PanelArea area{int(screen.Width), 0, int(screen.Height) - menuHeight, false};
  for (int number = 0; number < std::stoi(config.get("", "PanelCount")); ++number) {
    const std::string section = "P" + std::to_string(number);
    if (readPanelPage(config, section) != page || config.get(section, "Portrait") == "1") continue;
    const PanelPlace place = readPanelPlace(config, section, area);
    places[config.get(section, "Type")] =
        getValuePlace({int(place.UpperLeftCorner.X), int(place.UpperLeftCorner.Y),
                       int(place.LowerRightCorner.X), int(place.LowerRightCorner.Y)});
  }
}

// The read-outs' frames are dark blue, so a pixel's red tells how much of it a white letter covers.
bool ReadoutReader::says(const irr::video::IImage& screen, const std::string& type,
                         const std::wstring& text) {
  constexpr int otherShade = 100;
  constexpr int seam = 3;  // rows that the caption reaches into, or where the frame's corners are round
  // A type that wasn't found on the loaded page makes at() throw.
  const irr::core::recti place = places.at(type);
  const auto expected =
      drawFrame(device.get(), 0xFF000000, [&] { FittedText(valueColour).draw(gui.getFont(), text, place); });
  // Between the seams each pixel counts, so a letter too many fails just as a missing one does. A
  // red of 200 against 110 still passes, but 200 against 90 doesn't.
  for (int y = place.UpperLeftCorner.Y + seam; y < place.LowerRightCorner.Y - seam; ++y)
    for (int x = place.UpperLeftCorner.X; x < place.LowerRightCorner.X; ++x)
      if (std::abs((pixel(screen, x, y) >> 16) - (pixel(*expected, x, y) >> 16)) > otherShade) return false;
  return true;
}
