#pragma once

#include "dialogs/hypertext/ParseHTI.h"
#include "fuzz/driver/Target.h"
#include "support/Devices.h"

// Checks that a text from outside doesn't break the page that shows it.
inline void requireWholePage(const std::string& page) {
  static const auto device = createNullDevice();
  require(hypertext::parseHTI(page, {device.get(), "", nullptr}) != nullptr);
}
