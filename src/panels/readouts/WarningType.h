#pragma once

#include <optional>
#include <string>
#include <vector>

#include "sensors/ISensor.h"

class IPanelContext;

// What a lamp watches.
struct WarningType {
  std::string name;     // in configurations
  std::string picture;  // drawn in the lamp's colour
  std::string overlay;  // drawn over `picture` in its own colours; may be empty
  // No value while there is nothing to watch.
  std::optional<ISensor::WarningLevel> (*level)(IPanelContext&);
  // The text that a press on the lamp shows; null for a lamp without one.
  std::wstring (*describe)(IPanelContext&);
};

// All types of lamps. The first is the standard one.
const std::vector<WarningType>& getWarningTypes();
