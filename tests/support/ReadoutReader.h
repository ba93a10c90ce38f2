#pragma once

#include <map>
#include <string>

#include "support/Devices.h"
#include "support/TestGui.h"

// Reads the read-outs on a screenshot of the real program at 800 x 480. It draws the expected text at the
// same place, and compares the pictures. It has a window of its own, so it must be created before the program
// starts.
class ReadoutReader {
 public:
  // Loads the places of that page's read-outs in landscape.
  void loadPlaces(const std::string& configFile, int page);
  // Whether a read-out shows the text. It is named by its type in the configuration, such as "BEARING".
  bool says(const irr::video::IImage& screen, const std::string& type, const std::wstring& text);

 private:
  const engine::Ref<irr::IrrlichtDevice> device = createWindowDevice(800, 480);
  TestGui gui{device.get()};
  std::map<std::string, irr::core::recti> places;  // the places of the read-outs' values
};
