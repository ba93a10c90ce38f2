#pragma once

#include <string>

// Explains a class of airspace, such as "CTR", to the pilot.
std::string describeAirspaceClass(const std::string& code);
