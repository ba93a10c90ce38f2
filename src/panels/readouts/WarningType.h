#pragma once

#include <optional>
#include <string>
#include <vector>

#include "sensors/ISensor.h"

class IPanelContext;

// What a lamp watches.
struct WarningType {
  std::string name;     // in configurations
  std::string picture;  // takes the lamp's colour
  std::string overlay;  // lies over it as it is; may be empty
  // Gives nothing while there is nothing to watch.
  std::optional<ISensor::WarningLevel> (*level)(IPanelContext&);
  // What a press on the lamp tells; null where that is nothing.
  std::wstring (*describe)(IPanelContext&);
};

// All there are. The first is the standard one.
const std::vector<WarningType>& getWarningTypes();
