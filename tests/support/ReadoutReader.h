#pragma once

#include <map>
#include <string>

#include "support/Devices.h"
#include "support/TestGui.h"

// Reads the read-outs on a screenshot of the real program at 800 x 480: it writes the text that is expected
// into the same place, and compares. It has a window of its own, so make it before the program starts.
class ReadoutReader {
 public:
  // Where the read-outs of that page stand in landscape.
  void loadPlaces(const std::string& configFile, int page);
  // By the read-out's type in the configuration: "BEARING".
  bool says(const irr::video::IImage& screen, const std::string& type, const std::wstring& text);

 private:
  const engine::Ref<irr::IrrlichtDevice> device = createWindowDevice(800, 480);
  TestGui gui{device.get()};
  std::map<std::string, irr::core::recti> places;  // of the values
};
